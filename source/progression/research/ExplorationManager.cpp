/*
 * Runs expeditions from the choice to the payment. One saved ExplorationItem holds the state:
 * Initialized alone means under way, Initialized with explorationFinished means arrived and
 * unclaimed, and without Initialized the rocket is free. StartExploration sets a timer whose end
 * leads through OnExplorationFinish to Arrive; ClaimReward then rolls, clears the record and pays.
 * The choices come from three shuffled cycles, refilled when they are used up or damaged. Reset
 * has to follow the loading of a save, because it repairs the record and takes up a running timer
 * again.
 */
#include "progression/research/ExplorationManager.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/Util.h"
#include "engine/tree/Engine.h"
#include "ground/facilities/ExplorationStation.h"
#include "ground/scene/AirportStation.h"
#include "popups/research/PopupElement.h"
#include "popups/research/PopupExplorationResearch.h"
#include "progression/missions/MissionManager.h"
#include "progression/modifiers/BuffManager.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

using State = ExplorationStation::ExplorationState;

// Must equal the number of entries FillExplorationCycle pushes, or AdvanceCycles refills at the
// wrong moment.
static constexpr int kCycle = 12;  // expeditions of each length: every colour with every share
// Tutorial is left out because explorationIndex has no place for it.
static constexpr ExplorationLength kLengths[] = {ExplorationLength::Short, ExplorationLength::Medium,
                                                 ExplorationLength::Long};

ExplorationItem& ExplorationManager::Item() const { return *game->userData->gameplayData->explorationItem; }

static TrackingHandler& ExpeditionTracking(const GameManager& game) { return *game.main->gameSupport->trackingHandler; }

// ---- through the game's life

// Saves may be older than expeditions, or damaged.
static bool IsExpedition(const Exploration& saved) {
  // Both enums later index arrays of four, so their ranges are checked first; candy colours are
  // refused as well.
  return saved.Initialized && saved.length >= ExplorationLength::Short && saved.length <= ExplorationLength::Tutorial &&
         saved.boostedElement >= ExplorationElement::Red && saved.boostedElement <= ExplorationElement::Yellow;
}

// The order counts: the station is reset before ResumeExploration gives it a state, a damaged
// record is cleared before it is resumed, and the page is drawn last, from the final state.
void ExplorationManager::Reset() {
  RefreshExplorationBuff();
  game->airportStation->explorationStation->Reset();
  if (!IsExpedition(*Item().currentExploration)) ForgetExploration();
  // A change of day while the game was closed is made up for here, once, however many days have
  // passed.
  if (!TimeUtil::IsSameDay(game->userData->gameplayData->lastPlayedTime, game->timeManager->now)) StartDay();
  scheduleReset();
  ResumeExploration();
  game->uiManager->popupExplorationResearch->RefreshExplorationPage();
}

// The display looks for itself whether the rocket is back, once all is ready.
void ExplorationManager::ResumeExploration() {
  // An expedition that has arrived but is unclaimed stops here too, so its finish is not tracked a
  // second time.
  if (!GetCurrentExploration()) return;
  if (Item().currentExploration->timer->Refresh(*game->timeManager)) return Arrive();
  AwaitReturn();
  game->airportStation->explorationStation->SetExplorationState(State::Waiting);
}

void ExplorationManager::AwaitReturn() {
  // StopTimer unregisters through this copy, not through the record, which may belong to another
  // save by then.
  returnTimer = Item().currentExploration->timer;
  game->scheduleManager->RegisterTimer(returnTimer, {this, &ExplorationManager::OnExplorationFinish});
}

void ExplorationManager::StopTimer() {
  // Emptying the member first makes a second call, or one with nothing under way, do nothing.
  const auto stopped = std::exchange(returnTimer, nullptr);
  if (!stopped) return;
  game->scheduleManager->UnregisterTimer(stopped);
  game->airportStation->explorationStation->SetExplorationState(State::Arrive);
}

void ExplorationManager::RefreshExplorationBuff() {
  // Starting again from 1 lets this run any number of times. Bonuses multiply: time cuts of 50 and
  // 20 percent give 0.5 * 0.8 = 0.4, not 0.3. An expedition under way keeps the duration its timer
  // was given, while the reward multiplier is read when the reward is rolled.
  explorationTimeMultiplier = explorationRewardMultiplier = 1;
  for (const Buff& buff : game->buffManager->GetPermanentBuffList(Buff::Target::Exploration)) {
    if (buff.target != Buff::Target::Exploration) continue;
    if (buff.effect == Buff::Effect::ReduceProcessTime) explorationTimeMultiplier *= 1 - buff.power / 100;
    if (buff.effect == Buff::Effect::IncreaseExplorationReward) explorationRewardMultiplier *= 1 + buff.power / 100;
  }
}

// ---- what there is to choose

std::vector<std::shared_ptr<Exploration>>& ExplorationManager::Cycle(ExplorationLength length) const {
  ExplorationItem& item = Item();
  // Whatever is neither Short nor Medium gets the long cycle, so Tutorial must not be passed.
  return length == ExplorationLength::Short    ? item.shortExplorationCycle
         : length == ExplorationLength::Medium ? item.mediumExplorationCycle
                                               : item.longExplorationCycle;
}

// Const, though it writes to the saved record, because GetNextExploration fills cycles on demand.
// Clearing the cycle drops its expeditions, so a reference taken from it earlier must not be used
// afterwards.
void ExplorationManager::FillExplorationCycle(ExplorationLength length) const {
  const ExplorationConfig& config = game->main->gameConfig->explorationConfigs.at(size_t(length));
  auto& cycle = Cycle(length);
  cycle.clear();
  for (ExplorationElement colour : ElementCounts::kAll)
    for (float share : {config.chanceLow, config.chanceMedium, config.chanceHigh})
      cycle.push_back(std::make_shared<Exploration>(config, colour, share));
  // Shuffling the whole set, instead of drawing each time, brings every combination once before
  // one returns.
  Util::Shuffle(cycle, game->GetEngine().random);
  Item().explorationIndex[int(length)] = 0;
}

const Exploration& ExplorationManager::GetNextExploration(ExplorationLength length) const {
  // A reference, not a copy: after a refill it reads 0, and the return below takes the first entry
  // of the new cycle.
  const int& next = Item().explorationIndex[int(length)];
  const auto& cycle = Cycle(length);
  // This also covers a new record, with index 12 and empty cycles. One damaged entry replaces the
  // whole cycle.
  if (next < 0 || next >= int(cycle.size()) || !IsExpedition(*cycle[next])) FillExplorationCycle(length);
  return *cycle[next];
}

Exploration ExplorationManager::GetTutorialExploration() const {
  const auto& configs = game->main->gameConfig->explorationConfigs;
  // With a share of 1, calculateReward gives the whole count to red and leaves nothing to chance.
  return Exploration(configs.at(size_t(ExplorationLength::Tutorial)), ExplorationElement::Red, 1);
}

// Moves all three lengths together. Index 11 becomes 12 and causes a refill, which sets it to 0;
// the 12 of a new record becomes 13 and does the same.
void ExplorationManager::AdvanceCycles() {
  for (ExplorationLength length : kLengths)
    if (++Item().explorationIndex[int(length)] >= kCycle) FillExplorationCycle(length);
}

void ExplorationManager::FlagHasReset() { Item().hasReseted = true; }

void ExplorationManager::StartDay() {
  Item().hasReseted = false;
  AdvanceCycles();
}

void ExplorationManager::scheduleReset() {
  game->scheduleManager->AwaitMidnight(resetTimer, {this, &ExplorationManager::OnNewDay});
}

void ExplorationManager::OnNewDay() {
  StartDay();
  game->uiManager->popupExplorationResearch->RefreshExplorationPage();
  scheduleReset();
}

int64_t ExplorationManager::GetDuration(const Exploration& exploration) const {
  // The division drops parts of a minute before the bonus applies. Four hours are 240 minutes; a
  // multiplier of 0.75 makes them 180, or 10,800,000 ms.
  const auto minutes = float(exploration.duration / TimeUtil::minuteMS);
  return Util::Truncate<int64_t>(explorationTimeMultiplier * minutes * float(TimeUtil::minuteMS));
}

std::string ExplorationManager::GetNextExplorationDuration(ExplorationLength length) const {
  return TimeUtil::TimeToString(GetDuration(GetNextExploration(length)), TimeUtil::kWordsApart);
}

int ExplorationManager::WithBonus(int stones) const {
  // Adding a half before truncating rounds to the nearest: 10 stones at 1.25 give 12.5, then 13.
  return Util::Truncate<int>(float(stones) * explorationRewardMultiplier + 0.5f);
}

ExplorationManager::Haul ExplorationManager::GetExplorationReward(const Exploration& exploration) const {
  return {WithBonus(exploration.rewardMin), WithBonus(exploration.rewardMax)};
}

// ---- the way there and back

static std::string LengthForTracking(const Exploration& exploration) {
  // Takes the configured duration, without bonuses, so the label is the same for players with
  // different research.
  return TimeUtil::TimeToString(exploration.duration, TimeUtil::kWordsApart);
}

void ExplorationManager::StartExploration(const Exploration& exploration) {
  ExplorationItem& item = Item();
  // Initialized stays set until the claim, so an arrived expedition blocks a new start as well.
  if (item.currentExploration->Initialized) return;
  // A copy, because ForgetExploration later clears Initialized on it; on the entry in the cycle
  // that would look like damage and cause a refill.
  const auto started = std::make_shared<Exploration>(exploration);
  // The copy still shares the timer of its source, so it gets its own, with the bonuses counted
  // in.
  started->timer = std::make_shared<Timer>(GetDuration(exploration), *game->timeManager);
  item.currentExploration = started;
  item.durationCutByAd = 0;

  game->soundManager->playSFX(SoundManager::SFX::LaunchExploration);
  // Takes the timer from the record, so the new expedition must already be in place.
  AwaitReturn();
  game->airportStation->explorationStation->SetExplorationState(State::Launch);
  game->uiManager->hud->ToggleResearchNotif();
  game->uiManager->hud->ShowExpeditionReadyNotification(false);
  ExpeditionTracking(*game).TrackExpeditionStart(LengthForTracking(exploration));
  game->missionManager->OnRunExpedition(exploration.length);
}

void ExplorationManager::OnExplorationFinish() {
  // Keeps Arrive from running twice for one expedition.
  if (!GetCurrentExploration()) return;
  // With no timer kept, a later StopTimer leaves the scheduler and the station alone.
  returnTimer.reset();
  Arrive();
  game->uiManager->popupExplorationResearch->RefreshExplorationPage();
  game->uiManager->hud->ToggleResearchNotif();
  game->uiManager->hud->ShowButtonExplorationNotif();
}

// Reached from the timer during play and from ResumeExploration after loading. Initialized stays
// set, which is what marks the expedition as waiting for its claim.
void ExplorationManager::Arrive() {
  ExplorationItem& item = Item();
  const Exploration& arrived = *item.currentExploration;
  item.explorationFinished = true;
  game->airportStation->explorationStation->SetExplorationState(State::Arrive);
  ExpeditionTracking(*game).TrackExpeditionFinish(LengthForTracking(arrived), arrived.timer->duration,
                                                  item.durationCutByAd);
}

const Exploration* ExplorationManager::GetCurrentExploration() const {
  const ExplorationItem& item = Item();
  return item.currentExploration->Initialized && !item.explorationFinished ? item.currentExploration.get() : nullptr;
}

bool ExplorationManager::HasFinishedExploration() const {
  return Item().currentExploration->Initialized && Item().explorationFinished;
}

bool ExplorationManager::IsExplorationReady() const {
  return game->featureManager->IsFeatureUnlocked(Feature::Exploration) && !Item().currentExploration->Initialized;
}

// ---- coming home sooner

int64_t ExplorationManager::GetSkipAmmount(bool useGem) const {
  // In order 10, 24, 48 and 3 minutes.
  constexpr int64_t adTimeSkipAmmount[] = {600'000, 1'440'000, 2'880'000, 180'000};  // by ExplorationLength
  const Exploration& exploration = *Item().currentExploration;
  return useGem ? exploration.timer->remaining : adTimeSkipAmmount[int(exploration.length)];
}

// Shortens the time but charges nothing; GetSkipCost only names the price.
void ExplorationManager::SkipTimeCurrentExploration(bool useGem) {
  if (!GetCurrentExploration()) return;
  ExplorationItem& item = Item();
  const int64_t skip = GetSkipAmmount(useGem);
  // Counts only the time really cut, for gems as well as videos: with 5 minutes left, a Short
  // video adds 300,000 and not 600,000. It has to be read before CalibrateTime moves the timer.
  item.durationCutByAd += std::min(skip, item.currentExploration->timer->remaining);
  item.currentExploration->timer->CalibrateTime(-skip, *game->timeManager);
}

int ExplorationManager::GetSkipCost() const {
  const GeneralConfig& config = game->main->gameConfig->generalConfig;
  const float factors[] = {config.explorationSkipCostFormulaZShort, config.explorationSkipCostFormulaZMedium,
                           config.explorationSkipCostFormulaZLong, 0};  // by ExplorationLength
  const Exploration& exploration = *Item().currentExploration;
  // Only whole seconds count. With a length factor of 1, X of 0.5 and Y of 1, 600 seconds cost 300
  // gems; the factor 0 makes the tutorial free.
  const auto seconds = float(exploration.timer->remaining / TimeUtil::secondMS);
  return Util::Truncate<int>(factors[int(exploration.length)] * config.explorationSkipCostFormulaX *
                             std::pow(seconds, config.explorationSkipCostFormulaY));
}

// ---- what it brings

static int Roll(Random& random, int lowest, int highest) {
  // Both ends can come up: 3 to 5 is 3 + Below(3). If highest is below lowest, the result is
  // lowest.
  return lowest + random.Below(std::max(highest - lowest, 0) + 1);
}

// A good part is of the favoured colour; chance colours the rest.
std::vector<int> ExplorationManager::calculateReward(int count, bool useBaseRate) const {
  const Exploration& exploration = *Item().currentExploration;
  Random& random = game->GetEngine().random;
  const int favoured = int(exploration.boostedElement);
  std::vector<int> stones(4);
  // The fraction is cut and left to the loop: 10 stones with a share of 0.25 give 2 favoured and 8
  // to deal, so the total stays 10.
  stones[favoured] = Util::Truncate<int>(exploration.boostAmmount * float(count));
  // At the base rate each colour can come up. Otherwise the favoured one is stepped over: Blue is
  // 2, and a draw of 1 gives (2 + 1 + 1) % 4 = 0, which is Red.
  for (int left = count - stones[favoured]; left > 0; --left)
    ++stones[useBaseRate ? random.Below(4) : (favoured + 1 + random.Below(3)) % 4];
  return stones;
}

const std::vector<int>& ExplorationManager::GetReward() {
  ExplorationItem& item = Item();
  // Four entries mean the roll is done. It is kept in the saved record, so looking again cannot
  // change it, and ForgetExploration empties it for the next expedition.
  if (item.currentRewards.size() != 4) {
    const Exploration& exploration = *item.currentExploration;
    const int found = Roll(game->GetEngine().random, exploration.rewardMin, exploration.rewardMax);
    item.currentRewards = calculateReward(WithBonus(found), false);
  }
  return item.currentRewards;
}

int ExplorationManager::GetExtraRewardCount() const { return Item().currentExploration->extraReward; }

// Meant to be called once, when HasFinishedExploration is true; it does not check this itself.
std::vector<int> ExplorationManager::ClaimReward() {
  // Still readable for the tracking at the end, because FinishExploration clears the flag but
  // keeps the object.
  const Exploration& exploration = *Item().currentExploration;
  // A copy, since FinishExploration empties the vector that GetReward refers to.
  const std::vector<int> stones = GetReward();
  lastExtraReward = calculateReward(exploration.extraReward, true);
  // The upper bound itself is left out: 2 and 5 give 2 to 4 gems, while 3 and 3 give 3.
  lastCrystalReward = Roll(game->GetEngine().random, exploration.crystalMin,
                           std::max(exploration.crystalMax - 1, exploration.crystalMin));
  FinishExploration();

  Pay("Expedition Reward", stones);
  game->activityManager->AddGems(lastCrystalReward, "Expedition Reward");
  GamePlayData(*game).user_gemsFromExpedition += lastCrystalReward;
  game->featureManager->CheckUnlock();
  game->uiManager->hud->HideButtonExplorationNotif();
  game->uiManager->hud->ShowExpeditionReadyNotification(true);
  ExpeditionTracking(*game).TrackExpeditionClaim(LengthForTracking(exploration), stones, lastCrystalReward);
  return stones;
}

void ExplorationManager::FinishExploration() {
  const ExplorationLength length = Item().currentExploration->length;
  // The claim uses up the place in the cycle. The index may reach 12 here; GetNextExploration then
  // refills.
  if (length != ExplorationLength::Tutorial) ++Item().explorationIndex[int(length)];
  ForgetExploration();
}

void ExplorationManager::ForgetExploration() {
  ExplorationItem& item = Item();
  item.currentExploration->Initialized = false;
  item.currentRewards.clear();
  item.explorationFinished = false;
}

// Needs a ClaimReward earlier in the same session: lastExtraReward is not saved, and Pay reads
// four entries of it.
std::vector<int> ExplorationManager::ClaimExtraReward() {
  Pay("Expedition Extra Reward", lastExtraReward);
  return lastExtraReward;
}

void ExplorationManager::PurchaseElementPack(int count) {
  std::vector<int> stones(4);
  for (int i = 0; i < count; ++i) ++stones[game->GetEngine().random.Below(4)];
  Pay("Element Pack", stones);
  game->uiManager->popupElement->SetupRewards(stones, 0, 0);
  game->uiManager->popupElement->ShowPopup(true);
}

// Expects four counts in the order red, green, blue, yellow. Balance and missions are told
// together, so that stones paid here also count towards missions.
void ExplorationManager::Pay(const std::string& source, const std::vector<int>& stones) const {
  game->activityManager->AddStone(source, stones[0], stones[1], stones[2], stones[3]);
  game->missionManager->OnCollectResearchStone(stones[0], stones[1], stones[2], stones[3]);
}
