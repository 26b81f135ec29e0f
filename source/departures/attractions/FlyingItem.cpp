/*
 * Drives a truck into its bay, passes taps on to FlyingItemManager and sends the truck off again.
 * Init places it and makes it tappable; a claim that pays comes back through the station to Hide,
 * which ends the tapping and starts the way out. Inactive then takes it off the scene.
 */
#include "departures/attractions/FlyingItem.h"

#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "departures/attractions/FlyingItemManager.h"
#include "engine/motion/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/TapBox.h"
#include "engine/tree/Binder.h"
#include "tutorial/TutorialManager.h"

BIND(FlyingItem, Component, anim)
OPERATIONS(FlyingItem, Component, Inactive)

void FlyingItem::Init(GameManager& newGame, int slot, const SceneObject& bay) {
  game = &newGame;
  id = slot;
  auto& body = static_cast<SceneObject&>(*object);
  body.SetWorldPosition(bay.WorldPosition());
  body.SetRotation(bay.Rotation());
  object->SetActive(false);  // one that is still leaving drives in again
  object->SetActive(true);
  SetClickable(true);
  game->soundManager->play3dSFX(*object, SoundManager::SFX::TruckComing);
}

void FlyingItem::Hide() {
  // Comes before the animation, so a truck on its way out cannot be claimed a second time.
  SetClickable(false);
  anim->SetTrigger("Hide");
}

// One that has paid drives through those that still wait.
void FlyingItem::SetClickable(bool on) {
  canClick = on;
  for (TapBox* box : object->GetAll<TapBox>()) box->yields = !on;
}

void FlyingItem::Inactive() { object->SetActive(false); }

void FlyingItem::OnPointerClick(const Touch&) {
  const TutorialManager& tutorial = *game->tutorialManager;
  if (!canClick || (tutorial.running && tutorial.currTutorial != TutorialEvent::FirstCashTruck)) return;
  // The slot given at Init tells the manager which bay pays. The sound is left out when the claim
  // is refused.
  if (game->flyingItemManager->Claim(id)) game->soundManager->play3dSFX(*object, SoundManager::SFX::CashTruck);
}
