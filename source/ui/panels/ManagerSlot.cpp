#include "ui/ManagerSlot.h"

#include "core/FeatureManager.h"
#include "core/GameManager.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "progression/StaffManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/SelectedManagerUI.h"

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
  selectedManager->SetStaffData(manager);
}
