/*
 * Plays through the places of the port with a scripted game: camera stations, rocket, cash trucks,
 * vending machine and buildings. The tests reach into the managers to set up a state, then press
 * buttons or move fingers as a player would, let some time pass and look at the camera, the saved
 * player data or what is visible on screen. Input needs a step between its events, and effects
 * that take time need Play before they are checked.
 */
#include <gtest/gtest.h>

#include <glm/geometric.hpp>

#include "ContentFolder.h"
#include "PlayedGame.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/time/TimeUtil.h"
#include "departures/attractions/FlyingItemManager.h"
#include "departures/attractions/VendingMachineManager.h"
#include "departures/rockets/RocketItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/screen/Text.h"
#include "engine/script/Names.h"
#include "engine/script/TapPoint.h"
#include "ground/camera/CameraController.h"
#include "ground/facilities/FacilityManager.h"
#include "ground/lines/WaypointsManager.h"
#include "ground/scene/AirportStation.h"
#include "progression/modifiers/BuffManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

namespace {
struct Places : testing::Test, PlayedGame {
  // The clock begins at the script's own start time, which the vending machine test uses again as
  // a time in the past.
  Places() : PlayedGame(ContentFolder() / "../tests/play/attractions", Script::kStart) {}
  bool Sees(const char* name) { return Names::FindVisible(app->engine.Root(), name); }
};
}  // namespace

TEST_F(Places, TheViewStaysWhereItIsLed) {
  using Camera = CameraController;
  using namespace AnimationConfig;
  // Each camera move is paired with the position where it must end, so a new move needs one more
  // row here and no new code.
  const std::pair<void (Camera::*)(float, Callback<>), vec3> places[] = {
      {&Camera::FocusOnFirstCounter, FIRST_COUNTER_CAM_POS},
      {&Camera::FocusOnLeftCounters, LEFT_COUNTERS_CAM_POS},
      {&Camera::FocusOnRightCounters, RIGHT_COUNTERS_CAM_POS},
      {&Camera::FocusOnTrainStation, TRAIN_STATION_CAM_POS},
      {&Camera::FocusOnRocketCountersStation, ROCKET_COUNTERS_CAM_POS},
      {&Camera::FocusOnCashTruck, CASH_TRUCK_CAM_POS},
      {&Camera::FocusOnCoffeeShop, COFFEE_SHOP_CAM_POS},
      {&Camera::FocusOnHRStation, HR_STATION_CAM_POS},
      {&Camera::FocusOnExpeditionStation, EXPEDTION_BUILDLING},
      {&Camera::FocusOnResearchBuilding, RESEARCH_BUILDING},
      {&Camera::FocusOnVIPCar, VIP_CAR_CAM_POS},
      {&Camera::FocusOnCandyGenerator, CANDY_GENERATOR_POS},
      {&Camera::FocusOnWorldMapBuilding, WORLD_MAP_BUILDING},
      {&Camera::FocusOnExpandLandButton, EXPAND_LAND_BUTTON}};
  Camera& camera = *game->camController;
  Input& input = app->engine.input;
  for (auto& [lead, place] : places) {
    // A swipe of 500 pixels within one step leaves the view with speed of its own, and the led
    // move must win against it.
    input.Down(0, {300, 900});
    Step();
    input.Up(0, {800, 900});  // the view glides on
    Play(0.05f);
    // A counter, not a flag, so that a callback that is called twice fails as well as one that is
    // never called.
    int arrived = 0;
    (camera.*lead)(0.2f, [&arrived] { ++arrived; });
    EXPECT_TRUE(camera.isAnimating);
    // Five times as long as the move of 0.2 s, so a glide that went on after the arrival would
    // show in the position.
    Play(1);
    EXPECT_EQ(arrived, 1);
    EXPECT_FALSE(camera.isAnimating);
    EXPECT_LT(glm::distance(camera.object->Get<SceneObject>()->WorldPosition(), place), 0.01f);
  }
}

TEST_F(Places, AJourneyBeginsAtTheGatesThoughTheViewWasOnItsWayElsewhere) {
  CameraController& camera = *game->camController;
  camera.FocusOnHRStation(1);
  // Stops halfway through the move of one second, so that the old animation is still under way
  // when the view is sent to the gates.
  Play(0.5f);
  camera.MoveToDefaultPosition();
  Play(1);
  // Compared exactly, without the tolerance of the test above: the default position is to be taken
  // over as it is, and the second that has passed would reveal an old move that still pulls.
  EXPECT_EQ(camera.object->Get<SceneObject>()->WorldPosition(), AnimationConfig::DEFAULT_CAM_POS);
  EXPECT_FALSE(camera.isAnimating);
}

TEST_F(Places, TheNoticeOfPartsLeadsToTheirRocket) {
  // Counted from 0, so this is the rocket whose camera position is called ROCKET3.
  RocketItem& third = game->rocketStationManager->GetRocket(2);
  third.isActive = true;
  third.buildState = BuildState::WaitingActivation;
  game->uiManager->hud->ShowSparePartRocketNotification(true);
  Click("sparePartRocketNotification/notifButton");
  Play(1);
  EXPECT_EQ(game->camController->object->Get<SceneObject>()->WorldPosition(), AnimationConfig::ROCKET3_STATION_CAM_POS);
}

TEST_F(Places, TwoFingersZoomAndTapNothing) {
  game->camController->FocusOnCoffeeShop(0, {});
  Play(1);
  // The point is taken after the camera has come to rest, because a moving view would carry the
  // shop away from under it.
  const vec2 still = TapPoint::Of(app->engine, "coffeeShop");
  Input& input = app->engine.input;
  // Both fingers rest first, then one moves away by 100 pixels. They are lifted in different
  // steps, so for a while one finger is left alone on the shop, and lifting it must not count as a
  // tap.
  input.Down(0, still), input.Down(1, still + vec2(0, 300));
  Step();
  input.Move(1, still + vec2(0, 400));
  Step();
  input.Up(1, still + vec2(0, 400));
  Step();
  input.Up(0, still);
  Play(0.5f);
  EXPECT_FALSE(game->IS_ON_UI());

  input.Down(0, still);
  Step();
  // 200 pixels sideways make this a drag with one finger. The second finger then joins in, and
  // both are lifted in the same step, which must still end the panning.
  input.Move(0, still + vec2(200, 0));
  Step();
  EXPECT_TRUE(game->activityManager->isPanning);
  input.Down(1, still);
  Step();
  input.Up(0, still), input.Up(1, still);
  Play(0.1f);
  EXPECT_FALSE(game->activityManager->isPanning) << "gates would ignore the next press";
}

TEST_F(Places, TheFirstGateIsInViewOnSlimPhones) {
  game->camController->FocusOnLeftCounters(0.2f);
  Play(1);
  const vec3 desk = game->waypointsManager->counterWaypoints[0]->waypoints[0];
  // The same world point is projected for two screens of equal width, without a new frame. It must
  // lie more than 50 pixels from the left edge on both.
  for (int height : {1920, 2520}) EXPECT_GT(app->engine.view.ToScreen(desk, {1080, height}).x, 50);
}

TEST_F(Places, ACashTruckPaysAQuarterOfAMinuteWithAllBonuses) {
  FlyingItemManager& trucks = *game->flyingItemManager;
  // The prize before any bonus is worth 15 seconds of income, so this gives the income of one
  // second.
  const double perSecond = trucks.GetMoneyPrize() / 15;
  ASSERT_GT(perSecond, 0);
  Play(61);
  EXPECT_EQ(trucks.GetUserHasItem(), 4);  // no bay is free

  game->earningMultiplierManager->AddMultiplierDuration();
  game->buffManager->AddPermanentBuff(
      "upgrade", {Buff::Effect::IncreaseCashTruckReward, Buff::Scope::All, 20, Buff::Target::All, 0});
  // Read after the bonuses are added and right before the claim, with no frame between, so that no
  // other income gets into the difference.
  const double money = player->currentMoney;
  EXPECT_TRUE(trucks.Claim(0));
  // 15 seconds, times 2 for the multiplier that runs for a time, times 1.2 for the buff of 20
  // percent, makes 36.
  EXPECT_NEAR(player->currentMoney - money, perSecond * 36, 0.01);
  EXPECT_EQ(trucks.GetUserHasItem(), 3);
  // The claim has freed a place, and a good minute is enough to fill it again, up to four and no
  // further.
  Play(61);
  EXPECT_EQ(trucks.GetUserHasItem(), 4);
}

TEST_F(Places, TheVendingMachineIsFilledOnceADay) {
  VendingMachineManager& machine = *game->vendingMachineManager;
  const auto& saved = *player->vendingMachineProgress;
  machine.ResetCycle();
  ASSERT_EQ(saved.currentPool.size(), 18u);  // 24 without stones
  // Claims the whole cycle, since a single prize left over would keep the machine available and
  // hide whether the new day fills it.
  for (int i = 0; i < machine.kPrizes; ++i) machine.ClaimReward(i);
  EXPECT_FALSE(machine.HasAvailableItem());
  // Less than 24 hours, so the machine must not wait for a full day after the last claim. The next
  // cycle takes six more from the pool, and 18 become 12.
  app->engine.clock.Skip(15 * TimeUtil::hourMS);
  Play(1);
  EXPECT_TRUE(machine.HasAvailableItem());
  EXPECT_EQ(saved.currentPool.size(), 12u);

  // Fewer than the six a cycle needs. The four are used up, a new pool of 24 is begun and gives
  // two, which leaves 22.
  player->vendingMachineProgress->currentPool.resize(4);
  player->lastPlayedTime = Script::kStart;  // yesterday
  machine.Reset();
  EXPECT_EQ(saved.currentPool.size(), 22u);  // the last four, and two of the next

  // Puts a known prize in the first place, because a drawn one would not tell which stone to
  // expect or how many.
  machine.itemCycles[0] = {.type = VendingMachineItemType::Element, .value = 5, .randomElement = 2};
  const int stones = player->blueStone;
  machine.ClaimReward(0);
  EXPECT_EQ(player->blueStone, stones + 5);

  // A saved prize of an unknown type must not stop the machine: it begins again with a full pool,
  // and 24 less six is 18.
  player->vendingMachineProgress->currentCycle[1].type = VendingMachineItemType(99);
  machine.Reset();
  EXPECT_TRUE(machine.HasAvailableItem());
  EXPECT_EQ(saved.currentPool.size(), 18u);
}

TEST_F(Places, BuildingsAreOfferedWithTheirPriceAndOnEarthOnly) {
  FacilityManager& buildings = *game->facilityManager;
  EXPECT_TRUE(buildings.IsFacilityAvailable(FacilityType::Exploration));
  EXPECT_FALSE(buildings.IsFacilityAvailable(FacilityType::Research));
  // A copy of the first counter serves as the second one, which is what makes the research
  // building available.
  player->currentWorldData->counters.push_back(player->currentWorldData->counters[0]);
  buildings.CheckFacilitiesRequirement();
  // The cast gives null both when nothing visible has this name and when it is no Text, so the one
  // check below covers both.
  const auto* price = dynamic_cast<Text*>(Names::FindVisible(app->engine.Root(), "researchBuyButton/cashPriceText"));
  ASSERT_TRUE(price);
  EXPECT_NE(price->PlainText().find("$60M"), std::string::npos);

  // In another world the building stays available, and it is just the offers on screen that must
  // go.
  player->currentWorld = 1;
  buildings.CheckFacilitiesRequirement();
  buildings.RefreshFacilities();
  EXPECT_TRUE(buildings.IsFacilityAvailable(FacilityType::Research));
  for (const char* offer : {"researchBuyButton/button", "hrNotification", "expeditionNotification"})
    EXPECT_FALSE(Sees(offer)) << offer;
}

TEST_F(Places, WhatMoneyHasBoughtIsNotOfferedForGemsAnyMore) {
  game->tutorialManager->MarkFinish(TutorialEvent::FirstExploration);
  // 7900 is too little for the building, so the button opens the offer to pay with gems. With 9000
  // the same button buys at once, and the offer that is still open has to close.
  game->activityManager->SetMoney(7900);
  game->airportStation->RefreshFacilityButtonState();
  Click("explorationBuyButton/button");
  ASSERT_TRUE(Sees("buttonAcceptOffer"));
  game->activityManager->SetMoney(9000);
  Click("explorationBuyButton/button");
  EXPECT_TRUE(game->facilityManager->GetFacilityProgressData(FacilityType::Exploration));
  EXPECT_FALSE(Sees("buttonAcceptOffer"));
}
