#pragma once
#include <cstdint>
#include <memory>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"

struct EarningMultiplierConfig;
struct EarningMultiplierProgress;
struct Timer;

// Coffee time: multiplies the earnings of the current world for a time that videos and gems buy.
class EarningMultiplierManager : public Manager {
public:
  void Init() { Reset(); }
  void Reset();                  // takes the current world's record
  void ResumeMultiplierTimer();  // once the time away is paid: the record still tells how much of it was multiplied
  void StopMultiplierTime();

  void AddDurationWithAds();     // shows a video first
  void AddMultiplierDuration();  // a video's worth
  void AddDurationWithGems();    // when they are paid: the whole time, in place of what was left
  void FinishMultiplier();

  bool IsMultiplierActive() const { return currentMultiplier > 1; }
  bool IsGemsMultiplierActive() const;
  bool IsMultiplierAvailable() const;  // there is room for one more video
  int GetMaxStack() const;             // in videos
  int GetCurrentStack() const;
  float GetRemainingShare() const;  // of the longest time
  float GetMultiplierForWorld(int worldId, bool useGems) const;
  const EarningMultiplierConfig& Config() const;  // of the current world

  float currentMultiplier = 1;
  std::shared_ptr<Timer> multiplierTimer;
  Callbacks<> onMultiplierChange;

private:
  EarningMultiplierProgress& Progress() const;
  bool HasRoom() const;
  float Value() const;  // of the running time
  void Run();
  void Show();
  void ReportCoffeeTime();
};
