/*
 * Shows either the hire button or the assigned manager's button, and passes the manager to the
 * card. Init only stores what Refresh uses, so it must come first.
 */
#include "ui/ManagerSlot.h"

#include "core/FeatureManager.h"
#include "core/GameManager.h"
#include "engine/Button.h"
#include "progression/StaffManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/SelectedManagerUI.h"

void ManagerSlot::Init(GameManager& root, StationName kind, Button& hire, Button& hired, SelectedManagerUI& card) {
  game = &root;
  station = kind;
  buttonHire = &hire;
  buttonHired = &hired;
  selectedManager = &card;
}

void ManagerSlot::Refresh(int slot, bool isAuto) const {
  const StaffData* manager = game->staffManager->GetAssigned(station, slot);
  // All three must hold: an automatic station, the feature unlocked and the first staff tutorial
  // done. Otherwise both buttons are hidden.
  const bool isOpen = isAuto && game->featureManager->IsFeatureUnlocked(Feature::Type::SpecialManager) &&
                      game->tutorialManager->IsDone(TutorialEvent::FirstStaffManager);
  buttonHire->SetActive(isOpen && !manager);
  buttonHired->SetActive(isOpen && manager);
  // The card is set in every case, with null when the slot is free, so no former manager stays on
  // it.
  selectedManager->SetStaffData(manager);
}
