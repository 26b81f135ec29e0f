/*
 * Manages the player's money, gems and stones: it tells whether a price can be paid, adds or takes
 * amounts, and informs the screens through the onUpdate callbacks. The amounts live in the
 * player's saved data; MoneyOf and StonesOf pick the right field, so the same calls work with the
 * event world's separate money. The class itself holds unseen, money that is already owned but not
 * yet shown. Purchases check first and take afterwards, so a refused one leaves the amounts as
 * they were.
 */
#include "core/economy/ActivityManager.h"

#include <algorithm>
#include <cmath>

#include "core/data/ElementPackConfig.h"
#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/EarningManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "progression/modifiers/BuffManager.h"
#include "progression/offers/GemOfferManager.h"
#include "progression/research/ExplorationManager.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"

void ActivityManager::Init() {
  isFreeMoney = false;
  game->buffManager->onBuffRefresh.Add({this, &ActivityManager::RefreshOffers});
}

void ActivityManager::OnGameReady() {
  // Nothing has changed yet; this gives the listeners their first values.
  ShowMoney();
  onUpdateMoney();
  onUpdateGem(game->userData->gameplayData->currentGems);
}

// On a journey the stations still are those of the port that is being left. The arrival makes up for it.
void ActivityManager::RefreshOffers() {
  if (!game->isChangingWorld) onUpdateMoney();
}

// Returns a reference, so that callers can change the amount in place. In the event world its
// eventData must exist.
static double& MoneyOf(GameManager& game) {
  PlayerData& player = *game.userData->gameplayData;
  return game.IS_IN_EVENT_WORLD ? player.GetWorldData(int(World::Event))->eventData->currentMoney : player.currentMoney;
}

static int& StonesOf(GameManager& game, ExplorationElement element) {
  PlayerData& player = *game.userData->gameplayData;
  switch (element) {
    case ExplorationElement::Red:
      return player.redStone;
    case ExplorationElement::Green:
      return player.greenStone;
    case ExplorationElement::Blue:
      return player.blueStone;
    default:
      return player.yellowStone;
  }
}

double ActivityManager::Money() const { return MoneyOf(*game); }
int ActivityManager::Stones(ExplorationElement element) const { return StonesOf(*game, element); }

bool ActivityManager::IsMoneySufficient(double price) const { return price <= Money(); }
bool ActivityManager::IsGemsSufficient(int price) const { return game->userData->gameplayData->currentGems >= price; }
bool ActivityManager::UseConfirmation(int price) const {
  // With a threshold of 2, a price of 30 and 50 gems, 60 > 50 asks for confirmation; with 60 gems
  // or more it does not.
  return game->main->gameConfig->generalConfig.boosterConfirmThreshold * float(price) >
         float(game->userData->gameplayData->currentGems);
}
bool ActivityManager::CanAfford(const Cost& cost) const { return GetRequiredCost(cost) == Cost(); }

Cost ActivityManager::GetRequiredCost(const Cost& cost) const {
  Cost missing;
  // Owning 100, a price of 120 lacks 20, and a price of 80 lacks 0 rather than -20. CanAfford
  // relies on these exact zeros when it compares with an empty Cost.
  missing.moneyCost = std::max(cost.moneyCost - Money(), 0.);
  for (auto stone : ElementCounts::kAll)
    missing.elementCost[stone] = std::max(cost.elementCost[stone] - Stones(stone), 0);
  return missing;
}

std::string ActivityManager::GetElementPriceText(int redStonePrice, int greenStonePrice, int blueStonePrice,
                                                 int yellowStonePrice, bool ignoreSufficientFormat,
                                                 const std::string& sufficientColorCode) const {
  // The order in which they are shown: blue stands before green, unlike in the parameters.
  const std::pair<ExplorationElement, int> prices[] = {{ExplorationElement::Red, redStonePrice},
                                                       {ExplorationElement::Blue, blueStonePrice},
                                                       {ExplorationElement::Green, greenStonePrice},
                                                       {ExplorationElement::Yellow, yellowStonePrice}};
  const bool offer = game->gemOfferManager->IsCrystalOfferFeatureUnlocked();
  std::string text;
  for (auto [stone, price] : prices) {
    // Stones that cost nothing are left out, so a price without stones gives an empty text.
    if (price <= 0) continue;
    const Shown number = price;
    text += TextUtil::ElementFormatter(
        stone, ignoreSufficientFormat
                   ? number
                   : TextUtil::CurrencyColorFormatter(number, Stones(stone) >= price, offer, sufficientColorCode));
  }
  return text;
}

void ActivityManager::AddMoney(double val, bool useVisualUpdate) {
  // A NaN would stay in the balance for good, and no price could be paid, as comparisons with it
  // are false.
  if (std::isnan(val)) return;
  MoneyOf(*game) = Util::Cap(Money() + val);
  // Event money neither counts towards the lifetime earnings nor unlocks features.
  if (!game->IS_IN_EVENT_WORLD) {
    double& lifetime = game->userData->gameplayData->lifetimeEarning;
    lifetime = Util::Cap(lifetime + val);
    game->featureManager->CheckUnlock();
  }
  // Money added without a visual update can be spent at once, but the display holds it back until
  // ResetHUDMoney.
  if (useVisualUpdate)
    ShowMoney();
  else
    unseen += val;
  RefreshOffers();
  game->soundManager->playSFX(SoundManager::SFX::GetMoney);
}

bool ActivityManager::Buy(double price) {
  // With isFreeMoney a price that is too high counts as paid and nothing is taken. A price that
  // can be paid is still charged.
  if (!IsMoneySufficient(price)) return isFreeMoney;
  MoneyOf(*game) -= price;
  ShowMoney();
  RefreshOffers();
  return true;
}

void ActivityManager::SetMoney(double val) {
  game->userData->gameplayData->currentMoney = val;
  onUpdateVisualMoney(Util::Round(val, 2));
}

void ActivityManager::ResetHUDMoney() {
  unseen = 0;
  ShowMoney();
}

// Owning 500 with 200 unseen shows 300. If 400 are then spent, the 100 left are fewer than the 200
// unseen, so unseen is dropped and 100 is shown instead of -100.
void ActivityManager::ShowMoney() {
  // The player may spend it before the welcome has its turn.
  if (unseen > Money() || game->earningManager->IsWelcomeWaiting()) unseen = 0;
  onUpdateVisualMoney(Util::Round(Money() - unseen, 2));
}

void ActivityManager::AddGems(int value, const std::string& source, bool updateUI) {
  PlayerData& player = *game->userData->gameplayData;
  // Added as doubles, because the sum of two ints could overflow before Truncate receives it.
  player.currentGems = Util::Truncate<int>(double(player.currentGems) + value);
  // Without updateUI the gems are owned and tracked, but the listeners hear of them at the next
  // update.
  if (updateUI) {
    onUpdateGem(player.currentGems);
    game->soundManager->playSFX(SoundManager::SFX::GetCrystal);
  }
  Tracking().TrackGetGems(value, source);
}

bool ActivityManager::BuyWithGems(int price, const std::string& source) {
  PlayerData& player = *game->userData->gameplayData;
  // isFreeMoney does not help here: gems have to be there. A refusal is not tracked.
  if (player.currentGems < price) return false;
  player.currentGems -= price;
  player.totalSpendGems = Util::Truncate<int>(double(player.totalSpendGems) + price);
  onUpdateGem(player.currentGems);
  // A price of 0 succeeds, but is no spending to report.
  if (price > 0) Tracking().TrackSpendGems(price, source);
  return true;
}

void ActivityManager::SetGems(int val) {
  game->userData->gameplayData->currentGems = val;
  onUpdateGem(val);
}

void ActivityManager::AddDebugGems(int value) {
  // Goes through SetGems and not AddGems, so these gems are not tracked as earned.
  SetGems(game->userData->gameplayData->currentGems + value);
  game->soundManager->playSFX(SoundManager::SFX::GetCrystal);
}

void ActivityManager::ChangeStones(int sign, int red, int green, int blue, int yellow) {
  // Indexed by the enum's value, so this order must match that of ExplorationElement.
  const int amounts[] = {red, green, blue, yellow};
  // Negative amounts count as 0, so the sign alone decides the direction. The stock is not checked
  // here; whoever takes stones must do that first, as BuyWithOres does.
  for (auto stone : ElementCounts::kAll) StonesOf(*game, stone) += sign * std::max(amounts[int(stone)], 0);
  onUpdateStone();
}

void ActivityManager::AddStone(const std::string& source, int red, int green, int blue, int yellow) {
  ChangeStones(1, red, green, blue, yellow);
  Tracking().TrackGetOres(source, red, green, blue, yellow);
}

void ActivityManager::UseStone(const std::string& source, const std::string& sourceDetail, int red, int green, int blue,
                               int yellow) {
  ChangeStones(-1, red, green, blue, yellow);
  Tracking().TrackSpendOres(source, sourceDetail, red, green, blue, yellow);
}

TrackingHandler& ActivityManager::Tracking() const { return *game->main->gameSupport->trackingHandler; }

bool ActivityManager::BuyWithOres(const std::string& source, const std::string& sourceDetail, const Cost& cost) {
  // Money and stones are checked together before either is taken, so a purchase cannot stop
  // halfway. Buy below therefore finds enough money.
  if (!CanAfford(cost)) return isFreeMoney;
  if (cost.moneyCost > 0) Buy(cost.moneyCost);
  const ElementCounts& stones = cost.elementCost;
  if (cost.HasStones())
    UseStone(source, sourceDetail, stones[ExplorationElement::Red], stones[ExplorationElement::Green],
             stones[ExplorationElement::Blue], stones[ExplorationElement::Yellow]);
  return true;
}

void ActivityManager::OnBuyElementPack(const ElementPackConfig& elementPack, bool isFree) {
  // A free pack skips the payment entirely. Otherwise a failed payment ends here, before a reward
  // is given.
  if (!isFree && !BuyWithGems(elementPack.price, "Element Purchase " + elementPack.name)) return;
  game->explorationManager->PurchaseElementPack(elementPack.rewardCount);
  // Saved after payment and reward, so that the two are not saved apart.
  game->cloudSave->AutoSaveCloud();
  game->uiManager->ForceRefreshStore();
}
