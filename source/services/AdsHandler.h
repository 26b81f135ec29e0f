#pragma once
#include <string>

#include "core/Manager.h"
#include "engine/Callback.h"

// Shows videos that players watch for a reward.
class AdsHandler : public Manager {
public:
  void Init() {}

  // With no video at hand nothing happens. Whoever rewards does it when the video closes, if its reward was earned.
  void ShowRewardedVideo(const std::string& /*source*/, Callback<> /*onShown*/, Callback<> /*onReward*/,
                         Callback<> /*onClosed*/) {}
};
