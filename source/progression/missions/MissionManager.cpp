/*
 * Keeps the list of missions, counts what the player does towards the active ones, and pays for
 * those that are claimed. Load joins the rows of the table with their save records, and
 * ChooseActive takes the first unclaimed ones. Game events arrive through the On... methods, which
 * hand Count a type and a function that tells how much the event is worth to a given mission. A
 * mission that is met goes through OnMissionCompleted once, and ClaimMissionReward then pays it
 * and issues its successor. MissionData and the save share the same records, so progress needs no
 * copying back.
 */
#include "progression/missions/MissionManager.h"

#include <algorithm>
#include <utility>

#include "core/data/DBManager.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/TimeManager.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "popups/missions/PopupMissionEvent.h"
#include "progression/event/CandyGeneratorManager.h"
#include "progression/event/CandyType.h"
#include "progression/managers/ManagerData.h"
#include "progression/missions/MissionData.h"
#include "progression/research/ExplorationElement.h"
#include "progression/research/ExplorationLength.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

using Type = MissionRequirementType;

// ---- the list

MissionProgress& MissionManager::Progress() const {
  // The event world keeps its missions in its own record, so Load must run again whenever the
  // player enters or leaves it.
  const PlayerData& player = *game->userData->gameplayData;
  return game->IS_IN_EVENT_WORLD ? *player.GetWorldData(int(World::Event))->eventData->missionProgress
                                 : *player.missionProgress;
}

// The save follows the table: missions that are gone from it drop their records.
void MissionManager::Load() {
  auto& records = Progress().missionSaveData;
  // Takes the old records out and leaves the list empty to be refilled in table order. With a, b,
  // c saved and a, c, d in the table, the result is a, c, d, where d starts from zero and b is
  // gone.
  const auto saved = std::exchange(records, {});
  missionDataList.clear();
  for (MissionDBData& row : game->dbManager->GetMissionDB()) {
    const auto known = std::ranges::find(saved, row.id, &MissionSaveData::id);
    records.push_back(known == saved.end() ? std::make_shared<MissionSaveData>() : *known);
    // The id has to be copied before the row is moved into its MissionData below.
    records.back()->id = row.id;
    missionDataList.push_back(std::make_shared<MissionData>(*game, std::move(row), records.back()));
  }
  ChooseActive();
  // An issue time of 0 marks a mission that was never issued. Left at 0, GetTimeToFinish would
  // later return the whole clock value instead of a span.
  for (const Mission& mission : currActiveMissionDataList)  // the event's first ones are issued by nobody
    if (mission->saveData->missionIssueTime == 0) mission->saveData->missionIssueTime = game->timeManager->now;
}

void MissionManager::ChooseActive() {
  currActiveMissionDataList.clear();
  // Missions that are met but not claimed keep their place. If only the second of five is claimed,
  // the active ones are the first, third and fourth.
  for (const Mission& mission : missionDataList)
    if (!mission->saveData->claimed && currActiveMissionDataList.size() < TotalActiveMissionCount)
      currActiveMissionDataList.push_back(mission);
}

void MissionManager::Reset() {
  Load();
  game->uiManager->MissionList().Reset();
}

// One whose demand is met already needs no announcement.
void MissionManager::Issue(MissionData& mission) {
  // The time must be set first, because Finish may follow at once and reports the time since the
  // issue.
  mission.saveData->missionIssueTime = game->timeManager->now;
  game->main->gameSupport->trackingHandler->TrackGetMission(mission);
  if (mission.RequirementMeet()) Finish(mission);
}

void MissionManager::Finish(MissionData& mission) {
  MissionSaveData& saved = *mission.saveData;
  saved.requirementReached = true;
  saved.missionFinishTime = game->timeManager->now;
  game->main->gameSupport->trackingHandler->TrackFinishMission(mission, saved.GetTimeToFinish());
}

void MissionManager::OnMissionCompleted(MissionData& mission) {
  // Count comes here at each further event while the mission waits to be claimed; this check lets
  // it be announced only once.
  if (mission.saveData->requirementReached) return;
  game->uiManager->MissionList().UpdateMissionItem(mission);
  game->uiManager->hud->ShowMissionComplete(&mission);
  Finish(mission);
  game->soundManager->playSFX(SoundManager::SFX::MissionComplete);
}

// ---- what counts

void MissionManager::Count(Type type, const Share& share) {
  // Until missions are unlocked, events are lost to the counters and not made up for later.
  if (!game->featureManager->IsFeatureUnlocked(Feature::Mission)) return;
  // Loops over a copy, so a change to the active list during a completion can't upset the loop.
  for (const Mission& mission : std::vector(currActiveMissionDataList)) {
    if (mission->dbData.requirementType != type) continue;
    // Shares that are a bool add 1 or 0. For types that GetReached reads from the game, this
    // counter doesn't decide anything.
    mission->saveData->requirementProgress += share(*mission);
    if (mission->RequirementMeet()) OnMissionCompleted(*mission);
  }
}

bool MissionManager::IsHere(const MissionData& mission) const {
  return mission.dbData.worldTarget == game->userData->gameplayData->currentWorld;
}

void MissionManager::UpdateMissionRequirement(Type type) {
  // A share of 0 leaves the counter alone and only checks again whether the demand is met. It
  // suits types whose state is read live, so the change itself must be made before the call.
  Count(type, [](auto&) { return 0; });
}

void MissionManager::OnUnlockWorld() { UpdateMissionRequirement(Type::UnlockWorld); }

void MissionManager::OnActivateCoffeeTime() {
  Count(Type::ActivateCoffeeTime, [this](auto& mission) { return IsHere(mission); });
}

void MissionManager::OnCollectCashTruck() {
  Count(Type::CollectCashTruck, [this](auto& mission) { return IsHere(mission); });
}

void MissionManager::OnUseBooster(BoosterType type) {
  Count(Type::UseBooster, [this, type](auto& mission) {
    const int wanted = mission.dbData.requirementSubTarget;
    return IsHere(mission) && (wanted == 0 || type == MissionData::Booster(wanted));
  });
}

void MissionManager::OnRunExpedition(ExplorationLength length) {
  if (length == ExplorationLength::Tutorial) return;
  Count(Type::RunExploration, [length](auto& mission) {
    const int wanted = mission.dbData.requirementSubTarget;
    // 0 accepts any length; from 1 on, the number is one above the value of the enum.
    return wanted == 0 || wanted - 1 == int(length);
  });
}

void MissionManager::OnCollectResearchStone(int red, int green, int blue, int yellow) {
  // Indexed by the sub-target: 0 is the sum, then blue, red, green, yellow, the same order as in
  // StoneTask. With 2 red and 1 blue, a mission for any ore gains 3, one for blue 1 and one for
  // red 2.
  const int amounts[] = {red + green + blue + yellow, blue, red, green, yellow};
  Count(Type::CollectElementStone, [&amounts](auto& mission) {
    const size_t wanted = size_t(mission.dbData.requirementSubTarget);
    return wanted < std::size(amounts) ? amounts[wanted] : 0;
  });
}

static bool Uses(const ManagerData& manager, const MissionDBData& row) {
  // SkillTask lists its words in this same order, so a change here needs one there.
  constexpr ManagerEffect kSkills[] = {ManagerEffect::ReduceProcessSpeed, ManagerEffect::ReduceUpgradePrice,
                                       ManagerEffect::AddPassengerQuantity, ManagerEffect::IncreaseTicketPrice};
  // Unless the row asks for a kind of skill, the station that the manager works at decides.
  if (row.requirementTarget != MissionRequirementTarget::BuffType)
    return MissionData::IsFor(row.requirementTarget, manager.station);
  const size_t skill = size_t(row.requirementSubTarget);
  return skill < std::size(kSkills) && (manager.effect1 == kSkills[skill] || manager.effect2 == kSkills[skill]);
}

void MissionManager::OnActivateManagerSkill(const ManagerData& manager) {
  Count(Type::ActivateManagerSkill,
        [this, &manager](auto& mission) { return IsHere(mission) && Uses(manager, mission.dbData); });
}

void MissionManager::OnUpgradeCandyGenerator(int levelAfterUpgrade) {
  // Adds just the difference, so the counter ends up equal to the level: at 3 with a new level of
  // 5, it gains 2. Whether the demand is met is read from the generator itself, which must have
  // its new level by now.
  Count(Type::UpgradeGenerator,
        [levelAfterUpgrade](auto& mission) { return levelAfterUpgrade - mission.saveData->requirementProgress; });
}

void MissionManager::OnClaimCandy(int claimedCandy) {
  Count(Type::CollectCandy, [claimedCandy](auto&) { return claimedCandy; });
}

// ---- rewards

MissionManager::Mission MissionManager::ClaimMissionReward(MissionData& mission, vec2 position) {
  MissionSaveData& saved = *mission.saveData;
  // Marks the mission as claimed and learns whether it already was, so a second call pays nothing.
  if (std::exchange(saved.claimed, true)) return nullptr;
  if (!saved.requirementReached) Finish(mission);  // met, but the game ended before it was noticed
  game->main->gameSupport->trackingHandler->TrackClaimMission(mission, saved.GetTimeToFinish());
  PayReward(mission.dbData, position);

  const size_t before = currActiveMissionDataList.size();
  ChooseActive();
  // The claimed mission has left the list. If the size is the same, a new one has moved in at the
  // back; if it fell, say from 3 to 2, the table has no more to give.
  if (currActiveMissionDataList.size() == before) {
    Issue(*currActiveMissionDataList.back());
    return currActiveMissionDataList.back();
  }
  if (currActiveMissionDataList.empty() && !game->IS_IN_EVENT_WORLD) game->uiManager->hud->HideButtonMission();
  return nullptr;
}

// The first that the row lists.
void MissionManager::PayReward(const MissionDBData& row, vec2 position) {
  // Only one kind is paid: a row with both cash and crystals gives the cash alone.
  if (row.rewardCashValue > 0) {
    game->activityManager->AddMoney(row.rewardCashValue, true);
    game->uiManager->ShowToastCash(row.rewardCashValue, position);
  } else if (row.rewardCrystalValue > 0) {
    game->activityManager->AddGems(row.rewardCrystalValue, "Mission");
    game->uiManager->ShowToastCrystal(row.rewardCrystalValue, position);
  } else if (TextUtil::ToUpper(row.rewardStoneType) != "NONE") {
    PayStones(Util::ToEnum<ExplorationElement>(row.rewardStoneType), row.rewardStoneValue, position);
  }
}

void MissionManager::PayStones(ExplorationElement type, int count, vec2 position) {
  using enum ExplorationElement;
  // Relies on the order of the enum: the stones come up to Yellow and the candies after them.
  if (type <= Yellow) {
    // Gives the count to the matching colour and 0 to the others: 5 green become 0, 5, 0, 0.
    const auto of = [type, count](ExplorationElement colour) { return type == colour ? count : 0; };
    game->activityManager->AddStone("Mission", of(Red), of(Green), of(Blue), of(Yellow));
    game->uiManager->ShowToastElement(type, count, position);
    return game->soundManager->playSFX(SoundManager::SFX::PushExplorationReward);
  }
  // The candies must follow CandyRed in the order of CandyType, for the distance from CandyRed is
  // the colour.
  const auto colour = CandyType(int(type) - int(CandyRed));
  game->candyGeneratorManager->AddCandy(colour, count);
  game->uiManager->ShowGetCandy(position, colour);
  game->soundManager->playSFX(SoundManager::SFX::GetCandy);
}
