/*
 * Builds the pages for managers, gacha and VIP. Dropdowns and inputs leave their choice in fields
 * of the handler, and the buttons read those fields when pressed, so choosing comes before acting.
 * Most actions are passed on to the staff, gacha, activity or VIP manager; locking all managers is
 * the exception, as it also writes the saved data directly.
 */
#include "core/data/DBManager.h"
#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/TimeManager.h"
#include "debug/DebugHandler.h"
#include "debug/overlay/DebugTab.h"
#include "engine/base/Enum.h"
#include "progression/managers/GachaManager.h"
#include "progression/managers/ManagerData.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "progression/offers/VIPManager.h"

// Shows the managers by name and keeps the id of the picked one.
void DebugHandler::AddManagerDropdown(DebugTab& tab, const std::string& name, std::string& keptId) const {
  // The two lists grow together from the same rows, so a position in the names finds its id, even
  // if two managers share a short name. The callback copies the ids but keeps a reference to
  // keptId, which therefore must outlive the dropdown; callers pass fields of the handler.
  std::vector<std::string> names, ids;
  for (const ManagerData& row : game->dbManager->GetManagerDB()) {
    names.push_back(row.shortName);
    ids.push_back(row.id);
  }
  tab.Dropdown(name, names, [&keptId, ids](int index) { keptId = ids[size_t(index)]; });
}

void DebugHandler::InitStaffDebug() {
  // The member pointers pair a counter from the player's save with its limit from the config. A
  // count of 3 with a limit of 10 shows as "3/10".
  const auto pity = [this](int PlayerData::*count, int ManagerConfig::*limit) {
    return [=, this] {
      return Format("{0}/{1}", (*game->userData->gameplayData).*count, main->gameConfig->managerConfig.*limit);
    };
  };
  // Held in a variable because AddManagerDropdown needs the tab itself, which breaks the chain
  // before the last button.
  DebugTab tab = Tab("MANAGERS");
  tab.Inspector("Last Gacha Type", [this] { return Enum::Name(game->userData->gameplayData->lastGachaType); })
      .Inspector("Is Last Gacha Pity", [this] { return game->gachaManager->isLastGachaPity ? "TRUE" : "FALSE"; })
      .Inspector("Free gacha pity counter", pity(&PlayerData::pityTimerFree, &ManagerConfig::freePityTimer))
      .Inspector("Silver gacha pity counter", pity(&PlayerData::pityTimerSilver, &ManagerConfig::silverPityTimer))
      .Inspector("Gold gacha pity counter", pity(&PlayerData::pityTimerGold, &ManagerConfig::goldPityTimer))
      .Input("Gacha Manager", _managerId1, [this] { game->staffManager->UnlockManager(_managerId1); })
      .Input("Finish cooldown", _managerId2, [this] { game->staffManager->FinishCooldownManager(_managerId2); })
      .Input("Level up", _managerId3, [this] { game->staffManager->LevelupManager(_managerId3); })
      .Button("Roll Tutorial", [this] { game->gachaManager->RollGachaTutorial(); })
      .Button("Reset Timer All Manager",
              [this] {
                for (auto& manager : game->staffManager->staffData) {
                  // A skill that is still active is ended before its cooldown is finished. The
                  // button below leaves out this step and only finishes cooldowns.
                  if (manager->SaveData->state == StaffState::SkillActive) manager->ForceDeactivateEffect();
                  manager->FinishCooldown();
                }
              })
      .Button("Reset All Skill",
              [this] {
                for (auto& manager : game->staffManager->staffData) manager->FinishCooldown();
              })
      .Button("Unlock All Managers",
              [this] {
                // Gives each locked manager exactly the experience its next level takes, so it
                // unlocks by way of AddExp. Those already unlocked are passed over and gain no
                // level.
                for (auto& manager : game->staffManager->staffData)
                  if (!manager->Unlocked()) manager->AddExp(manager->ExpToNextLevel());
              })
      .Button("Lock All Manager", {this, &DebugHandler::LockAllManagers});
  AddManagerDropdown(tab, "Reduce Staff Cooldown ID", _managerId4);
  tab.Button("Reduce Staff Cooldown",
             [this] { game->staffManager->ReduceStaffCooldownTimerByPercentage(_managerId4); });
}

void DebugHandler::LockAllManagers() {
  StaffManager& staff = *game->staffManager;
  for (auto& manager : staff.staffData) {
    // The manager leaves its post while its level is still there; the saved values are cleared
    // only further down.
    if (manager->IsPlaced()) staff.AssignManager(manager.get(), nullptr, 0);
    manager->FinishCooldown();
    staff.TurnOffStaffNewFlag(*manager);
    // Written after the calls above, so that whatever they do to the level or state can't outlast
    // the lock.
    StaffSaveData& saved = *manager->SaveData;
    saved.level = saved.exp = 0;
    saved.state = StaffState::NONE;
  }
  // Once after the loop is enough, as it covers the whole staff and must see every flag already
  // turned off.
  staff.RefreshNewStaffNotifs();
}

void DebugHandler::InitGacha() {
  DebugTab tab = Tab("GACHA");
  tab.Dropdown<GachaType>("Gacha Type", _gachaType)
      .Button("Roll Gacha", [this] { game->gachaManager->RollGacha(GachaType(_gachaType), false, false); })
      .Button("Reset Free Gacha Timer", [this] {
        // Reducing by all that remains makes the timer run out, so the free roll needn't be waited
        // for.
        Timer& timer = *game->userData->gameplayData->freeGachaTimer;
        timer.ReduceDuration(timer.remaining, *game->timeManager);
      });
  AddManagerDropdown(tab, "Gacha 1 Result", _gachaManager1);
  AddManagerDropdown(tab, "Gacha 2 Result", _gachaManager2);
  AddManagerDropdown(tab, "Gacha 3 Result", _gachaManager3);
  tab.Dropdown("Toggle Gacha Result Override", {"FALSE", "TRUE"},
               [this](int isOn) {
                 using Ids = std::vector<std::string>;
                 // The ids are copied at the moment the override is switched on. A result picked
                 // afterwards takes effect only when TRUE is chosen again. FALSE hands over an
                 // empty list.
                 game->gachaManager->DEBUG_ONLY_AssignGachaOverride(
                     isOn ? Ids{_gachaManager1, _gachaManager2, _gachaManager3} : Ids());
               })
      .Button("Roll Gacha Gold Free", [this] { game->activityManager->GachaGoldFree(); })
      .Button("Roll Gacha Silver Free", [this] { game->activityManager->GachaSilverFree(); });
}

void DebugHandler::InitVIP() {
  // The page keeps nothing itself: each inspector asks the VIP manager anew, so the effect of a
  // generate or reset button shows without further steps.
  Tab("VIP")
      .Button("Generate VIP Cycle", [this] { game->vipManager->GenerateCycle(); })
      .Button("Reset VIP Cycle", [this] { game->vipManager->ResetCycle(); })
      .Button("Reset VIP Claim Count", [this] { game->vipManager->ForceResetClaimCount(); })
      .Button("Show VIP",
              [this] {
                game->vipManager->ShowVIP();
                game->vipManager->SkipVIPTime();
              })
      .Button("Hide VIP", [this] { game->vipManager->HideVIP(); })
      .Inspector(
          "VIP Claimed This Session", [this] { return game->vipManager->GetVIPClaimedThisSession(); }, "0")
      .Inspector(
          "VIP Claimed Today", [this] { return game->vipManager->GetVIPClaimedToday(); }, "0")
      .Inspector(
          "Last VIP Claimed Day", [this] { return game->vipManager->GetLastClaimedDay(); }, "0")
      .Inspector("VIP Time", [this] { return game->vipManager->GetNextVIPTime(); })
      .Inspector("VIP Rewards", [this] { return game->vipManager->GetVIPCycleRewardTypeInString(); });
}
