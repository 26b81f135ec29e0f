/*
 * Runs the sheet's countdown. Play sets the time and both callbacks, OnFrame counts down while
 * playing is active and pays at zero, and the buttons, the back key and the final wait all end in
 * Leave.
 */
#include "services/local/SheetVideo.h"

#include <cmath>

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(SheetVideo, DeviceSheet, placementText, countdownText, countdownRing, playing, finished, reward, leaveButton,
     closeButton)

void SheetVideo::OnCreate() {
  leaveButton->onClick.Add({this, &SheetVideo::Leave});
  closeButton->onClick.Add({this, &SheetVideo::Leave});
}

void SheetVideo::Play(const std::string& placement, float seconds, Callback<> rewarded, Callback<> hidden) {
  placementText->SetText(placement);
  length = left = seconds;
  onReward = std::move(rewarded);
  onHidden = std::move(hidden);
  reward->SetActive(bool(onReward));
}

void SheetVideo::OnFrame() {
  constexpr float kStay = 5;  // s, for a tap; whoever has walked away finds the game running
  if (!playing->IsActive()) return;
  left = std::max(0.f, left - GetEngine().clock.Frame());
  countdownText->SetText(std::to_string(int(std::ceil(left))));
  // With 30 s in all and 7.5 left the text says 8 and the ring stands at 0.25.
  countdownRing->SetValue(left / length);
  if (left > 0) return;
  // Stops the countdown at the check above, so the reward is paid once.
  playing->SetActive(false);
  finished->SetActive(true);
  onReward();
  GetEngine().tweens.Start(*object).Wait(kStay).OnEnd({this, &SheetVideo::Leave});
}

void SheetVideo::OnQuit() {
  if (finished->IsActive()) Leave();
}

void SheetVideo::Leave() {
  playing->SetActive(false);
  // Emptied before the call, so a second Leave cannot report the same hiding again.
  std::exchange(onHidden, {})();
  Close();
}
