#pragma once
#include "core/startup/Manager.h"
#include "progression/offers/GoldenPassTarget.h"

// Offers a golden ticket where passengers crowd.
class GoldenPassManager : public Manager {
public:
  void Init() {}
  void Reset() {}

  bool IsGoldenPassActive(GoldenPassTarget) const { return false; }  // the next trip there takes everybody
  void OnCrowded(GoldenPassTarget) {}                                // more are left behind than there is room for
  void OnUnCrowded(GoldenPassTarget) {}
  void TrackTapOfferGoldenPass(GoldenPassTarget) {}
  void StopTimer() {}  // the offer stays
  void ShowAd() {}
  void PayGem() {}
  void UpdateUITimer(float /*dt*/) {}
};
