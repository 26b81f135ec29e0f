#pragma once
#include <memory>
#include <string>
#include <vector>

#include "core/economy/Cost.h"
#include "core/startup/Manager.h"
#include "core/worlds/WorldSettingData.h"
#include "engine/tree/Component.h"

struct PlayerWorldData;

// The worlds: what each costs and demands, how long its port is built, and what waits there. An index is the place of a
// world's record in the save; 99 names the event world.
class WorldsManager : public Component, public Manager {
public:
  void Init();  // leads the player back into the world of the save
  void LateInit();
  void Reset();  // what only some worlds have
  // Completes the slots of an old save, and keeps the given event world in place of a nameless one.
  void UpdateWorldDataWithNewWorld(std::shared_ptr<PlayerWorldData> eventSlot = {});

  const WorldSettingData& Setting(int index) const;
  PlayerWorldData& Slot(int index) const;
  int GetCurrentActiveWorld() const;
  bool IsRequirementsMet(int index) const;  // the port before is large enough
  Cost GetWorldCost(int index) const;
  Cost GetWorldUnlockPrice(int index) const { return GetWorldCost(index); }
  bool CanPurchaseUnlockWorld(int index) const;
  int64_t GetWorldBuildTime(int index) const;  // s
  int GetWorldCount() const;
  int GetAvailableWorldCount() const;  // owned, or for sale
  double GetWorldOfflineEarning(int index) const;
  bool IsProgressCompleteOnWorld(int worldId) const;  // something waits for a tap there
  bool IsReadyElsewhere(int worldId) const;           // the same, and the player isn't there
  bool IsProgressCompleteOnAnotherWorld() const;

  std::string GetWorldName(int world) const;        // "MARS"
  std::string GetWorldPlanetName(int index) const;  // "MARS STATION"
  std::string GetWorldPortName(int index) const;    // "Mars"
  std::string GetColoredWorldPortName(int index, const std::string& suffix) const;

  // Callers pay before they buy.
  void UnlockWorld(int index);
  void UnlockWorldAutoFinish(int index);  // the building time was paid, too
  void FinishBuildingOnWorld(int index);
  void ResumeWorldBuildTimers();
  void UnregisterAllWorldBuildTimers();
  void CheckMoneyAbleUnlockWorld();

  void ClaimOfflineEarningOnWorld(int index, vec2 buttonPosition);  // pixels
  bool CheckNewSpaceportOpening(int index);                         // greets the player at the first visit

  Object* airportShape = nullptr;  // the land

private:
  void Bind(Binder&) override;
  void OnWorldBuildTimerFinished(int index);
  void ShowNews() const;  // at the button of the map

  std::vector<WorldSettingData> worldSettingData;

  Object* carContainer = nullptr;
};
