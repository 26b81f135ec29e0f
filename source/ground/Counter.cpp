/*
 * Ties a gate in the port to its record and keeps the people who wait at its desk. Init has to
 * come first, since the record decides whether the gate is active. SetPressed passes its state on
 * to the lane before the gate, and the arrows are plain switches on scene objects. Processing,
 * unboxing and the frame step have empty bodies here.
 */
#include "ground/Counter.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Effect.h"
#include "engine/SceneObject.h"
#include "engine/Text.h"
#include "ground/CounterItem.h"
#include "ground/CounterLane.h"

BIND(Counter, Component, manualLevelText, autoLevelText, priceText, priceOutlineText, loadingBarGO, passengerIndicator,
     activeInfo, managerIndicator, autoCheckInButton, manualCheckIn, autoCheckIn, upgradeIndicator, buttonNewCheckIn,
     checkInActive, checkInInActive, buttonNewCheckInEffect, buttonNewCheckInAnimator, loadingBarAnimator, arrowGate,
     arrowLine, arrowManager, arrowUpgrade, arrowAuto, buttonNewShadow, loadingBar, camFocusPos, buttonAuto,
     counterLane, onConstruction, buildingReady, buildProgress, buildResultAnimator, buildResultClick, boxClickParticle,
     boxIdleParticle, manualPlanetContainer, autoPlanetContainer, particlePriceUp, particleSpeedUp, upgradeIcon,
     upgradeDiscountIcon, gateContainer, manualCounterRenderer, autoCounterRenderer, lineDivider, manualPlanetIcon,
     autoPlanetIcon)

void Counter::Init(GameManager&, CounterItem& record, CounterStation&) {
  // Keeps the address, so the record has to outlive the gate.
  item = &record;
  index = record.id;
}

// Joins at the end, so the list stays in order of arrival; it holds addresses and does not own the
// people.
void Counter::AddPassengerToQueue(Passenger& passenger) { listPassenger.push_back(&passenger); }

// Before Init there is no record, and the gate counts as inactive.
bool Counter::isActive() const { return item && item->isActive; }

void Counter::SetPressed(bool pressed) {
  isPressed = pressed;
  counterLane->isPressed = pressed;
}

void Counter::ProcessPassenger() {}
void Counter::UnboxCounter() {}
void Counter::ShowAutoCheckInButton(bool, bool) {}
void Counter::ShowArrowGate(bool isShow) { arrowGate->SetActive(isShow); }
void Counter::ShowArrowLine() { arrowLine->SetActive(true); }
void Counter::ShowArrowUpgrade() { arrowUpgrade->SetActive(true); }
void Counter::ShowArrowAuto() { arrowAuto->SetActive(true); }
void Counter::ShowArrowManager(bool isShow) { arrowManager->SetActive(isShow); }
void Counter::OnFrame() {}
void Counter::OnPointerUp(const Touch&) {}
