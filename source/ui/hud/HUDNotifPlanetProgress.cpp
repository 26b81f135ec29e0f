/*
 * Plays a notice through the triggers "show" and "leave" of its animator, and opens the progress
 * popup on a tap. Wait switches the whole object off and on, and arms the show again if it was
 * playing and the next level can still be bought.
 */
#include "ui/hud/HUDNotifPlanetProgress.h"

#include "core/economy/AirportLevelManager.h"
#include "core/startup/GameManager.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "popups/worlds/PopupPlanetProgress.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/MenuHandler.h"
#include "ui/frame/UIManager.h"

BIND(HUDNotifPlanetProgress, BaseUI, anim, planetImage, planetLevelText, descText, buttonOpenPlanetProgress)

void HUDNotifPlanetProgress::Init(UIManager& root) {
  BaseUI::Init(root);
  descText->SetText(Say(CopyEnum::SPACEPORTLVL_MAX_NOTIF_DESC));
  buttonOpenPlanetProgress->onClick.Set({this, &HUDNotifPlanetProgress::OnButtonOpenPlanetProgressPressed});
}

void HUDNotifPlanetProgress::Show() {
  isButtonOpenPlanetProgressPressed = false;
  anim->SetTrigger("show");
}

void HUDNotifPlanetProgress::Leave() {
  anim->ResetTrigger("show");  // of one that waits
  if (anim->IsInState("show")) anim->SetTrigger("leave");
}

void HUDNotifPlanetProgress::Wait(bool wait) {
  if (object->IsActive() != wait) return;
  // Read before the trigger is reset and the object switched, since both change what the animator
  // would answer.
  const bool isNews = anim->IsInState("show") && game->airportLevelManager->IsAirportLevelEligibleToPurchase();
  anim->ResetTrigger("show");
  object->SetActive(!wait);
  if (isNews) Show();
}

void HUDNotifPlanetProgress::SetPlanetLevelLayout(int planetLevel) {
  planetLevelText->SetText(std::to_string(planetLevel));
}
void HUDNotifPlanetProgress::SetPlanetSpriteLayout(const std::string& planetSprite) {
  planetImage->SetPicture(planetSprite);
}

void HUDNotifPlanetProgress::OnButtonOpenPlanetProgressPressed() {
  // The tutorial is asked first, so a tap during it does not use up the one tap that each Show
  // grants.
  if (game->tutorialManager->running || std::exchange(isButtonOpenPlanetProgressPressed, true)) return;
  uiManager->popupPlanetProgress->ShowPopup();
  uiManager->menuHandler->Close();
}
