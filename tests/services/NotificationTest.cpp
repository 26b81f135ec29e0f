/*
 * Checks gifts that come with push messages and the reminders that the game plans for the time
 * when the player is away. Plans are read back from services/notifications.json: going away fills
 * it, and a game that is in use again empties it. Gifts are pushed by the services' JSON or
 * directly, and are judged by the change in gems. The last test needs no game and gives
 * LocalReminders a desktop program that hangs.
 */
#include <gtest/gtest.h>

#include <set>

#include "RunningGame.h"
#include "core/GrownPort.h"
#include "core/save/UserData.h"
#include "core/startup/GameSupport.h"
#include "core/time/TimeManager.h"
#include "core/worlds/WorldSwitch.h"
#include "departures/train/TransportStationItem.h"
#include "engine/base/File.h"
#include "engine/base/Json.h"
#include "engine/screen/Text.h"
#include "framework/boot/KVX.h"
#include "framework/copy/Say.h"
#include "framework/platform/NotificationManager.h"
#include "ground/hall/CounterItem.h"
#include "progression/event/CandyGeneratorData.h"
#include "progression/event/EventWorldManager.h"
#include "services/local/LocalReminders.h"
#include "services/notifications/NotificationHandler.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/UIManager.h"

namespace {
// Looks the gems up through game.main at each call, so it also serves after a restart.
int Gems(const RunningGame& game) { return game.main->userData->gameplayData->currentGems; }

void Push(const char* id, const char* gift) { KVX.Notif->ProcessPushNotif({{"giftID", id}, {"gift", gift}}); }

struct Notices : GrownPort {
  // Plans anew before it reads the file, so the answer fits the state the test has just set. The
  // file holds the text as the player sees it, hence the lookup with Say.
  bool ArePlanned(const char* text) {
    run.main->gameSupport->notificationHandler->ScheduleLocalNotification();
    return File::Read(run.folder.path / "services/notifications.json")->find(Say(text)) != std::string::npos;
  }
};
}  // namespace

TEST(Notifications, AGiftIsPaidOnceWhateverHappensToItsWindow) {
  RunningGame game(R"({"pushes": [{"at": 1, "data": {"giftID": "1", "gift": "111", "title": "Hello!"}}]})");
  game.StartLike("grown_port");
  ASSERT_TRUE(game.IsReady());
  const int before = Gems(game);
  PopupConfirm& window = *game.main->gameManager->uiManager->popupConfirm;
  ASSERT_TRUE(game.PlayUntil([&] { return window.isShowing; }));
  // The cast gives null both for a missing object and for one that is no Text, and the next line
  // stops the test in either case.
  const auto* words = dynamic_cast<Text*>(Names::FindVisible(game.app->engine.Root(), "popupConfirm/textDesc"));
  ASSERT_TRUE(words);
  EXPECT_EQ(words->PlainText(), "Hello!");
  // The gems are there while the window is still open, so closing it in an unusual way cannot lose
  // them.
  EXPECT_EQ(Gems(game), before + 111);
  // The same giftID must not pay again: the sum stays at 111 more and does not become 222.
  Push("1", "111");  // again, while its window is open
  window.OnBackButton();
  game.Play(3);
  EXPECT_FALSE(window.isShowing);
  EXPECT_EQ(Gems(game), before + 111);

  game.Start();
  ASSERT_TRUE(game.IsReady());
  // The push in the JSON is set for 1, so five seconds leave room for it should it come again. The
  // id must have been remembered across the restart.
  game.Play(5);
  EXPECT_EQ(Gems(game), before + 111);
}

TEST(Notifications, OnlyWholeGemsAreAGift) {
  RunningGame game;
  game.StartLike("grown_port");
  ASSERT_TRUE(game.IsReady());
  game.Play(2);
  const int before = Gems(game);
  for (const char* gift : {"-5", "0", "1.5", "many", ""}) {
    // The text serves as id too. Each push thus has an id of its own and cannot be turned down
    // merely as a repetition of the one before.
    Push(gift, gift);
    game.Play(1.5f);
    game.main->gameManager->uiManager->popupConfirm->ClosePopup();
  }
  EXPECT_EQ(Gems(game), before);
}

TEST(Notifications, ArePlannedWhileThePlayerIsAway) {
  RunningGame game;
  ASSERT_TRUE(game.IsReady());
  const auto planned = [&] {
    // The file holds a bare array. Wrapping it in an object gives the lookup a key to start from,
    // and a file that does not exist counts as an empty plan.
    return Json::At("{\"all\":" + File::Read(game.folder.path / "services/notifications.json").value_or("[]") + "}",
                    "all");
  };
  game.app->SetAway(true);
  // The frame after SetAway lets the game act on the change before the file is read.
  game.Step();
  for (int i = 0; i < 7; ++i) EXPECT_EQ(Json::At(*planned(), "[" + std::to_string(i) + "].id"), std::to_string(i + 1));
  EXPECT_EQ(Json::At(*planned(), "[2].delay"), "259200");
  game.app->SetAway(false);
  game.Step();
  EXPECT_EQ(planned(), "[]");

  game.app->SetAway(true);
  game.Step();
  EXPECT_NE(planned(), "[]");
  // Nobody has called SetAway(false) here, so the start itself has to clear the old plan.
  game.Start();  // after the system has ended it
  ASSERT_TRUE(game.IsReady());
  EXPECT_EQ(planned(), "[]");
}

// Only a game that is ready knows what is being built.
TEST(Notifications, OutliveAStartThatIsLeftEarly) {
  RunningGame game;
  game.StartLike("grown_port");
  ASSERT_TRUE(game.IsReady());
  const auto planned = [&] {
    const std::string all =
        "{\"all\":" + File::Read(game.folder.path / "services/notifications.json").value_or("[]") + "}";
    // The size is also the index of the next entry, which works because a multiset grows with each
    // insert. In a set, a repeated id would leave the size unchanged and the loop would read the
    // same entry for ever.
    std::multiset<std::string> ids;
    while (const auto id = Json::At(all, "all[" + std::to_string(ids.size()) + "].id")) ids.insert(*id);
    return ids;
  };
  game.app->SetAway(true);
  game.Step();
  const auto before = planned();
  // The young game above plans at least seven. A grown port must have more, or the comparisons
  // below would not notice the loss of the additional ones.
  EXPECT_GT(before.size(), 7u);
  // Each round starts the game anew and lets it run a quarter of a second longer: 0, 0.25, 0.5 and
  // so on, until one start gets ready.
  for (float moment = 0;; moment += 0.25f) {
    game.Start();
    game.Play(moment);
    if (game.main->gameManager->IS_GAME_READY) break;
    game.Leave(1);
    // Checked twice in a round: leaving an unready game must not clear the plan, and going away
    // from it must not replace the plan with a poorer one.
    EXPECT_EQ(planned(), before) << moment;
    game.app->SetAway(true);
    game.Step();
    EXPECT_EQ(planned(), before) << moment;
  }
  EXPECT_TRUE(planned().empty());
}

// A timer that gems have cut short runs on after a restart.
TEST_F(Notices, ComeForWhatIsStillBuilt) {
  PlayerWorldData& port = *player->worldData[0];
  const auto build = [this](auto& station, BuildState state) {
    station.buildState = state;
    station.buildTimer->Set(600'000, game->timeManager->now, *game->timeManager);
  };
  // The timer runs in both rounds and only the state differs, so a reminder that looked at the
  // timer alone would fail in the second.
  for (const BuildState state : {BuildState::Building, BuildState::None}) {
    build(*port.transportStation, state);
    build(*port.counters.back(), state);
    for (const char* text : {"LOCALNOTIF_FINISH_UPGRADE_TRAIN", "LOCALNOTIF_FINISH_UNLOCK_GATE"})
      EXPECT_EQ(ArePlanned(text), state == BuildState::Building) << text;
  }
}

TEST_F(Notices, TellOfTheEventsPortWhileItIsOpenForThePlayer) {
  game->worldSwitch->SwitchToEventWorld();
  ASSERT_TRUE(Arrives());
  EventWorldManager& event = *game->eventWorldManager;
  EventWorldData& port = *player->GetWorldData(99)->eventData;
  port.candyGeneratorData->upgradeTimerState = CandyGeneratorUpgradeTimerState::Active;
  port.candyGeneratorData->upgradeTimer->Set(600'000, game->timeManager->now, *game->timeManager);
  port.passengerPerSec = 1;
  TransportStationItem& train = *port.owner->transportStation;
  train.buildState = BuildState::Building;
  train.buildTimer->Set(600'000, game->timeManager->now, *game->timeManager);
  // All four texts must come or stay away together. The first call, with true, proves that the
  // port set up above yields each of them; the later absences are then due to the event.
  const auto expect = [&](bool isWanted) {
    for (const char* text : {"LOCALNOTIF_GENERATORMAX", "LOCALNOTIF_GENERATOR_UPGRADE_FINISH",
                             "LOCALNOTIF_MILESTONE_REACHED", "LOCALNOTIF_FINISH_UPGRADE_TRAIN"})
      EXPECT_EQ(ArePlanned(text), isWanted) << text;
  };
  expect(true);
  event.hasJoinedEvent = false;  // it is the next one
  expect(false);
  // Joined again, so that the next check depends on the timer alone.
  event.hasJoinedEvent = true;
  // The event now ends after 5'000, long before the timers of 600'000 in its port run out.
  event.eventTimer->Set(5'000, game->timeManager->now, *game->timeManager);
  expect(false);
}

// The program that shows them on the desktop may wait for ever.
TEST(Notifications, ADesktopThatDoesNotAnswerHoldsNobodyUp) {
  using std::chrono::steady_clock, std::chrono::seconds;
  const Folder folder;
  const auto program = folder.path / "notify-send", begun = folder.path / "begun";
  // The file begun shows that the program has really been started. exec puts sleep in the place of
  // the shell, so the process that was started is itself the one that hangs.
  File::Write(program, "#!/bin/sh\ntouch '" + begun.string() + "'\nexec sleep 60\n");
  permissions(program, std::filesystem::perms::owner_all);
  const std::string programs = std::getenv("PATH");
  // The folder comes first in PATH, so this notify-send is found before an installed one.
  setenv("PATH", (folder.path.string() + ":" + programs).c_str(), 1);
  setenv("DBUS_SESSION_BUS_ADDRESS", "nobody", 1);

  LocalReminders reminders(folder.path);
  reminders.Schedule({{.title = "Your rockets are back"}}, 0);
  const auto begin = steady_clock::now();
  while (!exists(begun) && steady_clock::now() < begin + seconds(20)) std::this_thread::yield();
  EXPECT_TRUE(exists(begun));
  // The measurement starts once the program hangs. It sleeps for 60 seconds, so a CancelAll that
  // waited for its end would go well beyond the 20 allowed.
  const auto back = steady_clock::now();
  reminders.CancelAll();
  EXPECT_LT(steady_clock::now() - back, seconds(20));

  unsetenv("DBUS_SESSION_BUS_ADDRESS");
  // The environment belongs to the whole process; later tests would otherwise look for programs in
  // a folder that is gone.
  setenv("PATH", programs.c_str(), 1);
}
