/*
 * Plans the visits of the VIP, fills the queue of gifts and pays them out. A timer leads to
 * ShowVIP, the car's arrival marks the visit as available, and the player's claim or refusal
 * removes the first gift, sends the car away and plans the next visit. All of this works on the
 * progress of the current world, while the session count is shared by the worlds. Reset and
 * ResetClaimCount only raise a flag, and DoUpdate then brings back the waiting car or continues
 * the countdown.
 */
#include "progression/offers/VIPManager.h"

#include <algorithm>
#include <cmath>

#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/Util.h"
#include "engine/base/Enum.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "popups/managers/PopupVIP.h"
#include "progression/event/CandyGeneratorManager.h"
#include "progression/modifiers/BuffManager.h"
#include "progression/offers/VIPCar.h"
#include "progression/offers/VIPProgress.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/TrackingHandler.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

using Gift = VIPItem::RewardType;

BIND(VIPManager, Component, vipCar)

const VIPConfig& VIPManager::Config() const {
  return ForWorld(game->main->gameConfig->vipConfigs, game->userData->gameplayData->currentWorld);
}

int VIPManager::Today() const { return int(game->timeManager->now / TimeUtil::dayMS); }

// ---- coming back

void VIPManager::Init() {
  vipCar->Init(*game);
  Reset();
}

// Drops stored gifts whose values this build does not have; elementType, for one, is later used as
// an index.
static bool IsUnknown(const VIPItem& gift) {
  return Enum::Name(gift.rewardType).empty() || gift.elementType < ExplorationElement::Red ||
         gift.elementType > ExplorationElement::Yellow || gift.candyType < CandyType::Red ||
         gift.candyType >= CandyType::Count;
}

// StopTimer has to run before this, while progress still points to the world being left;
// afterwards it would stop the timer of the new one.
void VIPManager::Reset() {
  progress = game->userData->gameplayData->currentWorldData->vipProgress;
  std::erase_if(progress->vipCycle, IsUnknown);
  active = false;
  ResetClaimCount(false);
}

void VIPManager::ResetClaimCount(bool forceNewSession) {
  if (forceNewSession) sessionResetList.fill(false);
  // Worlds beyond the list share its last slot: world 5 uses slot 2.
  const int world = std::min(game->userData->gameplayData->currentWorld, int(sessionResetList.size()) - 1);
  // Only the first entry into a world in a session clears the count. After two gifts in world 0,
  // entering world 1 sets it to 0, and going back to world 0 leaves it alone.
  if (!std::exchange(sessionResetList[world], true)) vipClaimedSession = 0;
  if (progress->lastClaimedDay != Today()) progress->vipClaimedToday = 0;
  isCheckingVipVisual = true;
}

void VIPManager::DoUpdate() {
  // The order matters: during a change of world the flag is not touched, so the check still
  // happens afterwards.
  if (game->isChangingWorld || !std::exchange(isCheckingVipVisual, false)) return;
  if (progress->isAvailable)
    ShowVIP();
  else if (game->featureManager->IsFeatureUnlocked(Feature::VIP))
    SetupTimer();
}

// ---- the next visit

bool VIPManager::IsAllowed() const {
  return vipClaimedSession < Config().maxPerSession && progress->vipClaimedToday < Config().maxPerDay;
}

void VIPManager::SetupTimer() {
  // While a car waits no further visit is planned, so isAvailable must be cleared before calling
  // this.
  if (!progress->isAvailable && IsAllowed()) StartTimer();
}

// Only time in this world counts.
void VIPManager::StartTimer() {
  active = game->earningManager->GetEarningPerSecond() > 0;
  if (!active) return;
  // A countdown with time left goes on from there; otherwise a new one begins, 180 s becoming
  // 180,000 ms.
  const int64_t left = progress->timer->remaining;
  game->scheduleManager->StartTimer(progress->timer,
                                    left > 0 ? left : Config().afterDismissTrigger * TimeUtil::secondMS,
                                    {this, &VIPManager::ShowVIP});
}

void VIPManager::StopTimer() {
  game->scheduleManager->UnregisterTimer(progress->timer);
  vipCar->Reset();  // one that is still on its way must not arrive in another world
}

void VIPManager::SetNextVIPTimer() {
  // The exchange stores today and returns the day before it. If that was another day, a count of 4
  // falls to 0 and the next line makes it 1.
  if (std::exchange(progress->lastClaimedDay, Today()) != Today()) progress->vipClaimedToday = 0;
  ++progress->vipClaimedToday;
  ++vipClaimedSession;
  SetupTimer();
}

void VIPManager::ShowVIP() {
  if (vipCar->isAvailable) return;
  if (progress->vipCycle.empty()) GenerateCycle();
  // Still empty when the configuration yields no gift at all. HideVIP clears isAvailable, so
  // SetupTimer can plan another try.
  if (progress->vipCycle.empty()) {
    HideVIP();
    return SetupTimer();
  }
  vipCar->Show({this, &VIPManager::OnArrival});
  game->main->gameSupport->trackingHandler->TrackGetVip();
}

void VIPManager::OnArrival() {
  game->uiManager->hud->ShowButtonVIP();
  // Set only on arrival, so a car still driving up is not recorded as waiting.
  progress->isAvailable = true;
}

void VIPManager::HideVIP() {
  vipCar->Hide();
  game->uiManager->hud->HideButtonVIP();
  progress->isAvailable = false;
}

// ---- the gifts

void VIPManager::GenerateCycle() {
  const VIPConfig& config = Config();
  const bool hasElements = game->IS_IN_EVENT_WORLD || game->featureManager->IsFeatureUnlocked(Feature::Research);
  // Each type goes in once per slot: 3 cash, 1 gems and 2 elements make six gifts, then shuffled.
  // A negative slot number counts as none, as it would otherwise turn into a huge count.
  std::vector<Gift> types;
  // Cash is measured in minutes of income and would be worth nothing without any.
  if (game->userData->gameplayData->currentWorldData->moneyPerSec > 0)
    types.insert(types.end(), std::max(config.rewardCashSlot, 0), Gift::Cash);
  types.insert(types.end(), std::max(config.rewardGemsSlot, 0), Gift::Gems);
  if (hasElements) types.insert(types.end(), std::max(config.rewardElementsSlot, 0), Gift::Elements);
  Util::Shuffle(types, GetEngine().random);
  progress->vipCycle.clear();
  for (Gift type : types) progress->vipCycle.push_back(GetNextReward(type));
}

// Each value comes once, in any order, before they begin anew.
template <class T>
static float Draw(std::vector<T>& left, const std::vector<T>& all, Random& random) {
  // What is left lives in the progress, so a round continues across cycles. From 5, 10 and 20,
  // shuffled to 10, 20, 5, three calls use up the list and the fourth shuffles anew.
  if (left.empty()) {
    left = all;
    Util::Shuffle(left, random);
  }
  // Only when the configuration lists no values; front() must not be called then.
  if (left.empty()) return 0;
  const T value = left.front();
  left.erase(left.begin());
  return float(value);
}

VIPItem VIPManager::GetNextReward(Gift type) {
  const VIPConfig& config = Config();
  Random& random = GetEngine().random;
  if (type == Gift::Cash)
    return {.rewardType = type, .rewardValue = Draw(progress->rewardCashCycle, config.cashValueCycle, random)};
  if (type == Gift::Gems)
    return {.rewardType = type, .rewardValue = Draw(progress->rewardGemsCycle, config.gemsValueCycle, random)};
  const float count = Draw(progress->rewardElementsCycle, config.elementsValueCycle, random);
  // In the event world an elements slot becomes candy, with its amount from the same list.
  if (game->IS_IN_EVENT_WORLD)
    return {
        .rewardType = Gift::Candy, .rewardValue = count, .candyType = CandyType(random.Below(int(CandyType::Count)))};
  return {.rewardType = type, .rewardValue = count, .elementType = ExplorationElement(random.Below(4))};
}

// The pointer leads into the queue and is no longer valid once the gift is removed.
const VIPItem* VIPManager::GetCurrentReward() const {
  return progress->vipCycle.empty() ? nullptr : &progress->vipCycle.front();
}

double VIPManager::GetCash(float minutes) const {
  // At 5 a second, 10 minutes and a multiplier of 2 give 5 * 60 * 10 * 2 = 6000.
  return game->earningManager->GetEarningPerSecond() * 60 * minutes * game->earningMultiplierManager->currentMultiplier;
}

// ---- the player's answer

void VIPManager::ClaimReward(Callback<> onRewardedCallback) {
  const VIPItem* gift = GetCurrentReward();
  if (!gift) return;
  game->main->gameSupport->trackingHandler->TrackActionVip(vipSource, true, *gift);
  // Captures by value, because the video ends long after this method has returned.
  const auto pay = [this, onRewardedCallback] {
    GetVIPReward();
    onRewardedCallback();
  };
  // In a tutorial the gift is paid without a video.
  if (game->tutorialManager->running) return pay();
  game->main->gameSupport->adsHandler->ShowVideoForReward("VIP", [this, pay] {
    if (progress->isAvailable) pay();  // else she was sent away just before the video began
  });
}

void VIPManager::DeclineOffer() {
  const VIPItem* gift = GetCurrentReward();
  if (!gift) return;
  game->main->gameSupport->trackingHandler->TrackActionVip(vipSource, false, *gift);
  progress->vipCycle.erase(progress->vipCycle.begin());
  HideVIP();
  StartTimer();  // it was no gift: nothing is counted
}

// First the books, then the goods: a kill in between must not pay twice.
void VIPManager::GetVIPReward() {
  // A copy, since the next line destroys the original. The queue must not be empty here.
  const VIPItem gift = progress->vipCycle.front();
  progress->vipCycle.erase(progress->vipCycle.begin());
  HideVIP();
  // After HideVIP, or SetupTimer would still see a waiting car and plan nothing.
  SetNextVIPTimer();
  Give(gift);
}

void VIPManager::Give(const VIPItem& gift) {
  static constexpr char kSource[] = "VIP";
  float value = gift.rewardValue, bonus = 0;
  for (const Buff& buff : game->buffManager->GetPermanentBuffList(Buff::Target::All))
    if (buff.effect == Buff::Effect::IncreaseVipReward) {
      // A buff of power 25 turns 10 into 12.5, given as 13 pieces; the bonus of 25 is only for the
      // toast.
      value *= 1 + buff.power / 100;
      bonus += buff.power;
    }
  bonus = std::floor(bonus + 0.5f);
  const int count = Util::RoundUp(value);
  UIManager& ui = *game->uiManager;
  const vec2 from = ui.popupVIP->GetParticlePosition();
  switch (gift.rewardType) {
    case Gift::Cash: {
      // Takes the unrounded value, since parts of a minute are worth money too.
      const double money = GetCash(value);
      game->activityManager->AddMoney(money, true);
      ui.ShowToastCash(money, from, bonus);
      return game->soundManager->playSFX(SoundManager::SFX::GetMoney);
    }
    case Gift::Gems:
      game->activityManager->AddGems(count, kSource);
      ui.ShowToastCrystal(count, from, bonus);
      return game->soundManager->playSFX(SoundManager::SFX::GetCrystal);
    case Gift::Elements: {
      ElementCounts stones;
      // AddStone wants all four colours, so the count goes into one slot and the others add
      // nothing.
      stones[gift.elementType] = count;
      using enum ExplorationElement;
      game->activityManager->AddStone(kSource, stones[Red], stones[Green], stones[Blue], stones[Yellow]);
      ui.ShowToastElement(gift.elementType, count, from, bonus);
      return game->soundManager->playSFX(SoundManager::SFX::PushExplorationReward);
    }
    case Gift::Candy:
      game->candyGeneratorManager->AddCandy(gift.candyType, count);
      return ui.ShowToastCandy(gift.candyType, count, from, bonus);
  }
}

// ---- for those who try the game out

void VIPManager::ResetCycle() { progress->vipCycle.clear(); }

void VIPManager::ForceResetClaimCount() {
  vipClaimedSession = progress->vipClaimedToday = 0;
  // Plans a visit that the limits had held back; with a car waiting it does nothing.
  SetupTimer();
}

void VIPManager::SkipVIPTime() { progress->timer->ReduceDuration(progress->timer->remaining, *game->timeManager); }

int VIPManager::GetVIPClaimedToday() const { return progress->vipClaimedToday; }
int VIPManager::GetLastClaimedDay() const { return progress->lastClaimedDay; }
std::string VIPManager::GetNextVIPTime() const { return progress->timer->GetShortDigitalString(true, 2); }

std::string VIPManager::GetVIPCycleRewardTypeInString() const {
  std::string types;
  // Each name is followed by a comma, the last one too: "Cash,Gems,".
  for (const VIPItem& gift : progress->vipCycle) types += std::string(Enum::Name(gift.rewardType)) + ",";
  return types;
}
