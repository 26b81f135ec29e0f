#include "departures/FlyingItem.h"

#include "core/GameManager.h"
#include "core/SoundManager.h"
#include "departures/FlyingItemManager.h"
#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/SceneObject.h"
#include "tutorial/TutorialManager.h"

BIND(FlyingItem, Component, anim)
OPERATIONS(FlyingItem, Component, Inactive)

void FlyingItem::Init(GameManager& newGame, int slot, const SceneObject& bay) {
  game = &newGame;
  id = slot;
  auto& body = static_cast<SceneObject&>(*object);
  body.SetWorldPosition(bay.WorldPosition());
  body.SetRotation(bay.Rotation());
  object->SetActive(false);  // one that is still on its way out comes anew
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
