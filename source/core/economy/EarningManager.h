#pragma once
#include <cstdint>
#include <optional>

#include "core/startup/Manager.h"

struct OfflineEarningConfig;
struct PlayerWorldData;

// Pays what the port earned while the player was away, and estimates what it earns now.
class EarningManager : public Manager {
public:
  void Init() { RefreshOfflineEarningMultiplier(); }
  void RefreshOfflineEarningMultiplier();
  float GetPermanentOfflineEarningMultiplier() const { return offlineEarningMultiplier; }

  // Each pays at once; a popup tells the player as soon as nothing else is open.
  void GetOfflineEarning();            // on coming back to the game
  void GetOfflinePlanetEarning();      // on entering a world
  void GetOfflineEventWorldEarning();  // on entering the event world
  void GetUpgradedOfflineEarning();    // one full period, with the pack that lengthens it
  bool IsWelcomeWaiting() const;       // that popup, for an open window or the guide

  // Each leaves the time that it has counted in offlineTime.
  double CalculateOfflineEarning();
  double CalculateOfflineEarningIf(const PlayerWorldData& worldData, int64_t elapsedTime);  // ms
  double CalculateOfflineEarningIf(int durationCap, int64_t elapsedTime);                   // s

  double GetEarningPerSecond() const;  // with all boosts

  int64_t offlineTime = 0;  // ms

private:
  const OfflineEarningConfig& Config() const;
  int64_t Capped(int64_t elapsed) const;
  int64_t AwaySince(int64_t last) const;
  double OfCurrentWorld() const;
  double Earned(double perSecond, int64_t multiplied, float multiplier) const;

  struct Absences {
    double amount = 0;
    int64_t time = 0;               // ms
    std::optional<int> passengers;  // of the event world
    bool hasNewVault = false;       // which was full when it was bought
  };
  void Pay(const Absences& earned);
  void Welcome(bool updateValueOnly);

  float offlineEarningMultiplier = 1;
  Absences unanswered;  // what the welcome shows, or waits to show
};
