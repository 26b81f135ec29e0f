/*
 * Turns what a purchase lacks into a gem price and later takes the rest from the wallet. Missing
 * money becomes seconds of income, stones become seconds by a configured rate, and build time
 * already is seconds, so one speed-up formula prices all three. The caller pays the gems itself,
 * then passes the same missing cost to SpendOfferCostCurrency.
 */
#include "progression/offers/GemOfferManager.h"

#include <algorithm>
#include <cmath>

#include "core/data/DBCalculator.h"
#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/util/Util.h"
#include "tutorial/TutorialManager.h"

bool GemOfferManager::IsCrystalOfferFeatureUnlocked() const {
  return game->tutorialManager->IsDone(TutorialEvent::FirstExploration);
}

double GemOfferManager::GetCoinWorthInSecond(double coin) const {
  // Must come first: without income, 0 / 0 would not be a number.
  if (coin <= 0) return 0;
  const double income = game->earningManager->GetEarningPerSecond() * game->earningMultiplierManager->currentMultiplier;
  // At least one second, or price() would drop a small sum: 3 coins at 10 a second are 0.3, raised
  // to 1.
  return std::max(coin / income, 1.);
}

int GemOfferManager::GetCrystalPriceToFinishProcess(const Cost& missing, int64_t buildTime) const {
  const TimedUpgradeConfig& config = game->main->gameConfig->timedUpgradeConfig;
  const auto price = [](double seconds, float multiply, float power) {
    return seconds < 1 ? 0 : DBCalculator::GetSpeedUpCrystalPrice(Util::Truncate<int>(seconds), multiply, power);
  };
  const double worth = GetCoinWorthInSecond(missing.moneyCost);
  if (!std::isfinite(worth)) return -1;  // nothing tells what the money is worth yet
  double stones = 0;
  for (auto stone : ElementCounts::kAll) stones += missing.elementCost[stone];

  const int forMoney = price(worth, config.multiplyFormulaValueGemOfferCoin, config.powerFormulaValueGemOfferCoin);
  const int forStones = price(stones * config.oreWorthInSecond, config.multiplyFormulaValueGemOfferOre,
                              config.powerFormulaValueGemOfferOre);
  const int forTime = price(double(buildTime), config.multiplyFormulaValue, config.powerFormulaValue);
  // Only money and stones count towards the limit; a long build time alone never withdraws the
  // offer.
  if (int64_t(forMoney) + forStones > config.gemOfferLimitToShow) return -1;

  // Say money costs 10, time 5 and no stones are missing: two parts, and a factor of 0.9 gives
  // 13.5, rounded up to 14.
  const int parts = (forMoney > 0) + (forStones > 0) + (forTime > 0);
  const float discount = parts == 3   ? config.multiplyGemValueAllComponent
                         : parts == 2 ? config.multiplyGemValueNotAllComponent
                                      : 1;
  return Util::Truncate<int>(std::ceil(discount * (double(forMoney) + forStones + forTime)));
}

void GemOfferManager::SpendOfferCostCurrency(const Cost& totalCost, const Cost& requiredCost, const std::string& source,
                                             const std::string& sourceDetail) {
  ActivityManager& wallet = *game->activityManager;
  const double owned = game->userData->gameplayData->GetCurrentMoney(game->IS_IN_EVENT_WORLD);
  // requiredCost is the missing part. The minimum keeps the purchase within what is owned now.
  const double money = std::min(owned, totalCost.moneyCost - requiredCost.moneyCost);
  if (money > 0) wallet.Buy(money);
  if (!totalCost.HasStones()) return;
  const auto stones = [&](ExplorationElement stone) {
    return totalCost.elementCost[stone] - requiredCost.elementCost[stone];
  };
  wallet.UseStone(source, sourceDetail, stones(ExplorationElement::Red), stones(ExplorationElement::Green),
                  stones(ExplorationElement::Blue), stones(ExplorationElement::Yellow));
}
