/*
 * Covers the screen during a change of world and takes the cover away once two things have
 * happened, in either order: the rocket has flown and the world has loaded. Each sets its own flag
 * and calls CheckClosePopup, so whichever comes last starts the closing. ShowPopup resets both
 * flags for each journey.
 */
#include "popups/worlds/PopupLoadingSwitchWorld.h"

#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "core/util/AlterUtility.h"
#include "engine/motion/Effect.h"
#include "engine/screen/Image.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(PopupLoadingSwitchWorld, Popup, canvasGroup, rocketImage)

void PopupLoadingSwitchWorld::Init(UIManager& root) {
  rocketImage->SetActive(false);
  Popup::Init(root);
}

void PopupLoadingSwitchWorld::ShowPopup(int /*worldId*/, bool ignoreLoadingTime, bool showParticleOnClose) {
  if (isShowing) return;
  animationFinished = false;
  loadingFinished = ignoreLoadingTime && !game->isChangingWorld;  // the ribbon may be cut too early
  showParticle = showParticleOnClose;
  SetOnUI(true);
  Show();
  Tweens& tweens = GetEngine().tweens;
  canvasGroup->SetAlpha(0);
  tweens.Start(*canvasGroup).FadeTo(1, FADE_DURATION);

  const float away = rocketImage->NativeSize().y * 2;
  AlterUtility::ReplaceAnchorY(*rocketImage, -away);
  rocketImage->SetActive(true);
  // The flight waits until the cover has faded in. Together they take 1.8 s, which CheckClosePopup
  // waits for even if the world is there sooner.
  tweens.Start(*rocketImage)
      .Wait(FADE_DURATION)
      .MoveY(away, ROCKET_UP_DURATION)
      .OnEnd({this, &PopupLoadingSwitchWorld::OnRocketAnimationFinish});
  game->soundManager->playSFX(SoundManager::SFX::LoadingWorld);
}

void PopupLoadingSwitchWorld::OnRocketAnimationFinish() {
  rocketImage->SetActive(false);
  animationFinished = true;
  CheckClosePopup();
}

void PopupLoadingSwitchWorld::OnWorldChange() {
  loadingFinished = true;
  CheckClosePopup();
}

void PopupLoadingSwitchWorld::CheckClosePopup() {
  if (animationFinished && loadingFinished) ClosePopup();
}

void PopupLoadingSwitchWorld::ClosePopup() {
  if (!isShowing) return;
  // isShowing stays true until OnPopupClose, so it cannot keep a second fade from starting;
  // clearing this flag makes CheckClosePopup hold back.
  animationFinished = false;  // the world may change once more while it fades
  // Starts the fade from full cover, even if the fade-in was not over yet.
  canvasGroup->SetAlpha(1);
  GetEngine().view.isRevealed = true;
  GetEngine().tweens.Start(*canvasGroup).FadeTo(0, FADE_DURATION).OnEnd({this, &PopupLoadingSwitchWorld::OnPopupClose});
}

void PopupLoadingSwitchWorld::OnPopupClose() {
  SetOnUI(false);
  Hide();
  if (!showParticle) return;
  game->particleConfettiBurst->Play();
  game->soundManager->playSFX(SoundManager::SFX::WelcomeNewWorld);
}
