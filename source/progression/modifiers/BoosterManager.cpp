/*
 * Offers, sells and runs the boosters of the current world. Reset builds the offers from the
 * configuration and revives those that the save says are still running. BuyBooster takes the gems
 * and passes on to UseBooster, while gifts go straight to UseFreeBooster; both let Run start or
 * prolong the timer and the buff, unless the effect is immediate. When a buff ends,
 * RemoveBoosterEffect clears the lists and the icon. Bought and free boosters have separate lists
 * in the save, and items are compared by pointer, so the lists must hold the very objects that are
 * on offer.
 */
#include "progression/modifiers/BoosterManager.h"

#include <algorithm>

#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/TimeManager.h"
#include "core/util/TextUtil.h"
#include "framework/copy/Say.h"
#include "progression/event/EventDailyMissionManager.h"
#include "progression/missions/MissionManager.h"
#include "progression/modifiers/BuffManager.h"
#include "services/store/PopupStore.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

using Booster = BoosterManager::Booster;

// Compares pointers, not ids: a second item with the same id does not count as held.
static bool Holds(const std::vector<Booster>& list, const Booster& booster) {
  return std::ranges::count(list, booster) > 0;
}

static Booster First(const std::vector<Booster>& list, BoosterType type) {
  const auto found = std::ranges::find_if(list, [type](auto& booster) { return booster->baseData.type == type; });
  return found == list.end() ? nullptr : *found;
}

// Belongs to the world that the player is in now, so the answer changes with the world and should
// not be kept.
BoosterProgress& BoosterManager::Progress() const {
  return *game->userData->gameplayData->currentWorldData->boosterProgress;
}

void BoosterManager::Reset() {
  const auto& worlds = game->main->gameConfig->boosterWorldConfigs;
  const size_t world = size_t(game->userData->gameplayData->currentWorld);
  listBooster.clear();
  // Worlds beyond the configured ones share the last entry: with 3 entries, world 5 uses index 2.
  for (const BoosterConfig& offer : worlds.at(std::min(worlds.size() - 1, world)).boosterList)
    listBooster.push_back(std::make_shared<BoosterItem>(BoosterData(offer)));
  // Bought boosters go first, because the free ones are then checked against their list.
  Restore(Progress().activeBooster);
  Restore(Progress().activeFreeBooster);
}

// What has run out or is no longer offered is dropped.
void BoosterManager::Restore(std::vector<Booster>& running) {
  // Empties the list while walking over its old content, so only what passes the checks is put
  // back.
  for (const Booster& saved : std::exchange(running, {})) {
    const auto offer = std::ranges::find(listBooster, saved->id, &BoosterItem::id);
    // Refresh answers true when the time is up.
    if (offer == listBooster.end() || saved->timer->Refresh(*game->timeManager)) continue;
    // Keeps a booster out of the free list if it already runs as a bought one, which would add its
    // buff twice.
    if (Holds(Progress().activeBooster, *offer)) continue;
    (*offer)->timer = saved->timer;
    // The offer takes the place of the loaded item, which has only its id and timer, and takes
    // over that timer. From here on the offer, the list and the buff share one timer.
    running.push_back(*offer);
    game->buffManager->AddTemporaryBuff(saved->id, (*offer)->baseData.buff, saved->timer,
                                        {this, &BoosterManager::RemoveBoosterEffect, *offer}, true);
    game->uiManager->ShowBoosterIcon(*offer, true);
  }
}

// ---- what there is

const BoosterData* BoosterManager::GetBoosterBaseData(const std::string& id) const {
  const auto offer = std::ranges::find(listBooster, id, &BoosterItem::id);
  return offer == listBooster.end() ? nullptr : &(*offer)->baseData;
}

// A negative index becomes huge through the cast, so it throws like one that is too large.
Booster BoosterManager::GetBooster(int index) const { return listBooster.at(size_t(index)); }

Booster BoosterManager::GetBooster(BoosterType type) const {
  // The world's own offers come first. The types below are built from other parts of the
  // configuration, as a new item with its own timer at each call.
  if (const Booster offer = First(listBooster, type)) return offer;
  const GameConfig& config = *game->main->gameConfig;
  BoosterData data;
  switch (type) {
    case BoosterType::MultiplyCandyGeneratorSpeed:
      data = BoosterData(config.eventWorldConfig.boosterCandyGeneratorSpeed);
      data.name = Say(CopyEnum::GENERATOR_BOOSTER_SPEED_HEADER);
      break;
    case BoosterType::MultiplyCandyGeneratorCapacity:
      data = BoosterData(config.eventWorldConfig.boosterCandyGeneratorCapacity);
      data.name = Say(CopyEnum::GENERATOR_BOOSTER_CAPACITY_HEADER);
      break;
    case BoosterType::StonePackMedium:
      // OpenElementPack later finds the pack by this name, so it must be the configured one and
      // not a translation.
      data.name = config.elementPackConfigs.at(1).name;
      data.type = type;
      break;
    default:
      return nullptr;
  }
  return std::make_shared<BoosterItem>(std::move(data));
}

const std::vector<Booster>& BoosterManager::GetActiveBoosterList() const { return Progress().activeBooster; }
Booster BoosterManager::GetActiveBooster(BoosterType type) const { return First(Progress().activeBooster, type); }
Booster BoosterManager::GetActiveFreeBooster(BoosterType type) const {
  return First(Progress().activeFreeBooster, type);
}

bool BoosterManager::IsBoosterActive(const Booster& booster) const {
  // Being listed is not enough, as the time may have run out before the booster was removed.
  return Holds(Progress().activeBooster, booster) && !booster->timer->Refresh(*game->timeManager);
}

bool BoosterManager::IsBoosterActive(BoosterType type) const {
  // The free one is looked at only if no bought one of that type is listed.
  const Booster bought = GetActiveBooster(type), running = bought ? bought : GetActiveFreeBooster(type);
  return running && !running->timer->Refresh(*game->timeManager);
}

// ---- buying

bool BoosterManager::CanBuyBooster(const BoosterItem& booster) const {
  return game->activityManager->IsGemsSufficient(booster.baseData.GetPrice());
}

bool BoosterManager::UseConfirmation(const BoosterItem& booster) const {
  return game->activityManager->UseConfirmation(booster.baseData.GetPrice());
}

bool BoosterManager::BuyBooster(const Booster& booster) {
  // A booster that is still running can't be bought again; a time warp leaves nothing running and
  // is never listed by UseBooster.
  if (IsBoosterActive(booster)) return false;
  if (booster->baseData.type != BoosterType::TimeWarp) return Purchase(booster);
  // The flag is shared because the dialog may outlive this call. If the player confirms only
  // later, the purchase still happens, but the answer here was already false.
  const auto isBought = std::make_shared<bool>(false);
  WarnOfEmptyTimeWarp([this, booster, isBought] { *isBought = Purchase(booster); });
  return *isBought;
}

bool BoosterManager::Purchase(const Booster& booster) {
  // Payment comes first, and without it nothing is used. The cloud save follows the use, so it
  // holds both the price and the effect.
  if (!game->activityManager->BuyWithGems(booster->baseData.GetPrice(), booster->baseData.name)) return false;
  UseBooster(booster);
  game->cloudSave->AutoSaveCloud();
  return true;
}

void BoosterManager::WarnOfEmptyTimeWarp(Callback<> use) {
  // One minute serves as a probe: if that earns nothing, no longer leap would either, and the
  // player has to confirm.
  if (GetTimeWarpEarning(1) > 0) return use();
  game->uiManager->ShowConfirmDialog({Say(CopyEnum::INVENTORY_0EARNINGS_MARS), "image_warning", std::move(use)});
}

// ---- using

void BoosterManager::UseBooster(const Booster& booster, float savedTimeWarpPower) {
  const BoosterData& data = booster->baseData;
  switch (data.type) {
    case BoosterType::StonePackMedium:
      OpenElementPack(data.name);
      break;
    case BoosterType::TimeWarp:
      // A saved power above 0 replaces the one on offer.
      game->activityManager->AddMoney(GetTimeWarpEarning(savedTimeWarpPower > 0 ? savedTimeWarpPower : data.buff.power),
                                      true);
      break;
    default:
      Run(booster, data.duration);
      // A prolonged booster is already in the list and must not appear there twice.
      if (!Holds(Progress().activeBooster, booster)) Progress().activeBooster.push_back(booster);
      Announce(booster);
  }
  game->soundManager->playSFX(SoundManager::SFX::UseBooster);
  // Only this way of using a booster counts for missions; UseFreeBooster reports nothing to them.
  game->missionManager->OnUseBooster(data.type);
}

void BoosterManager::UseFreeBooster(const Booster& booster, int64_t duration) {
  if (!booster) return;  // a gift that this world does not offer
  if (booster->baseData.type == BoosterType::TimeWarp) {
    // For a time warp the duration is not a time to run but the minutes of income to pay.
    game->activityManager->AddMoney(GetTimeWarpEarning(float(duration)), true);
  } else {
    Run(booster, duration);
    // One that already runs, bought or free, keeps its place and only gains time.
    BoosterProgress& running = Progress();
    if (!Holds(running.activeBooster, booster) && !Holds(running.activeFreeBooster, booster))
      running.activeFreeBooster.push_back(booster);
    Announce(booster);
  }
  game->soundManager->playSFX(SoundManager::SFX::UseBooster);
}

// Or adds to its time.
void BoosterManager::Run(const Booster& booster, int64_t duration) {
  const TimeManager& clock = *game->timeManager;
  // While the timer runs, adding to it is enough, since the buff holds the same timer.
  if (!booster->timer->Refresh(clock)) return booster->timer->AddDuration(duration, clock, false);
  // The old buff has to go before the timer starts anew; otherwise the same booster could end up
  // with two buffs.
  game->buffManager->RemoveTemporaryBuff(booster->id);  // it has just run out, and nobody has noticed yet
  booster->timer->Set(duration, clock.now, clock);
  game->buffManager->AddTemporaryBuff(booster->id, booster->baseData.buff, booster->timer,
                                      {this, &BoosterManager::RemoveBoosterEffect, booster}, false);
}

void BoosterManager::Announce(const Booster& booster) {
  if (game->IS_IN_EVENT_WORLD)
    game->eventDailyMissionManager->OnDailyMissionProgression(EventDailyMissionType::UseBooster, 1);
  game->uiManager->ShowBoosterIcon(booster, true);
}

// Ignores upper and lower case, and opens each pack whose name matches.
void BoosterManager::OpenElementPack(const std::string& name) {
  for (const ElementPackConfig& pack : game->main->gameConfig->elementPackConfigs)
    if (TextUtil::ToUpper(pack.name) == TextUtil::ToUpper(name)) game->activityManager->OnBuyElementPack(pack, true);
}

// Takes the booster by value, which keeps it alive after both lists have let go of it. It clears
// both because it isn't told which one held it.
void BoosterManager::RemoveBoosterEffect(Booster booster) {
  std::erase(Progress().activeBooster, booster);
  std::erase(Progress().activeFreeBooster, booster);
  game->uiManager->ShowBoosterIcon(booster, false);
  if (game->uiManager->popupStore->isShowing) game->uiManager->ForceRefreshStore();
  game->uiManager->hud->RefreshFeature();
}

double BoosterManager::GetTimeWarpEarning(float power) const {
  // Written this way round, the test also turns away a power that is not a number.
  if (!(power > 0)) return 0;
  // Income per second times 60 makes a minute. At 10 per second, a power of 30 and a multiplier of
  // 2 earn 10 * 60 * 30 * 2 = 36000.
  return game->userData->gameplayData->currentWorldData->moneyPerSec * 60 * power *
         game->earningMultiplierManager->currentMultiplier;
}

double BoosterManager::GetTimeWarpEarning(const BoosterItem& booster) const {
  return booster.baseData.type == BoosterType::TimeWarp ? GetTimeWarpEarning(booster.baseData.buff.power) : 0;
}
