#include "progression/PermanentBoosterManager.h"

#include "core/DBManager.h"
#include "core/GameManager.h"
#include "core/UserData.h"
#include "progression/PermanentBoosterData.h"

float PermanentBoosterManager::GetPower(PermanentBoosterType type) const {
  for (const PermanentBoosterSaveData& owned : game->userData->gameplayData->permanentBoosterSaveData)
    if (owned.boosterType == type)
      for (const PermanentBoosterData& row : game->dbManager->GetPermanentBoosterDB())
        if (row.boosterType == type && row.level == owned.level) return row.power;
  return 0;
}
