#pragma once

enum class CandyGeneratorUpgradeTimerState {
  Inactive,
  Active,
  Ready  // delivered, to be installed
};
