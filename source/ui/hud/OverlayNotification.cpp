/*
 * Shows a notice by switching its object on, and takes it away either at once or after an exit
 * animation. For the latter, HideNotification sets isAnimating and a trigger, and the object goes
 * off when the clip calls OnAnimationExit. With an auto-hide engine, each showing also starts a
 * timer, which ends in a trigger on showAnimator.
 */
#include "ui/hud/OverlayNotification.h"

#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "ui/hud/OverlayNotificationAutoHide.h"

BIND(OverlayNotification, BaseUI, notifButton, notifImageRoot, notifImage, notifIndex, notifIndex2, anim, showAnimator,
     autoHideEngine)
OPERATIONS(OverlayNotification, BaseUI, OnAnimationHideFinish, OnAnimationExit)

void OverlayNotification::Init(Callback<> onClick) { notifButton->onClick.Set(std::move(onClick)); }

void OverlayNotification::ShowNotification(bool isShow) {
  // Rebind takes the animator out of the exit it had begun.
  if (isShow && std::exchange(isAnimating, false)) anim->Rebind();  // wanted again while it leaves
  isAnimating = false;
  object->SetActive(isShow);
  if (isShow && autoHideEngine) autoHideEngine->StartTimer({this, &OverlayNotification::OnAutoHide});
}

void OverlayNotification::HideNotification() {
  // A second call during the exit must not set the trigger again.
  if (isAnimating || !IsNotificationShown()) return;
  if (!anim) return ShowNotification(false);
  isAnimating = true;
  anim->SetTrigger("Exit");
}

bool OverlayNotification::IsNotificationShown() const { return object->IsActive(); }

void OverlayNotification::ShowAlert(bool show) { notifImage->SetActive(show); }
bool OverlayNotification::IsShowAlert() const { return notifImage->IsActive(); }
bool OverlayNotification::IsCurrentAlertUseThisSprite(const std::string& sprite) const {
  return notifImage->Picture() == sprite;
}
void OverlayNotification::SetImageSprite(const std::string& sprite) { notifImage->SetPicture(sprite); }

void OverlayNotification::SetImageRootColor(Color color) {
  if (notifImageRoot) notifImageRoot->SetColor(color);
}

void OverlayNotification::SetIndicatorIndex(const std::string& index) { notifIndex->SetText(index); }
void OverlayNotification::SetIndicatorIndex2(const std::string& index) { notifIndex2->SetText(index); }

void OverlayNotification::SetAutoUpdater(bool show, Callback<> update) {
  // An empty callback replaces the old one, which also lets go of what it had captured.
  onUpdate = show ? std::move(update) : Callback<>();
}

void OverlayNotification::SlideUp() {
  if (anim) anim->SetTrigger("SlideUp");
}

// ---- under a finger

static constexpr float kPress = 0.1f;  // s

void OverlayNotification::OnPointerDown(const Touch&) {
  // The press is noted so that only the first touch starts the tween; Release clears it.
  if (!enableClick || std::exchange(isPressed, true)) return;
  GetEngine().tweens.Start(*object).ScaleTo(0.95f, kPress);
}

void OverlayNotification::Release() {
  isPressed = false;
  GetEngine().tweens.Start(*object).ScaleTo(1, kPress);
}

// ---- called by its clips

void OverlayNotification::OnAutoHide() { showAnimator->SetTrigger("hide"); }

void OverlayNotification::OnAnimationExit() {
  // Showing the notice again clears the flag, so a late call from the old exit does not switch it
  // off.
  if (isAnimating) ShowNotification(false);
}
