/*
 * Shows one message at a time, with an optional picture and bonus line, and moves it back from the
 * screen's edges. Show ends the running toast through Stop, fills and places the parts, then
 * starts one tween for each part in use; the text's tween clears up through onFloatingTextFinish.
 * The event milestone has its own group and tween but shares the particle and that callback.
 */
#include "ui/frame/Toast.h"

#include <algorithm>

#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "ui/frame/EffectParticle.h"
#include "ui/frame/TweenUtil.h"
#include "ui/frame/UIManager.h"

BIND(Toast, BaseUI, textToast, toastImage, PermanentBoosterRoot, PermanentBoosterValueText, eventToastGroup,
     textEventMilestone, particle)

static constexpr float kFlyOut = 1;  // s

void Toast::Init(UIManager& root) {
  BaseUI::Init(root);
  textToast->SetActive(false);
  toastImage->SetActive(false);
  // Kept before MoveTo and KeepInSight change the position, since DefaultPlace needs the original.
  initialPos = rectTransform->Position();
  initialEventToastPos = eventToastGroup->Position();
}

vec2 Toast::DefaultPlace() const {
  const Widget& screen = *rectTransform->Around();
  return screen.ToScreen() * vec3(initialPos + screen.Size() * rectTransform->GetPlace().at, 1);
}

// A text that would reach over the edge of the screen moves inwards.
void Toast::KeepInSight() {
  constexpr float kMargin = 20, kLargest = 1.2f;  // while it pops up
  float start = textToast->Size().x;
  for (auto& mark : textToast->Layout().Marks()) start = std::min(start, mark.at.x);
  // Widest reach from the centre at full pop, plus margin: a box 800 wide with its leftmost mark
  // at 100 gives 300 * 1.2 + 20 = 380.
  const float half = (textToast->Size().x / 2 - start) * kLargest + kMargin;
  // On a canvas 1080 wide that leaves 160 to either side. The floor of 0 centres a text that is
  // too wide and keeps the bounds of std::clamp in order.
  const float room = std::max(rectTransform->Around()->Size().x / 2 - half, 0.f);
  const vec2 at = rectTransform->Position();
  rectTransform->SetPosition({std::clamp(at.x, -room, room), at.y});
}

void Toast::Show(const std::string& message, const Looks& looks, vec2 targetPos) {
  if (message.empty()) return;
  Stop();
  textToast->SetText(message);
  textToast->SetColor(looks.color);
  textToast->SetFontSize(looks.size);
  textToast->SetPosition({0, 0});
  MoveTo(targetPos);
  KeepInSight();

  const bool hasImage = !looks.sprite.empty(), hasBonus = looks.permanentBoosterValue > 0;
  const float stay = hasImage ? 0.8f : 0.6f;
  toastImage->SetActive(hasImage);
  if (hasImage) {
    toastImage->SetPicture(looks.sprite);
    const vec2 size = toastImage->NativeSize();
    toastImage->SetSize(size);
    toastImage->SetPosition({0, 0.42f * size.y});
    textToast->SetPosition({0, -0.15f * size.y});
    tween2 = TweenUtil::PopInFlyOut(*toastImage, false, stay, kFlyOut);
  }
  PermanentBoosterRoot->SetActive(hasBonus);
  if (hasBonus) {
    PermanentBoosterValueText->SetText(Say(CopyEnum::PERMANENTUPGRADE_EFFECT_BONUS, int(looks.permanentBoosterValue)));
    tween4 = TweenUtil::PopInFlyOut(*PermanentBoosterRoot, false, stay, kFlyOut);
  }
  object->MoveToFront();
  tween = TweenUtil::PopInFlyOut(*textToast, false, stay, kFlyOut, 0, {this, &Toast::onFloatingTextFinish});
  particle->Show(looks.useParticle);
}

void Toast::Stop() {
  if (!tween.IsPlaying()) return;
  // Show does not set the position of the bonus line, so its reset here keeps PopInFlyOut from
  // taking a spot in mid-rise as its rest.
  for (Tween* moving : {&tween, &tween2, &tween4}) moving->End();
  textToast->SetActive(false);
}

void Toast::onFloatingTextFinish() {
  particle->Show(false);
  PermanentBoosterRoot->SetActive(false);
}

void Toast::ShowToastEvent(const std::string& milestoneTarget) {
  tweenEvent.End();
  textEventMilestone->SetText(milestoneTarget);
  // A callback replaces PopInFlyOut's own reset, so the place is restored here.
  eventToastGroup->SetPosition(initialEventToastPos);
  tweenEvent = TweenUtil::PopInFlyOut(*eventToastGroup, false, 0.5f, kFlyOut, 0, {this, &Toast::onFloatingTextFinish});
  particle->Show(true);
}
