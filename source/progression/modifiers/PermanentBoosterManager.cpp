#include "progression/modifiers/PermanentBoosterManager.h"

#include "core/data/DBManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "progression/modifiers/PermanentBoosterData.h"

float PermanentBoosterManager::GetPower(PermanentBoosterType type) const {
  for (const PermanentBoosterSaveData& owned : game->userData->gameplayData->permanentBoosterSaveData)
    if (owned.boosterType == type)
      for (const PermanentBoosterData& row : game->dbManager->GetPermanentBoosterDB())
        if (row.boosterType == type && row.level == owned.level) return row.power;
  return 0;
}
