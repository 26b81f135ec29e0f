/*
 * Opens, slides and closes windows and keeps the game informed of which ones are open. SetOnUI is
 * the single place where isShowing changes. After an animated close isShowing is false while the
 * object stays active until OnAnimationExit hides it; after SlideOut it stays true until the
 * leaving tween ends. Both exits can be overtaken by a new opening.
 */
#include "ui/frame/Popup.h"

#include "core/startup/GameManager.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Careful.h"
#include "engine/screen/Image.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/InstantUpgradeInfoPopup.h"

BIND(Popup, BaseUI, anim, worldThemeBGImage, worldThemeBGImageLighter, worldThemeBGImageDarker,
     worldThemeBGImageMoreDarker)
OPERATIONS(Popup, BaseUI, OnAnimationExit)

void Popup::Init(UIManager& root) {
  BaseUI::Init(root);
  Hide();
}

void Popup::ShowPopup() {
  Careful::Restart(*object);  // an open one may show something else now
  if (isShowing) return;
  SetOnUI(true);
  Show();
  Play("Enter");  // ends an exit that is still playing
}

void Popup::Show() {
  BaseUI::Show();
  object->MoveToFront();
}

void Popup::ClosePopup() {
  if (!isShowing) return;
  SetOnUI(false);
  // Runs while the object is still active. The overload with a flag does not call it, not even for
  // ClosePopup(false).
  OnPopupClose();
  Hide();
}

void Popup::ClosePopup(bool withAnim) {
  if (!isShowing) return;
  SetOnUI(false);
  // A window without an animator gets no exit clip to wait for, so it has to be hidden here.
  if (withAnim && anim)
    Play("Exit");
  else
    Hide();
}

void Popup::OnAnimationExit() {
  // If the window was reopened during its exit, isShowing is true again and the late end of the
  // clip must not hide it.
  if (!isShowing) Hide();
}

void Popup::SlideIn(const char* trigger) {
  SetOnUI(true);
  Show();
  Play(trigger);
}

void Popup::SlideOut(const char* trigger) {
  constexpr float kSlide = 0.3f;  // s
  // The panel still counts as open for the 0.3 s of the slide, so a held finger has to be let go
  // now and not in Leave.
  GetEngine().pointer.Drop(*object);
  Play(trigger);
  leaving.Kill();
  leaving = GetEngine().tweens.Call(kSlide, {this, &Popup::Leave});
}

void Popup::Leave() {
  SetOnUI(false);
  Hide();
}

void Popup::Play(const char* trigger) {
  if (anim) anim->SetTrigger(trigger);
}

void Popup::SetOnUI(bool show) {
  // Any new opening or closing cancels a pending Leave, which could otherwise hide a panel that
  // has just slid back in.
  leaving.Kill();
  isShowing = show;
  if (!show) GetEngine().pointer.Drop(*object);  // a finger that is still down buys nothing any more
  // Before Init there is no game and no uiManager, so only the window's own state changes.
  if (!game) return;
  // Every window that closes also withdraws the instant upgrade popup, which must therefore be
  // bound by then.
  if (!show) uiManager->popupInstantUpgrade->Withdraw();
  game->SetOnUI(show, *object);
}

void Popup::OnWorldChange() {
  const auto paint = [](const std::vector<Image*>& images, Color color) {
    for (Image* image : images) image->SetColor(color);
  };
  paint(worldThemeBGImage, uiManager->currentWorldColor());
  paint(worldThemeBGImageLighter, uiManager->currentWorldColorLighter());
  paint(worldThemeBGImageDarker, uiManager->currentWorldColorDarker());
  paint(worldThemeBGImageMoreDarker, uiManager->currentWorldColorMoreDarker());
}
