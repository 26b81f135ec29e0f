/*
 * Shows a station's place for a manager as a button to hire, a button for the one hired, or
 * neither. Init must come before Refresh, which asks the stored game for the manager, the feature
 * and the tutorial anew at each call.
 */
#include "ui/panels/ManagerSlot.h"

#include "core/data/AssetManager.h"
#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "engine/tree/Binder.h"
#include "progression/managers/StaffManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/panels/SelectedManagerUI.h"

BIND_PART(ManagerSlot, buttonHire, buttonHired, selectedManager)

void ManagerSlot::Init(GameManager& root, StationName kind, Callback<> onTap) {
  game = &root;
  station = kind;
  for (Button* button : {buttonHire, buttonHired}) button->onClick.Set(onTap);
}

void ManagerSlot::Refresh(int slot, bool isAuto) const {
  const StaffData* manager = game->staffManager->GetAssigned(station, slot);
  const bool isOpen = isAuto && game->featureManager->IsFeatureUnlocked(Feature::Type::SpecialManager) &&
                      game->tutorialManager->IsDone(TutorialEvent::FirstStaffManager);
  buttonHire->SetActive(isOpen && !manager);
  buttonHired->SetActive(isOpen && manager);
  // Passed on even when null: the card then stops its frame updates.
  selectedManager->SetStaffData(manager, *game->assetManager);
}
