/*
 * Buys research with stones in a grown port and follows it to the ticket price, the seats, the
 * research window and the texts. Purchases go through ResearchManager, which checks order and
 * price, and their effect is read back from the stations rather than from the research itself.
 * Stones have to be added before a purchase, since the outcome depends on what the player holds.
 */
#include "core/GrownPort.h"
#include "core/economy/ActivityManager.h"
#include "core/worlds/WorldSwitch.h"
#include "departures/rockets/RocketItem.h"
#include "departures/rockets/RocketStationItem.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationItem.h"
#include "departures/train/TransportStationManager.h"
#include "engine/screen/Widget.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"
#include "progression/research/ResearchItem.h"
#include "progression/research/ResearchManager.h"

namespace {
struct Research : GrownPort {
  void SetUp() override {
    GrownPort::SetUp();
    research = game->researchManager.get();
  }
  // Gives 0 while nothing of the chain is bought and 1 after its first research, for the world the
  // player is in.
  int Bought(Buff::Target target) { return research->GetActiveResearchIndexForType(target); }
  // Looks the counter up on each call, so the price can also be asked after a change of worlds.
  double Ticket() { return game->counterManager->GetCounterItem(0).GetTicketPrice(true); }
  ResearchManager* research = nullptr;
};
}  // namespace

TEST_F(Research, IsBoughtInItsOrderForExactlyItsPrice) {
  // Two red and three green stones: gate_1 takes both red ones and leaves the green ones alone.
  game->activityManager->AddStone("", 2, 3, 0, 0);
  EXPECT_TRUE(research->anyResearchAvailable());
  research->ActivateResearch("gate_2");
  EXPECT_EQ(Bought(Buff::Target::Counter), 0);

  const double ticket = Ticket();
  research->ActivateResearch("gate_1");
  EXPECT_EQ(Bought(Buff::Target::Counter), 1);
  EXPECT_EQ(player->redStone, 0);
  EXPECT_GT(Ticket(), ticket);
  // The order is kept now, so the price alone stops this purchase, and a refused one must not take
  // the green stones either.
  research->ActivateResearch("gate_2");  // a stone is missing
  EXPECT_EQ(Bought(Buff::Target::Counter), 1);
  EXPECT_EQ(player->greenStone, 3);
  EXPECT_EQ(research->SelectResearch(Buff::Target::Train)->id, "train_1");
  EXPECT_FALSE(research->SelectResearch(Buff::Target::Rocket));
}

TEST_F(Research, AddsSeatsWheneverItSaysSo) {
  // Adds the train and all rockets together, so that one number answers for both chains.
  const auto seats = [this] {
    int sum = game->transportStationManager->transportStation->GetTransportCapacity(true);
    for (auto& rocket : game->rocketStationManager->rocketStation->rocketItems)
      sum += rocket->GetTransportCapacity(true);
    return sum;
  };
  // Plenty of every stone, so that no purchase in the loops fails for its price.
  game->activityManager->AddStone("", 999, 999, 999, 999);
  // Each list is bought from front to back, as research has to be. Comparing two truth values
  // checks both directions: AddPassenger must raise the seats, and any other effect must leave
  // them as they are.
  for (Buff::Target chain : {Buff::Target::Train, Buff::Target::Rocket})
    for (auto& item : research->GetResearchList(chain)) {
      const int before = seats();
      research->ActivateResearch(item->id);
      EXPECT_EQ(seats() > before, item->baseData.GetBuff().effect == Buff::Effect::AddPassenger) << item->id;
    }
}

TEST_F(Research, ShowsWhatCannotBePaidUntilTheOresCome) {
  // One red stone is one short of the price of 2; the second one, added below, completes it.
  game->activityManager->AddStone("", 1, 0, 0, 0);
  game->uiManager->ShowExplorationResearch(true);
  run.Play(0.5f);
  const auto& button =
      dynamic_cast<Button&>(*Names::FindVisible(run.app->engine.Root(), "researchCategoryItems[0]/purchaseButton"));
  EXPECT_EQ(button.Picture(), "button_orange_2");
  EXPECT_TRUE(button.IsInteractable());  // it leads to the store
  game->activityManager->AddStone("", 1, 0, 0, 0);
  // Nothing is played after the stone arrives, so the open window has to follow the stock at once.
  EXPECT_EQ(button.Picture(), "button_green_2");
}

TEST_F(Research, StaysWithItsWorld) {
  game->activityManager->AddStone("", 2, 0, 0, 0);
  const double ticket = Ticket();
  research->ActivateResearch("gate_1");
  const double better = Ticket();
  game->worldSwitch->SwitchWorld(1);
  ASSERT_TRUE(Arrives());
  EXPECT_EQ(Bought(Buff::Target::Counter), 0);
  // Naming world 0 still finds the purchase there, while the question without a world asks about
  // the new port and gets 0.
  EXPECT_EQ(research->GetActiveResearchIndexForType(Buff::Target::Counter, 0), 1);
  game->worldSwitch->SwitchWorld(0);
  ASSERT_TRUE(Arrives());
  EXPECT_EQ(Ticket(), better);
  EXPECT_GT(better, ticket);
}

TEST_F(Research, IsInSightWhenTheWindowPointsAtIt) {
  for (Buff::Target chain : {Buff::Target::Counter, Buff::Target::Train, Buff::Target::Rocket}) {
    // The last research of a chain lies furthest from the start of its list, so the window has to
    // bring it into view.
    game->uiManager->ShowExplorationResearch(true, research->GetResearchList(chain).back().get());
    run.Play(0.5f);
    const auto* ring = dynamic_cast<Widget*>(Names::FindVisible(run.app->engine.Root(), "selectedStateObject"));
    ASSERT_TRUE(ring);
    // The ring's centre in its own coordinates, turned into screen pixels; the trailing 1 makes
    // the matrix apply its shift as well.
    const float middle = (ring->ToScreen() * vec3(ring->Size() / 2.f, 1)).x;
    EXPECT_GT(middle, 0);
    EXPECT_LT(middle, run.app->engine.device.pixels.x);
  }
}

TEST_F(Research, SaysWhatItDoes) {
  // 12.9 is cut to 12, not rounded to 13. Unlike the missions' sub-targets, the pad number goes
  // into the text unchanged.
  const ResearchData seats{"", "AddPassenger", "Single", "Rocket", 2, 12.9f};
  EXPECT_EQ(seats.GetDescription(*game), "12% more seats on pad 2");
  EXPECT_EQ(seats.GetHeadline(*game), "MORE ROCKET SEATS");
  // A section speaks of all gates, so its number 0 doesn't appear in the text.
  const ResearchData gates{"", "ReduceUpgradePrice", "Section", "Counter", 0, 5};
  EXPECT_EQ(gates.GetHeadline(*game), "GATE DISCOUNT");
  EXPECT_EQ(gates.GetDescription(*game), "Upgrades for all gates cost 5% less");
  const ResearchData rails{"", "ReduceProcessTime", "Section", "Train", 0, 10};
  EXPECT_EQ(rails.GetEffectString(), "<color=#2fb600>-10%</color>");
}
