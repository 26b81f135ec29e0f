#include "tutorial/TutorialManager.h"

#include "core/GameManager.h"
#include "core/UserData.h"

bool TutorialManager::IsDone(TutorialEvent step) const {
  const auto& saved = game->userData->gameplayData->tutorialDatas;
  return size_t(step) < saved.size() && (saved[size_t(step)].flags & 1);
}
