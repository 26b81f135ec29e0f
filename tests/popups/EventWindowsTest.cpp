/*
 * Opens the windows of the event world in a grown port and uses them as a player would: daily
 * missions, milestones, research and the candy machine. Each test first sets the event's saved
 * data directly, then shows a window, clicks or presses back, and compares gems, candies and
 * visibility. The set-up travels to the event world first, and a test that changes data behind an
 * open window has to let frames pass or call a manager before the window shows it.
 */
#include "core/GrownPort.h"
#include "core/time/TimeManager.h"
#include "core/worlds/WorldSwitch.h"
#include "engine/screen/Text.h"
#include "popups/missions/PopupCandyMachine.h"
#include "popups/missions/PopupEventMilestone.h"
#include "popups/missions/PopupMissionEvent.h"
#include "progression/InventoryItem.h"
#include "progression/InventoryManager.h"
#include "progression/event/CandyGeneratorManager.h"
#include "progression/event/EventDailyMissionManager.h"
#include "progression/event/EventMilestoneManager.h"
#include "progression/event/EventWorldManager.h"
#include "progression/missions/MissionManager.h"

namespace {
// The event world, some time after the introduction.
struct EventWindows : GrownPort {
  // Owned by the player's world data. This is only a way to reach it.
  EventWorldData* event = nullptr;

  void SetUp() override {
    GrownPort::SetUp();
    PlayerWorldData& slot = *player->GetWorldData(int(World::Event));
    event = slot.eventData.get();
    // Set before the switch, so that the arrival is not taken up by the introduction.
    slot.unlocked = event->hasShownIntro = true;
    game->worldSwitch->SwitchToEventWorld();
    ASSERT_TRUE(Arrives());
    run.Play(0.5f);
  }
};
}  // namespace

TEST_F(EventWindows, MissionsOfTodayStayUntilEachIsClaimed) {
  const EventDailyMissionManager& manager = *game->eventDailyMissionManager;
  // Starts from what the player has and adds each reward, so the sum at the end also reveals a
  // prize that was paid twice or not at all.
  int gems = player->currentGems;
  for (auto& mission : manager.GetEventDailyMissionItems()) {
    mission.completed = true;
    gems += manager.GetRewardValue(mission.type);
  }
  for (auto& goal : event->missionProgress->missionSaveData) goal->claimed = true;  // the list has long been finished
  // The data was changed behind the manager's back. Both calls are needed before the click, so
  // that the missions and the button on the screen catch up.
  game->missionManager->Reset();
  game->uiManager->RefreshFeature();
  run.Click("hud/buttonMission/notifButton");
  for (const char* claim :
       {"dailyMissionItems[0]/buttonClaim", "dailyMissionItems[1]/buttonClaim", "dailyMissionItems[2]/buttonClaim"}) {
    // Looked at before each claim, so the list may not be called finished while one prize is still
    // open.
    EXPECT_FALSE(IsVisible("finishedDailyMission"));
    run.Click(claim);
  }
  EXPECT_TRUE(IsVisible("finishedDailyMission"));
  EXPECT_FALSE(IsVisible("groupDailyMission"));
  EXPECT_EQ(player->currentGems, gems);
}

TEST_F(EventWindows, TheEndLetsThePlayerGoWithAllPrizes) {
  // Enough passengers for the two prizes that are claimed below.
  event->totalTransportedPassenger = 5000;
  game->eventMilestoneManager->CheckMilestone();
  game->eventWorldManager->FinishEvent();
  run.Play(1);
  PopupEventMilestone& window = *game->uiManager->popupEventMilestone;
  for (const char* claim : {"buttonClaimRewards[0]", "buttonClaimRewards[1]"}) {
    // While a prize is left, back must not close the window, for the end of the event would take
    // the prize away.
    window.OnBackButton();
    EXPECT_TRUE(window.isShowing);
    run.Click(claim);
  }
  // With both prizes claimed, the same key now closes the window and begins the journey out of the
  // event world.
  window.OnBackButton();
  EXPECT_TRUE(Arrives());
  EXPECT_FALSE(game->IS_IN_EVENT_WORLD);
  EXPECT_EQ(player->eventWorldProgress->finishedEvent.size(), 1);
}

TEST_F(EventWindows, TheBackKeyLeavesTheTipsNotThePrizesBehindThem) {
  PopupEventMilestone& window = *game->uiManager->popupEventMilestone;
  window.ShowPopup();
  run.Play(0.5f);
  run.Click("buttonShowMilestoneDetail");
  EXPECT_TRUE(IsVisible("objMilestoneDetail"));
  // Back closes one layer at a time: first the details, and with the next press the window.
  window.OnBackButton();
  EXPECT_FALSE(IsVisible("objMilestoneDetail"));
  EXPECT_TRUE(window.isShowing);
  window.OnBackButton();
  EXPECT_FALSE(window.isShowing);
}

TEST_F(EventWindows, ResearchIsPaidInCandies) {
  // Enough for the first research and nothing for the second, so one test sees both a refusal and
  // a purchase.
  event->candyA = 5;
  event->candyB = event->candyC = 0;
  game->uiManager->ShowPopupEventResearch();
  run.Play(0.5f);
  // Held for the whole test, to see the same button change its picture without opening the window
  // again.
  const auto& dear = dynamic_cast<Button&>(
      *Names::FindVisible(run.app->engine.Root(), "researchCategoryItems[1]/prefab/purchaseButton"));
  // Too dear: neither a result nor the store may open, for candies are not something to be sent
  // shopping for.
  run.Click("researchCategoryItems[1]/prefab/purchaseButton");
  EXPECT_FALSE(IsVisible("popupResearchResult"));
  EXPECT_FALSE(IsVisible("popupStore"));
  EXPECT_EQ(dear.Picture(), "button_orange_2");
  // No frame is run before the next check, so the button has to change within this call.
  game->candyGeneratorManager->AddCandy(CandyType::Green, 5);
  EXPECT_EQ(dear.Picture(), "button_green_2");
  run.Click("researchCategoryItems[0]/prefab/purchaseButton");
  EXPECT_TRUE(IsVisible("popupResearchResult"));
  // The first research costs one candy, and the refused one has taken nothing.
  EXPECT_EQ(event->candyA, 4);
}

TEST_F(EventWindows, TheCandyMachineTakesGemsOnceTheLuggageIsEmpty) {
  CandyGeneratorManager& machine = *game->candyGeneratorManager;
  // Has the same type as the machine's own booster but is otherwise left at its defaults. The
  // button must count the two together, as "USE (2)".
  BoosterItem fromPack;
  fromPack.baseData.type = BoosterType::MultiplyCandyGeneratorSpeed;
  for (const BoosterItem& booster : {*machine.boosterGeneratorSpeed, fromPack})
    game->inventoryManager->AddItem(booster, 1);
  player->currentGems = 1000;
  game->uiManager->popupCandyMachine->ShowPopup();
  struct Tap {
    const char* button;
    int left, gems;
  };
  // Each row has the text before the press, then the boosters and gems left after it. Two presses
  // use up the luggage, and the third costs 50 gems.
  for (const auto& [button, left, gems] : {Tap{"USE (2)", 1, 1000}, {"USE (1)", 0, 1000}, {"50", 0, 950}}) {
    run.Play(1);
    auto& price = dynamic_cast<Text&>(*Names::FindVisible(run.app->engine.Root(), "boosterSpeedPrice"));
    EXPECT_NE(price.PlainText().find(button), std::string::npos) << price.PlainText();
    auto& use = dynamic_cast<Button&>(*Names::FindVisible(run.app->engine.Root(), "boosterSpeedButton"));
    // Called directly and twice with no frame between. The second call must spend nothing while
    // the booster of the first is running.
    use.onClick();
    use.onClick();  // an impatient finger
    EXPECT_EQ(game->inventoryManager->GetBoosters(BoosterType::MultiplyCandyGeneratorSpeed).count, left);
    EXPECT_EQ(player->currentGems, gems);
    Timer& booster = *event->candyGeneratorData->generatorSpeedBoosterTimer;
    // Takes off all the time that remains, so the booster is over and the next round can start
    // another.
    booster.CalibrateTime(-booster.remaining, *game->timeManager);
  }
}

TEST_F(EventWindows, TheCandyMachineFillsEmptiesAndGrows) {
  CandyGeneratorData& machine = *event->candyGeneratorData;
  event->currentMoney = 1e6;
  event->candyA = 0;
  // Emptied first, so that what the machine holds later is just what the test puts in.
  std::ranges::fill(machine.candyGeneratorContainer, 0);
  game->uiManager->popupCandyMachine->ShowPopup();
  run.Play(0.5f);
  EXPECT_FALSE(Names::FindVisible(run.app->engine.Root(), "generatorIsMax"));
  // One full container is enough to make the machine full, and the claim moves its 500 candies to
  // the player, who had none.
  machine.candyGeneratorContainer[0] = 500;
  run.Play(0.1f);
  EXPECT_TRUE(IsVisible("generatorIsMax"));
  run.Click("popupCandyMachine/claimButton");
  EXPECT_EQ(event->candyA, 500);

  // The upgrade itself is paid with event money, and the gems are there to end the wait for it.
  player->currentGems = 1000;
  run.Click("popupCandyMachine/upgradeButton");
  EXPECT_LT(event->currentMoney, 1e6);
  EXPECT_FALSE(IsVisible("popupCandyMachine/upgradeButton"));
  // While the upgrade runs, this button stands in for the first. Paying raises the level at once,
  // and the first button comes back for the next level.
  run.Click("popupCandyMachine/upgradeAutoFinishButton");
  EXPECT_LT(player->currentGems, 1000);
  EXPECT_EQ(machine.level, 2);
  EXPECT_TRUE(IsVisible("popupCandyMachine/upgradeButton"));
}
