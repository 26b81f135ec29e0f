/*
 * Draws managers for gems, for free or for a video, and keeps the timers of the video rolls. Both
 * RollGacha and RollFreeGacha end in OnGachaSuccess, which draws, puts the IDs into the saved
 * gachaQueue and shows the result. The managers are credited later, when AssignGachaQueueData
 * empties the queue at Init or before the next new roll. That delay is what lets a reroll replace
 * a result that has not been handed over yet.
 */
#include "progression/managers/GachaManager.h"

#include <algorithm>

#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/economy/GemSkip.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/util/TextUtil.h"
#include "engine/base/Enum.h"
#include "engine/tree/Engine.h"
#include "ground/facilities/HRStation.h"
#include "ground/scene/AirportStation.h"
#include "popups/managers/PopupGachaResult.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "progression/missions/MissionManager.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/TrackingHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

namespace {

// Pointers to members let Draw treat the three types alike. The table below is indexed by the
// enum's value, so its order has to follow GachaType.
struct RollKind {
  std::vector<std::string> ManagerConfig::*chances;
  int ManagerConfig::*rollsUntilSuper;
  int PlayerData::*rollsWithoutSuper;
};
constexpr RollKind kRolls[] = {  // by GachaType
    {&ManagerConfig::freeRecruitmentChance, &ManagerConfig::freePityTimer, &PlayerData::pityTimerFree},
    {&ManagerConfig::silverRecruitmentChance, &ManagerConfig::silverPityTimer, &PlayerData::pityTimerSilver},
    {&ManagerConfig::goldRecruitmentChance, &ManagerConfig::goldPityTimer, &PlayerData::pityTimerGold}};

// What a video pays now and then.
struct FreeRoll {
  std::shared_ptr<Timer> PlayerData::*timer;
  int GeneralConfig::*wait;  // s
  const char* placement;
  void (HRStation::*show)(bool);
  int TrackingDataGamePlay::*offered;
};
// Whatever is not Gold gets the silver entry, so GachaType::Free has none of its own here.
const FreeRoll& FreeRollOf(GachaType type) {
  static constexpr FreeRoll kSilver{&PlayerData::silverGachaTimer, &GeneralConfig::freeSilverGachaTimer,
                                    "Video Manager Silver", &HRStation::ShowFreeSilverGacha,
                                    &TrackingDataGamePlay::user_getOffer_freeSilverGacha};
  static constexpr FreeRoll kGold{&PlayerData::goldGachaTimer, &GeneralConfig::freeGoldGachaTimer, "Video Manager Gold",
                                  &HRStation::ShowFreeGoldGacha, &TrackingDataGamePlay::user_getOffer_freeGoldGacha};
  return type == GachaType::Gold ? kGold : kSilver;
}

// Upper and lower case do not matter: "high" and "HIGH" both give High. An unknown word counts as
// Low.
ChanceRate ParseToChanceRateEnum(const std::string& text) {
  for (auto& rate : Enum::kMembers<ChanceRate>)
    if (TextUtil::ToUpper(std::string(rate.name)) == TextUtil::ToUpper(text)) return rate.value;
  return ChanceRate::Low;
}

}  // namespace

const ManagerConfig& GachaManager::Config() const { return game->main->gameConfig->managerConfig; }

void GachaManager::Init() {
  InitializeFreeGachaTimer();
  // Hands over what a former session has drawn and saved but not yet credited.
  AssignGachaQueueData();
}

// ---- a roll

int GachaManager::GetGachaPrice(GachaType type, bool isReroll) const {
  const ManagerConfig& config = Config();
  switch (type) {
    case GachaType::Gold:
      return isReroll ? config.goldRecruitmentRerollPrice : config.goldRecruitmentPrice;
    case GachaType::Silver:
      return isReroll ? config.silverRecruitmentRerollPrice : config.silverRecruitmentPrice;
    case GachaType::Free:
      return 0;
  }
  return 0;
}

// Each entry in the list of chances stands for one manager, so three entries mean three managers.
int GachaManager::GetGachaCount(GachaType type) const { return int((Config().*kRolls[int(type)].chances).size()); }

bool GachaManager::PurchaseGacha(GachaType type, bool isReroll) {
  return game->activityManager->BuyWithGems(GetGachaPrice(type, isReroll),
                                            (isReroll ? "Reroll " : "Gacha ") + std::string(Enum::Name(type)));
}

void GachaManager::RollGacha(GachaType type, bool isReroll, bool freeReward) {
  // The purchase comes last in the condition, so free rolls charge nothing. A purchase that fails
  // leads to the store.
  if (type == GachaType::Free || freeReward || PurchaseGacha(type, isReroll))
    OnGachaSuccess(type, isReroll, false);
  else
    GemSkip::ShowStore(*game);
}

// The payment and the managers drawn reach the file together.
void GachaManager::OnGachaSuccess(GachaType type, bool isReroll, bool isFromAds) {
  PlayerData& player = *game->userData->gameplayData;
  // Credits the previous result while its type and its flags are still in the save, as tracking
  // needs them. A reroll skips this, so the rejected managers are dropped from the queue
  // uncredited.
  if (!isReroll) AssignGachaQueueData();
  const std::vector<StaffData*> drawn = Draw(type, isReroll);
  player.gachaQueue.clear();
  for (const StaffData* manager : drawn) player.gachaQueue.push_back(manager->ID());
  player.lastGachaType = type;
  player.isLastGachaReroll = isReroll;
  player.isLastGachaFromAds = isFromAds;
  // Saved before the result is shown: if the game closes meanwhile, the next Init credits the
  // managers from the queue.
  game->main->Save();

  PopupGachaResult& reveal = *game->uiManager->popupGachaResult;
  isReroll ? reveal.ShowRerollResult(drawn) : reveal.Show(type, drawn);
  // Tracking takes three managers; places that a shorter roll leaves open are null.
  const auto at = [&drawn](size_t i) { return i < drawn.size() ? drawn[i] : nullptr; };
  game->main->gameSupport->trackingHandler->TrackGetGacha(type, isReroll, at(0), at(1), at(2));
  game->cloudSave->AutoSaveCloud();
}

std::vector<StaffData*> GachaManager::Draw(GachaType type, bool isReroll) {
  std::vector<StaffData*> candidates, drawn;
  for (auto& manager : game->staffManager->staffData) candidates.push_back(manager.get());
  const bool isFree = type == GachaType::Free;
  // Rerolling the free manager must bring somebody else, so the last one is taken out. Without a
  // remembered one, null is erased, which changes nothing.
  if (isFree && isReroll) std::erase(candidates, std::exchange(lastFreeGachaData, nullptr));

  const RollKind& kind = kRolls[int(type)];
  const auto& chances = Config().*kind.chances;
  int& withoutSuper = game->userData->gameplayData.get()->*kind.rollsWithoutSuper;
  // With a limit of 10, ten rolls without a Super bring the counter to 10, and the eleventh is
  // certain to ask for one.
  isLastGachaPity = withoutSuper >= Config().*kind.rollsUntilSuper;
  bool hasSuper = false;
  for (size_t i = 0; i < chances.size(); ++i) {
    // Only the last place is guaranteed; the ones before it are drawn by their usual chances.
    const bool isSure = isLastGachaPity && i + 1 == chances.size();
    const ManagerRarity rarity = isSure ? ManagerRarity::Super : GetManagerRarity(ParseToChanceRateEnum(chances[i]));
    StaffData* pick = SelectStaffRandomlyFromList(candidates, rarity);
    if (!pick) break;
    if (isFree && !isReroll) lastFreeGachaData = pick;
    // Taken out of the candidates, so that one roll cannot bring the same manager twice.
    std::erase(candidates, pick);
    drawn.push_back(pick);
    hasSuper |= rarity == ManagerRarity::Super;
  }
  // Rerolls neither advance nor reset the counter; only new rolls do.
  if (!isReroll) withoutSuper = hasSuper ? 0 : withoutSuper + 1;
  return drawn;
}

ManagerRarity GachaManager::GetManagerRarity(ChanceRate rate) const {
  const ManagerConfig& config = Config();
  // The rates are weights in the order normal, special, super. They need not add up to 100, as the
  // draw below runs over their sum.
  const auto& [normal, special, super] = rate == ChanceRate::Normal       ? config.normalGachaRate
                                         : rate == ChanceRate::High       ? config.highGachaRate
                                         : rate == ChanceRate::Guaranteed ? config.guaranteedGachaRate
                                                                          : config.lowGachaRate;
  const int drawn = game->GetEngine().random.Below(normal + special + super);
  return drawn <= super             ? ManagerRarity::Super
         : drawn <= super + special ? ManagerRarity::Special
                                    : ManagerRarity::Normal;
}

// With nobody left of that rarity, the next lower one, or else the next higher: a roll always brings somebody.
StaffData* GachaManager::SelectStaffRandomlyFromList(const std::vector<StaffData*>& candidates,
                                                     ManagerRarity wanted) const {
  std::vector<StaffData*> found;
  const auto find = [&](int rarity) {
    std::ranges::copy_if(candidates, std::back_inserter(found),
                         [rarity](auto* manager) { return int(manager->DBData.rarity) == rarity; });
  };
  // Each loop stops as soon as somebody is found, so managers of different rarities are not mixed
  // in one choice.
  for (int rarity = int(wanted); rarity >= 0 && found.empty(); --rarity) find(rarity);
  for (int rarity = int(wanted) + 1; rarity <= int(ManagerRarity::Super) && found.empty(); ++rarity) find(rarity);
  // Null means that no candidate was left at all, and Draw ends the roll there.
  return found.empty() ? nullptr : found[size_t(game->GetEngine().random.Below(int(found.size())))];
}

void GachaManager::AssignGachaQueueData() {
  PlayerData& player = *game->userData->gameplayData;
  // The queue is emptied before anything is credited, so a second call finds nothing and cannot
  // credit twice.
  const std::vector<std::string> drawn = std::exchange(player.gachaQueue, {});
  if (drawn.empty()) return;
  for (const std::string& id : drawn) {
    StaffData* manager = game->staffManager->GetStaffData(id);
    // A saved ID that the staff list does not know is passed over, and the others are still
    // credited.
    if (!manager) continue;
    manager->AddExp(1);
    game->main->gameSupport->trackingHandler->TrackGetManager(*manager, player.isLastGachaReroll, player.lastGachaType,
                                                              player.isLastGachaFromAds);
  }
  // Once for the whole roll, after all managers have been credited.
  game->missionManager->UpdateMissionRequirement(MissionRequirementType::GetManager);
}

void GachaManager::RollGachaTutorial() {
  std::vector<StaffData*> first;
  for (const char* id : kFirstManagers) first.push_back(game->staffManager->GetStaffData(id));
  // The tutorial's managers are fixed, without payment or chance. They go into the same queue, so
  // they are credited in the same way as drawn ones.
  game->userData->gameplayData->gachaQueue.assign(std::begin(kFirstManagers), std::end(kFirstManagers));
  game->uiManager->popupGachaResult->ShowTutorialRollResult(first);
}

// ---- free rolls

int64_t GachaManager::GetFreeGachaTimer() const {
  Timer& timer = *game->userData->gameplayData->freeGachaTimer;
  // Milliseconds to wait, or -1 when the free roll is ready.
  return timer.Refresh(*game->timeManager) ? -1 : timer.remaining;
}

bool GachaManager::IsFreeGachaAvailable(GachaType type) const {
  return (game->userData->gameplayData.get()->*FreeRollOf(type).timer)->Refresh(*game->timeManager);
}

// Timers of another save are dropped first.
void GachaManager::InitializeFreeGachaTimer() {
  for (auto& timer : awaited) game->scheduleManager->UnregisterTimer(std::exchange(timer, nullptr));
  // Video rolls need both the unlocked feature and the finished tutorial. Until then no timer is
  // awaited, and this has to be called again afterwards.
  if (!game->featureManager->IsFeatureUnlocked(Feature::SpecialManager) ||
      !game->tutorialManager->IsDone(TutorialEvent::FirstStaffManager))
    return;
  // A roll that is ready is offered at once; for the other one its timer calls OnFreeGacha later.
  for (GachaType type : {GachaType::Silver, GachaType::Gold})
    IsFreeGachaAvailable(type) ? ShowFreeGacha(type) : AwaitFreeGacha(type);
  game->uiManager->RefreshButtonGachaLayout();
}

HRStation& GachaManager::Office() const { return *game->airportStation->hrStation; }

void GachaManager::ShowFreeGacha(GachaType type) {
  const FreeRoll& roll = FreeRollOf(type);
  (Office().*roll.show)(true);
  // Counts offers, not videos watched, so one that is still open at the next Init counts again.
  ++(GamePlayData(*game).*roll.offered);
}

void GachaManager::AwaitFreeGacha(GachaType type) {
  // Keeps a hold on the timer itself, so that it can still be unregistered after another save has
  // replaced the player's data.
  awaited[int(type)] = game->userData->gameplayData.get()->*FreeRollOf(type).timer;
  game->scheduleManager->RegisterTimer(awaited[int(type)], {this, &GachaManager::OnFreeGacha, type});
}

void GachaManager::OnFreeGacha(GachaType type) {
  game->uiManager->RefreshButtonGachaLayout();
  ShowFreeGacha(type);
}

void GachaManager::RestartFreeTimer(GachaType type) {
  const FreeRoll& roll = FreeRollOf(type);
  // Seconds to milliseconds, widened before the multiplication: 3000000 s would no longer fit an
  // int as milliseconds.
  const int64_t wait = int64_t(game->main->gameConfig->generalConfig.*roll.wait) * 1000;
  (game->userData->gameplayData.get()->*roll.timer)->Set(wait, game->timeManager->now, *game->timeManager);
  AwaitFreeGacha(type);
}

void GachaManager::RollFreeGacha(GachaType type) {
  game->main->gameSupport->adsHandler->ShowVideoForReward(FreeRollOf(type).placement, [this, type] {
    // Restarted before the buttons are refreshed, so that they already see the roll as used.
    RestartFreeTimer(type);
    game->uiManager->RefreshButtonGachaLayout();
    (Office().*FreeRollOf(type).show)(false);
    // A new roll that was paid for by the video, so it skips PurchaseGacha and is marked as coming
    // from ads.
    OnGachaSuccess(type, false, true);
  });
}
