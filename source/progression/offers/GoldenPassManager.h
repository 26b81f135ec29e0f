#pragma once
#include <array>

#include "core/startup/Manager.h"
#include "progression/offers/GoldenPassTarget.h"

class PassengerStation;
struct GoldenPassConfig;

// Offers a golden ticket where too many are left behind again and again: the next trip there takes everybody along. An
// offer stands for a while, one at a time; nothing of it is saved.
class GoldenPassManager : public Manager {
public:
  void Init() { Reset(); }
  void Reset();  // no offer, no ticket

  bool IsGoldenPassActive(GoldenPassTarget target) const;  // the next trip there takes everybody
  void OnCrowded(GoldenPassTarget target);                 // more are left behind than there is room for
  void OnUnCrowded(GoldenPassTarget target);
  void UpdateUITimer(float dt);
  void DebugShowTicket(GoldenPassTarget target);  // whatever the crowd

  // What the player does with the offer.
  void TrackTapOfferGoldenPass(GoldenPassTarget target);
  bool IsVideoReady() const;
  void StopTimer();  // the offer stays
  void ShowAd();
  void PayGem();

private:
  const GoldenPassConfig& Config() const;
  PassengerStation* Station() const;  // of the offer
  void Offer(GoldenPassTarget target);
  void ActivateGoldenPass();
  void UpdateUiState();

  std::array<int, 3> crowdedCount{};  // by target; departures in a row
  GoldenPassTarget currentTarget = GoldenPassTarget::None;
  bool isActive = false;    // paid, and not used yet
  float timeRemaining = 0;  // s of the offer; 0: it stays
};
