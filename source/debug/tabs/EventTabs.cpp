/*
 * Builds three pages of the debug overlay: the event world, its milestones and its candy
 * generator. Each page is a chain of controls on a Tab, whose lambdas look up the managers when
 * they run, so a page can be built long before the event is loaded. Two conditions guard them:
 * hasInitManager, mostly through InEvent, for what needs the event's tables, and IS_IN_EVENT_WORLD
 * for what makes sense only during a visit. Event() gives both the inspectors and the actions the
 * same saved record, so a change made by a button shows up at the next reading.
 */
#include <algorithm>
#include <limits>

#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldSwitch.h"
#include "debug/DebugHandler.h"
#include "debug/overlay/DebugTab.h"
#include "engine/base/Enum.h"
#include "popups/missions/PopupCandyMachine.h"
#include "progression/event/CandyGeneratorManager.h"
#include "progression/event/EventMilestoneManager.h"
#include "progression/event/EventWorldManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"

// The event's tables are loaded with the first visit. Until then its controls do nothing.
Callback<> DebugHandler::InEvent(Callback<> act) const {
  // The flag is tested at each press, not when the button is made, so the wrapped action comes
  // alive by itself once the tables are there. The closure holds its own copy of act, as the
  // argument is gone by then.
  return [this, act] {
    if (game->eventWorldManager->hasInitManager) act();
  };
}

EventWorldData& DebugHandler::Event() const {
  // Returns the saved record itself, so writing through the reference changes the player's data.
  // The event world's entry and its eventData must exist; the controls here come to this point
  // only behind InEvent or IS_IN_EVENT_WORLD.
  return *game->userData->gameplayData->GetWorldData(int(World::Event))->eventData;
}

void DebugHandler::InitEventWorld() {
  // Wraps a getter into an inspector's callback. Outside the event world the text is empty and the
  // getter isn't called, so getters may use the record without a test of their own. Being generic,
  // it lets one getter return a number and another a string; Shown makes text of both.
  const auto here = [this](auto get) {
    return [=, this] { return game->IS_IN_EVENT_WORLD ? Shown(get(Event())).text : std::string(); };
  };
  Tab("Event World")
      .Button("Switch to Event World",
              [this] {
                if (!game->IS_IN_EVENT_WORLD) game->worldSwitch->SwitchToEventWorld();
              })
      .Button("Show Toast Event", [this] { game->uiManager->ShowToastEvent("99999"); })
      .Button("Show Intro Event", InEvent({this, &DebugHandler::ShowEventIntro}))
      .Button("Show Popup Grandprize", InEvent([this] {
                constexpr int kGrandPrize = 6;
                // The lookup may find no milestone; the popup is then left out, since its value
                // comes from the milestone's config.
                if (auto* milestone = game->eventMilestoneManager->GetMilestone(kGrandPrize))
                  game->uiManager->ShowPopupGrandPrize(milestone->configData.value);
              }))
      .Button("Finish Event", InEvent([this] {
                // Raised first, so that FinishEvent also runs as for a player who has joined when
                // this one never did.
                game->eventWorldManager->hasJoinedEvent = true;
                game->eventWorldManager->FinishEvent();
              }))
      .Input("Add Transported Passenger", _transportedPassenger, InEvent([this] {
               // The room left below the largest int. With 2147483000 passengers so far it is 647,
               // so an input of 1000 adds 647 and the total can't overflow. A negative input
               // counts as 0.
               const int most = std::numeric_limits<int>::max() - Event().totalTransportedPassenger;
               game->eventWorldManager->AddTransportedPassenger(std::clamp(_transportedPassenger, 0, most));
             }))
      .Inspector("Current Money", here([](const EventWorldData& e) { return Util::CurrencyToString(e.currentMoney); }))
      .Inspector("Current Gems", [this] { return game->userData->gameplayData->currentGems; })
      .Inspector("Money Per Sec",
                 here([](const EventWorldData& e) { return Util::CurrencyToString(e.owner->moneyPerSec); }))
      .Inspector("Passenger Per Sec", here([](const EventWorldData& e) { return e.passengerPerSec; }))
      .Inspector("Transported Passenger", here([](const EventWorldData& e) { return e.totalTransportedPassenger; }))
      .Inspector("Last World",
                 [this] { return Enum::Name(game->IS_IN_EVENT_WORLD ? Event().lastWorld : World::Event); })
      .Inspector("Event Timer",
                 [this] {
                   // The timer may be null, and the line is then empty.
                   const auto& timer = game->eventWorldManager->eventTimer;
                   return timer ? timer->GetShortDigitalString(true, 2) : std::string();
                 })
      .Input("Simulate offline passenger (hour)", _offlineHours,
             InEvent({this, &DebugHandler::SimulateOfflinePassengers}));
}

// As at the first visit, but for the money that it brings.
void DebugHandler::ShowEventIntro() {
  // Wants a visit in progress and no running tutorial; otherwise the button leaves everything as
  // it is.
  if (!game->IS_IN_EVENT_WORLD || game->tutorialManager->running) return;
  // Kept in a local because ShowIntro changes the balance. It is written back after that call, and
  // the HUD is reset last so that it takes up the restored amount.
  const double money = Event().currentMoney;
  // Both marks of an earlier visit have to go before ShowIntro is called, or the event would still
  // count as unlocked and its intro as seen.
  Event().owner->unlocked = Event().hasShownIntro = false;
  game->eventWorldManager->ShowIntro();
  Event().currentMoney = money;
  game->activityManager->ResetHUDMoney();
}

// Works out what an absence of _offlineHours would have brought and shows it in the two popups.
// The count is only handed to the popup here; it isn't added to the event's total in this method.
void DebugHandler::SimulateOfflinePassengers() {
  // A duration the player has bought replaces the configured one; zero or less means that none was
  // bought. Both are in seconds, as the multiplication by secondMS below shows.
  const int bought = game->userData->gameplayData->offlineEarningDurationCap;
  const int cap = bought > 0 ? bought : main->gameConfig->offlineEarningConfig.durationCap;
  // Milliseconds, held between nothing and the cap. With a cap of 7200 seconds, 5 hours are cut
  // from 18000000 to 7200000, while a negative input gives 0.
  const int64_t elapsed = std::clamp<int64_t>(_offlineHours * TimeUtil::hourMS, 0, cap * TimeUtil::secondMS);
  // Has to come before the count is asked for, so that it rests on the present rate and not on an
  // older one.
  game->eventWorldManager->UpdatePassengerPerSec();
  const int count = game->eventWorldManager->GetOfflineTransportedPassenger(elapsed);
  game->uiManager->ShowOfflineEarningPopup(0, elapsed, false);
  game->uiManager->ShowEventOfflinePassengerPopup(count);
}

void DebugHandler::InitEventMilestone() {
  // Null stands for two cases, tables not loaded yet and no active milestone, and the inspectors
  // show both in the same way. The written return type is what lets nullptr and the manager's
  // pointer meet in one expression.
  const auto active = [this]() -> const EventMilestoneData* {
    return game->eventWorldManager->hasInitManager ? game->eventMilestoneManager->GetCurrentActiveMilestone() : nullptr;
  };
  Tab("Event Milestone")
      .Inspector(
          "Active Milestone ID", [=] { return active() ? Shown(active()->configData.id) : Shown("null"); }, "null")
      .Inspector(
          "Active Milestone Requirement",
          [=] { return active() ? Shown(active()->configData.requirement) : Shown("-"); }, "-")
      .Inspector("Milestone Level", [this] { return game->eventMilestoneManager->currentMilestoneLevel; });
}

void DebugHandler::InitCandyGenerator() {
  // The counterpart of the event page's helper with the wider condition: it shows values from any
  // world once the tables are loaded, and hands the getter the manager instead of the saved
  // record.
  const auto show = [this](auto get) {
    return [=, this] {
      return game->eventWorldManager->hasInitManager ? Shown(get(*game->candyGeneratorManager)).text : std::string();
    };
  };
  // The member pointer names which candy count to read, so one lambda serves all three. These
  // counts show only during a visit, unlike what goes through show.
  const auto here = [this](int EventWorldData::*candy) {
    return [=, this] { return game->IS_IN_EVENT_WORLD ? std::to_string(Event().*candy) : std::string(); };
  };
  // Also chosen by member pointer, here among the generator's timers. The remaining time is in
  // milliseconds and becomes a double before the division, so 1500 gives 1.5 and not 1.
  const auto seconds = [=](std::shared_ptr<Timer> CandyGeneratorData::*timer) {
    return show([=](const CandyGeneratorManager& jar) {
      return Format("{0}s", double((jar.candyGeneratorData().*timer)->remaining) / 1000);
    });
  };
  // The table row for the present level, looked up anew each time since an upgrade moves it. It
  // can be null, which the upgrade time and price show as a dash.
  const auto row = [](const CandyGeneratorManager& jar) { return jar.GetCandyDbData(jar.candyGeneratorData().level); };
  // Without the written return type the lambda would return a copy, and the buttons would act on
  // that instead of the game's manager.
  const auto machine = [this]() -> CandyGeneratorManager& { return *game->candyGeneratorManager; };
  using Jar = CandyGeneratorManager;
  Tab("Candy Generator")
      .Button("Show Button Candy Generator", InEvent([this] { game->uiManager->popupCandyMachine->ShowPopup(); }))
      .Inspector("Is Generator Active",
                 show([](const Jar& jar) { return jar.GetCandyGeneratorTimeRemaining() > 0 ? "ACTIVE" : "INACTIVE"; }))
      .Inspector("Next Candy In",
                 show([](const Jar& jar) { return TimeUtil::TimeToString(jar.GetCandyGeneratorTimeRemaining()); }))
      .Inspector("Candies A", here(&EventWorldData::candyA))
      .Inspector("Candies B", here(&EventWorldData::candyB))
      .Inspector("Candies C", here(&EventWorldData::candyC))
      .Inspector("Current Candies", show([](const Jar& jar) {
                   // The container is read by position, red, green, blue, and must hold at least
                   // three entries.
                   const auto& candies = jar.candyGeneratorData().candyGeneratorContainer;
                   return Format("Red = {0}, Green = {1}, Blue = {2}", candies[0], candies[1], candies[2]);
                 }))
      .Inspector("Max Candies Capacity", show([](const Jar& jar) { return jar.GetCandyMaxCapacity(); }))
      .Button("Claim Candies", InEvent([=] { machine().ClaimCandies(); }))
      .Button("Skip Produce", InEvent([=, this] {
                // Takes off exactly what is left, so the timer runs out by its own means and
                // nothing needs to be set by hand.
                Timer& timer = *machine().candyGeneratorData().candyGeneratorTimer;
                timer.ReduceDuration(timer.remaining, *game->timeManager);
              }))
      .Input("Add Candy", _candyVal,
             [this] {
               // Stricter than InEvent: it takes a visit, not just loaded tables.
               if (!game->IS_IN_EVENT_WORLD) return;
               // Each colour gets its own limit, because the room below the largest int depends on
               // its own count. One that is 5 short of it takes 5 out of an input of 10, while the
               // others take all 10. Negative input adds nothing.
               for (int EventWorldData::*candy :
                    {&EventWorldData::candyA, &EventWorldData::candyB, &EventWorldData::candyC})
                 Event().*candy += std::clamp(_candyVal, 0, std::numeric_limits<int>::max() - Event().*candy);
             })
      .Inspector("Generator Level", show([](const Jar& jar) { return jar.candyGeneratorData().level; }))
      .Inspector("Generator Max Capacity", show([](const Jar& jar) { return jar.GetMaxCapacity(); }))
      .Inspector("Generator Upgrade Time",
                 show([=](const Jar& jar) { return row(jar) ? Shown(row(jar)->upgradeTime / 1000) : Shown("-"); }))
      .Inspector("Generator Upgrade Price",
                 show([=](const Jar& jar) { return row(jar) ? Shown(row(jar)->upgradePrice) : Shown("-"); }))
      .Inspector("Generator Upgrade State",
                 show([](const Jar& jar) { return Enum::Name(jar.candyGeneratorData().upgradeTimerState); }))
      .Inspector("Generator Upgrade Timer", seconds(&CandyGeneratorData::upgradeTimer))
      .Button("Upgrade Generator", InEvent([=] { machine().UpgradeGenerator(); }))
      .Inspector("Booster Generator Speed Timer", seconds(&CandyGeneratorData::generatorSpeedBoosterTimer))
      .Button("Purchase Booster Generator Speed", InEvent([=] { machine().PurchaseBoosterGeneratorSpeed(false); }))
      .Inspector("Booster Generator Capacity Timer", seconds(&CandyGeneratorData::generatorCapacityBoosterTimer))
      .Button("Purchase Booster Generator Capacity",
              InEvent([=] { machine().PurchaseBoosterGeneratorCapacity(false); }));
}
