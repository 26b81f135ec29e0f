/*
 * Moves the car through hidden, arriving, waiting and leaving. Show activates the object, the
 * operation onEnterCallback marks it as waiting and tells the caller, and Hide triggers the exit
 * after a pause, until onExitCallback resets it all.
 */
#include "progression/offers/VIPCar.h"

#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Effect.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

BIND(VIPCar, Component, anim, particle)
OPERATIONS(VIPCar, Component, onEnterCallback, onExitCallback)

void VIPCar::Init(GameManager& newGame) { game = &newGame; }

void VIPCar::Reset() {
  // A pending departure must not trigger the exit on a car that is shown again.
  departure.Kill();
  onEnter = {};
  isAvailable = isLeaving = false;
  particle->Stop();
  object->SetActive(false);
}

void VIPCar::Show(Callback<> onArrival) {
  // A leaving object is still active, so without this Reset the next line would refuse the new
  // visit.
  if (isLeaving) Reset();
  if (object->IsActive()) return;
  onEnter = std::move(onArrival);
  object->SetActive(true);
}

void VIPCar::onEnterCallback() {
  isAvailable = true;
  particle->Play();
  game->soundManager->playSFX(SoundManager::SFX::VIPArrive);
  onEnter();
}

void VIPCar::Hide() {
  constexpr float kGoodbye = 2;  // s
  if (isLeaving || !object->IsActive()) return;
  isAvailable = false;
  isLeaving = true;
  particle->Stop();
  departure = GetEngine().tweens.Call(kGoodbye, [this] { anim->SetTrigger("Exit"); });
}

void VIPCar::OnPointerClick(const Touch&) {
  const TutorialManager& tutorial = *game->tutorialManager;
  // During a tutorial only the one about the VIP lets the tap through.
  if (!isAvailable || (tutorial.running && tutorial.currTutorial != TutorialEvent::FirstVIP)) return;
  game->uiManager->ShowPopupVIP("VIP Character");
}
