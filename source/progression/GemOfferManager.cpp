/*
 * Opens the crystal offer once the tutorial's first exploration is done.
 */
#include "progression/GemOfferManager.h"

#include "core/GameManager.h"
#include "tutorial/TutorialManager.h"

bool GemOfferManager::IsCrystalOfferFeatureUnlocked() const {
  return game->tutorialManager->IsDone(TutorialEvent::FirstExploration);
}
