#include "departures/attractions/FlyingItem.h"

#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "departures/attractions/FlyingItemManager.h"
#include "engine/motion/Animator.h"
#include "engine/scene/SceneObject.h"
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
  canClick = true;
  game->soundManager->play3dSFX(*object, SoundManager::SFX::TruckComing);
}

void FlyingItem::Hide() {
  canClick = false;
  anim->SetTrigger("Hide");
}

void FlyingItem::Inactive() { object->SetActive(false); }

void FlyingItem::OnPointerClick(const Touch&) {
  const TutorialManager& tutorial = *game->tutorialManager;
  if (!canClick || (tutorial.running && tutorial.currTutorial != TutorialEvent::FirstCashTruck)) return;
  if (!game->flyingItemManager->Claim(id)) return;
  canClick = false;
  game->soundManager->play3dSFX(*object, SoundManager::SFX::CashTruck);
}
