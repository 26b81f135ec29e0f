/*
 * Checks boosters by what they change: income, rewards, texts on the screen and stacks in the
 * luggage. Timed boosters are followed from their use to their end, also over a restart and
 * between worlds, time warps pay at once, and permanent ones are bought with gems level by level.
 * Effects are measured against a value read before the booster was used, so the order of reading
 * and using matters. The fixture's pointers lead into the running game and have to be fetched
 * again after run.Start.
 */
#include "core/GrownPort.h"
#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/worlds/WorldSwitch.h"
#include "departures/attractions/FlyingItemManager.h"
#include "departures/rockets/RocketItem.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "engine/screen/Text.h"
#include "progression/InventoryManager.h"
#include "progression/modifiers/BoosterItem.h"
#include "progression/modifiers/BoosterManager.h"
#include "progression/modifiers/PermanentBoosterManager.h"
#include "progression/offers/VIPManager.h"
#include "progression/offers/VIPProgress.h"
#include "progression/research/ExplorationManager.h"
#include "tutorial/TutorialManager.h"

namespace {
struct Boosters : GrownPort {
  BoosterManager* boosters = nullptr;

  void SetUp() override {
    GrownPort::SetUp();
    boosters = game->boosterManager.get();
  }
  double Income() const { return game->earningManager->GetEarningPerSecond(); }
  // Looks for a bought booster first and then for a free one, and gives 0 if neither runs. Timers
  // count in ms, and the added 500 rounds to the nearest second: 234'600 becomes 235.
  int64_t Left(BoosterType type) const {  // s
    const auto bought = boosters->GetActiveBooster(type);
    const auto running = bought ? bought : boosters->GetActiveFreeBooster(type);
    return running ? (running->timer->remaining + 500) / 1000 : 0;
  }
};
constexpr auto kFare = BoosterType::IncreaseAllTicketPrice;  // for 300 s
}  // namespace

TEST_F(Boosters, DoubleTheFareForTheirTimeToWhichGiftsAdd) {
  const double plain = Income();
  boosters->UseBooster(boosters->GetBooster(kFare));
  EXPECT_NEAR(Income() / plain, 2, 1e-4);
  // The gift lengthens the booster that already runs, 300 s + 100 s = 400 s, and does not double
  // the fare again.
  boosters->UseFreeBooster(boosters->GetBooster(kFare), 100'000);
  EXPECT_EQ(Left(kFare), 400);
  EXPECT_TRUE(IsVisible("boosterIconTemplate"));
  // The two stretches lie on both sides of the end at 400 s: after 399 s the fare is still
  // doubled, after 401 s it is plain.
  run.Play(399);
  EXPECT_NEAR(Income() / plain, 2, 1e-4);
  run.Play(2);
  EXPECT_NEAR(Income() / plain, 1, 1e-4);
  EXPECT_FALSE(boosters->IsBoosterActive(kFare));
  EXPECT_FALSE(IsVisible("boosterIconTemplate"));
  boosters->UseBooster(boosters->GetBooster(kFare));  // the icon is on its way out
  run.Play(1);
  // The icon's way out, begun for the old booster, must not hide it for the new one.
  EXPECT_TRUE(IsVisible("boosterIconTemplate"));
}

TEST_F(Boosters, ChangeTheIncomeInTheOpenCoffeeShop) {
  const auto shown = [this] {
    return dynamic_cast<Text&>(*Names::FindVisible(run.app->engine.Root(), "currentEarningAdsText")).PlainText();
  };
  // One round without coffee and one with it. The window stays open while the booster starts and
  // ends, so its text has to follow both changes.
  for (int cups : {0, 1}) {
    if (cups) game->earningMultiplierManager->AddMultiplierDuration();
    game->uiManager->ShowPopupEarningMultiplier();
    run.Play(0.5f);
    const std::string plain = shown();
    boosters->UseBooster(boosters->GetBooster(kFare));
    run.Play(0.1f);
    EXPECT_NE(shown(), plain) << cups;
    // One second more than the booster lasts.
    run.Play(301);
    EXPECT_EQ(shown(), plain) << cups;
  }
}

TEST_F(Boosters, TheLastCoffeeEmptiesTheBarOfItsOpenWindow) {
  EarningMultiplierManager& coffee = *game->earningMultiplierManager;
  coffee.AddMultiplierDuration();
  game->uiManager->ShowPopupEarningMultiplier();
  run.Play(1);
  const auto& bar =
      dynamic_cast<Bar&>(*Names::FindVisible(run.app->engine.Root(), "popupCoffeeShop/coffeeProgressBar"));
  EXPECT_GT(bar.Value(), 0);
  EXPECT_TRUE(IsVisible("gemReplacesNote"));
  // Takes off exactly what is left, so the coffee runs out during the next second while its window
  // is open.
  coffee.multiplierTimer->CalibrateTime(-coffee.multiplierTimer->remaining, *game->timeManager);
  run.Play(1);
  EXPECT_EQ(bar.Value(), 0);
  EXPECT_FALSE(IsVisible("gemReplacesNote"));
}

TEST_F(Boosters, GoOnOverARestartAndAJourney) {
  boosters->UseBooster(boosters->GetBooster(kFare));
  run.Leave(60);
  run.Start();
  // Puts the new run's clock 65 s on, which leaves 300 - 65 = 235 s of the booster. The tolerance
  // of 8 s covers the time that starting takes.
  run.app->engine.clock.Skip(65'000);
  ASSERT_TRUE(run.IsReady());
  // The restart has replaced the game, so the pointers from SetUp must not be used any more.
  game = run.main->gameManager;
  player = game->userData->gameplayData.get();
  boosters = game->boosterManager.get();
  EXPECT_TRUE(IsVisible("boosterIconTemplate"));
  EXPECT_NEAR(double(Left(kFare)), 235, 8);
  boosters->UseFreeBooster(boosters->GetBooster(kFare), 100'000);
  EXPECT_NEAR(double(Left(kFare)), 335, 8);

  // World 1 counts as built and already visited, so the journey needs neither a purchase nor a
  // first opening.
  PlayerWorldData& mars = *player->GetWorldData(1);
  mars.unlocked = mars.buildFinish = true;
  mars.firstTimeOpen = false;
  game->worldSwitch->SwitchWorld(1);
  EXPECT_TRUE(Arrives());
  // A booster belongs to the world in which it was used. It is not active here, but must be found
  // running again at home.
  EXPECT_FALSE(boosters->IsBoosterActive(kFare));
  EXPECT_FALSE(IsVisible("boosterIconTemplate"));
  game->worldSwitch->SwitchWorld(0);
  EXPECT_TRUE(Arrives());
  EXPECT_TRUE(boosters->IsBoosterActive(kFare));
  EXPECT_TRUE(IsVisible("boosterIconTemplate"));
}

TEST_F(Boosters, EndOnlyInTheirOwnWorld) {
  PlayerWorldData& mars = *player->GetWorldData(1);
  mars.unlocked = mars.buildFinish = true;
  mars.firstTimeOpen = false;
  const auto travel = [this](int world) {
    game->worldSwitch->SwitchWorld(world);
    run.Leave(1);  // somebody calls on the way
    // Being away for a second must neither break off the journey nor finish it.
    EXPECT_TRUE(game->isChangingWorld);
    EXPECT_TRUE(Arrives());
  };
  travel(1);
  boosters->UseBooster(boosters->GetBooster(kFare));
  travel(0);
  boosters->UseFreeBooster(boosters->GetBooster(kFare), 60'000);
  travel(1);
  // The same type runs in both worlds, 300 s here and 60 s at home. After 70 s the one at home is
  // over, and its end must not stop the one here.
  run.Play(70);
  EXPECT_TRUE(boosters->IsBoosterActive(kFare));
}

TEST_F(Boosters, TimeWarpsPayTheirMinutesToTheCent) {
  // Set to 2 to show that a time warp pays with the earning multiplier, which is the last factor
  // of the sum below.
  game->earningMultiplierManager->currentMultiplier = 2;
  const double perSecond = player->currentWorldData->moneyPerSec;
  for (bool isGift : {false, true}) {
    player->currentMoney = 0;
    const auto warp = boosters->GetBooster(BoosterType::TimeWarp);
    isGift ? boosters->UseFreeBooster(warp, 15) : boosters->UseBooster(warp, 15);
    // Compared exactly, which works because the money starts at 0 and no frame passes that could
    // add income.
    EXPECT_EQ(player->currentMoney, perSecond * 60 * 15 * 2);
  }
  EXPECT_FALSE(boosters->IsBoosterActive(BoosterType::TimeWarp));
}

TEST_F(Boosters, LieInTheLuggageInStacksThatAreUsedOnce) {
  InventoryManager& luggage = *game->inventoryManager;
  const auto& warps = boosters->GetBoosterList();
  luggage.AddItem(*boosters->GetBooster(kFare), 3);
  luggage.AddItem(*warps[5], 1);  // 30 minutes
  luggage.AddItem(*warps[6], 1);  // 120
  luggage.AddItem(*warps[5], 1);
  // Four calls make three stacks, because the second short warp joins the first: 3 + 2 + 1 = 6
  // items.
  ASSERT_EQ(player->inventory.size(), 3u);
  EXPECT_EQ(player->inventory[1].count, 2);
  EXPECT_EQ(player->lifeTimeItemCount, 6);

  // Copies, because using up a stack changes the inventory, and a reference into it could then
  // point to another item or to none.
  const InventoryItem fare = player->inventory[0], longWarp = player->inventory[2];
  EXPECT_TRUE(luggage.UseItem(fare));
  EXPECT_FALSE(luggage.UseItem(fare));  // one runs
  // The refused use must not cost an item: 3 - 1 = 2.
  EXPECT_EQ(luggage.GetItemCount(fare), 2);
  EXPECT_TRUE(luggage.UseItem(longWarp));
  const double money = player->currentMoney;
  EXPECT_FALSE(luggage.UseItem(longWarp));  // a second tap on the last one
  EXPECT_EQ(player->currentMoney, money);
  // Two fares and two short warps are left.
  EXPECT_EQ(luggage.GetItemCount(), 4);
}

TEST_F(Boosters, AreUsedAsAskedThoughTheirStackHasMoved) {
  const auto& warps = boosters->GetBoosterList();
  for (auto& booster : {boosters->GetBooster(kFare), warps[5], warps[6]}) game->inventoryManager->AddItem(*booster, 1);
  const float longWarp = player->inventory.back().power;
  game->uiManager->ShowInventoryPopup();
  run.Play(0.5f);
  RocketStationItem& rockets = *game->rocketStationManager->rocketStation;
  for (auto& rocket : rockets.rocketItems) rocket->isAuto = false;
  rockets.UpdateMoneyPerSecond();  // no income
  // Both buttons are pressed in the same frame. The first stack is used up, so the short warp
  // moves from index 1 to 0 while its question is open. Whoever kept the index would then use the
  // long warp, which must be the one that stays.
  for (const char* use : {"inventorySelectorPrefab/useButton", "inventorySelectorPrefab#1/useButton"})
    dynamic_cast<Button&>(*Names::FindVisible(run.app->engine.Root(), use)).onClick();
  run.Play(1);  // the question is open, and the gap of the first stack closes
  run.Click("popupConfirm/buttonConfirm");
  ASSERT_EQ(player->inventory.size(), 1u);
  EXPECT_EQ(player->inventory[0].power, longWarp);
}

TEST_F(Boosters, ThatStayAreBoughtLevelByLevel) {
  PermanentBoosterManager& upgrades = *game->permanentBoosterManager;
  constexpr auto kAway = PermanentBoosterType::OfflineEarningUpgrade;
  int bought = 0;
  // Sets the gems to a known amount before each attempt. The callback counts the purchases that
  // went through.
  const auto buy = [&](int gems) {
    player->currentGems = gems;
    upgrades.PurchasePermanentBooster(kAway, [&bought] { ++bought; });
  };
  // The first level costs 50, so 49 gems are too few and 1000 leave 950.
  buy(49);
  EXPECT_EQ(bought, 0);
  buy(1000);
  EXPECT_EQ(bought, 1);
  EXPECT_EQ(player->currentGems, 950);
  EXPECT_FLOAT_EQ(game->earningManager->GetPermanentOfflineEarningMultiplier(), 1.1f);
  // The second level costs 100 and would leave 20, so nothing is bought until the question is
  // confirmed.
  buy(120);  // nearly all: the player is asked
  EXPECT_EQ(bought, 1);
  run.Play(0.5f);
  run.Click("popupConfirm/buttonConfirm");
  EXPECT_EQ(bought, 2);
  EXPECT_EQ(player->currentGems, 20);
  EXPECT_FLOAT_EQ(game->earningManager->GetPermanentOfflineEarningMultiplier(), 1.2f);

  // This save knows a single upgrade. Reset has to add the others, five in all, and keep level 2
  // of this one. The multiplier for the time away is back at 1, because its levels were not in the
  // save.
  player->permanentBoosterSaveData = {{PermanentBoosterType::VipReward, 2}};  // an old save
  upgrades.Reset();
  EXPECT_EQ(player->permanentBoosterSaveData.size(), 5u);
  EXPECT_EQ(upgrades.GetPower(PermanentBoosterType::VipReward), 20);
  EXPECT_FLOAT_EQ(game->earningManager->GetPermanentOfflineEarningMultiplier(), 1);
}

TEST_F(Boosters, ThatStayEachImproveWhatTheyName) {
  Exploration trip;
  trip.duration = 1'200'000;
  trip.rewardMax = 20;
  const ExplorationManager& expeditions = *game->explorationManager;
  // Read before the upgrades are bought, as the base for the extra 25 percent below.
  const double truck = game->flyingItemManager->GetMoneyPrize();
  player->currentGems = 5000;
  // Buys one level of every type up to COUNT. A new type is bought here too and changes the sum of
  // 5 * 50 gems.
  for (int type = 0; type < int(PermanentBoosterType::COUNT); ++type)
    game->permanentBoosterManager->PurchasePermanentBooster(PermanentBoosterType(type), {});
  EXPECT_EQ(player->currentGems, 5000 - 5 * 50);

  // The duration falls by 5 percent, 1'200'000 to 1'140'000 ms, and the highest reward rises by 20
  // percent, from 20 to 24.
  EXPECT_EQ(expeditions.GetDuration(trip), 1'140'000);
  EXPECT_EQ(expeditions.GetExplorationReward(trip).highest, 24);
  EXPECT_FLOAT_EQ(game->earningManager->GetPermanentOfflineEarningMultiplier(), 1.1f);

  player->currentMoney = 0;
  player->currentWorldData->flyingItemProgress->lastHasItem = 1;
  ASSERT_TRUE(game->flyingItemManager->Claim(0));
  EXPECT_DOUBLE_EQ(player->currentMoney, truck * 1.25);

  // The two claims below go through this cycle in order. The upgrade adds 10 percent, so 20 gems
  // become 22.
  player->currentWorldData->vipProgress->vipCycle = {{VIPItem::RewardType::Gems, 20},
                                                     {VIPItem::RewardType::Elements, 3}};
  game->tutorialManager->running = true;  // then it costs no video
  game->vipManager->ClaimReward({});
  EXPECT_EQ(player->currentGems, 5000 - 5 * 50 + 22);
  game->vipManager->ClaimReward({});
  EXPECT_EQ(player->redStone, 4);
}

TEST_F(Boosters, OfTheCandyMachineHaveNamesInTheLuggage) {
  EXPECT_EQ(boosters->GetBooster(BoosterType::MultiplyCandyGeneratorSpeed)->copyName(), "Sugar Rush");
  EXPECT_EQ(boosters->GetBooster(BoosterType::MultiplyCandyGeneratorCapacity)->copyName(), "Giant Jar");
}
