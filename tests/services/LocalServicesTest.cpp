/*
 * Runs a whole game in a folder of its own and checks the services it finds there: ads,
 * configuration, time, cloud saves, alerts and mail. A test starts a RunningGame, in some cases
 * with JSON that makes single services fail, then calls a handler and lets game time pass with
 * Play or PlayUntil. The order matters, because answers come in later frames and the callbacks
 * write into locals of the test. Results are read from those locals, from the scene or from files
 * below services.
 */
#include <gtest/gtest.h>

#include <set>

#include "RunningGame.h"
#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameSupport.h"
#include "core/time/TimeUtil.h"
#include "core/util/Util.h"
#include "engine/base/File.h"
#include "engine/screen/TextField.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/NativeWrapper.h"
#include "services/ads/AdsHandler.h"
#include "services/online/OnlineHandler.h"

TEST(LocalServices, AVideoPaysOnlyWhoWatchesItToTheEnd) {
  RunningGame game;
  ASSERT_TRUE(game.IsReady());
  AdsHandler& ads = *game.main->gameSupport->adsHandler;
  std::string told;
  // Each callback appends its word, so the one string shows which of them ran, how often and in
  // what order. The callbacks run after this lambda has returned, and therefore told lives outside
  // it.
  const auto watch = [&] {
    told.clear();
    EXPECT_TRUE(game.PlayUntil([&] { return ads.IsAdsAvailable(AdsType::RewardedVideo); }));
    ads.ShowRewardedVideo(
        "VIP", [&] { told += "shown "; }, [&] { told += "reward "; }, [&] { told += "closed"; });
    game.Play(2);
  };
  watch();
  EXPECT_TRUE(game.main->gameSupport->HasAnyProcess());
  // Two seconds into the video it can still be left early: closed is told, reward is not.
  game.Click("leaveButton");
  EXPECT_EQ(told, "shown closed");
  EXPECT_FALSE(game.main->gameSupport->HasAnyProcess());
  // A video is used up by being shown, even if it was left early. That is why watch waits for the
  // next one before it shows anything.
  EXPECT_FALSE(ads.IsAdsAvailable(AdsType::RewardedVideo));

  watch();
  // With the two seconds in watch the video has run for six, and now the reward is told before the
  // closing.
  game.Play(4);
  game.Click("SheetVideo/closeButton");
  EXPECT_EQ(told, "shown reward closed");
  game.Play(1);
  EXPECT_FALSE(game.main->gameManager->isFromAds);  // the next time away is paid again
}

TEST(LocalServices, AVideoThatHasEndedPaysOnceWithoutATap) {
  for (const bool isClosed : {false, true}) {  // the game, or nobody is there
    RunningGame game;
    ASSERT_TRUE(game.IsReady());
    const auto gems = [&] { return game.main->userData->gameplayData->currentGems; };
    const int before = gems();
    AdsHandler& ads = *game.main->gameSupport->adsHandler;
    EXPECT_TRUE(game.PlayUntil([&] { return ads.IsAdsAvailable(AdsType::RewardedVideo); }));
    ads.ShowVideoForReward("VIP", [&] { game.main->gameManager->activityManager->AddGems(7, "VIP"); });
    game.Play(7);
    EXPECT_EQ(gems(), before);  // there was time for a tap
    // Without a tap the sheet is still up after 7 seconds and gone after 12. The other round ends
    // the game at 7, with the sheet open and the reward unpaid.
    if (!isClosed) game.Play(5);
    EXPECT_EQ(Names::FindVisible(game.app->engine.Root(), "SheetVideo") != nullptr, isClosed);
    game.app->engine.Quit();
    game.Start();
    ASSERT_TRUE(game.IsReady());
    // Both ways lead to the same sum after a restart: 7 more, not 0 for the game that was ended
    // and not 14 for the one that had closed the sheet itself.
    EXPECT_EQ(gems(), before + 7);
  }
}

TEST(LocalServices, OfTwoVideosAtOnceTheFirstPlaysAndPays) {
  RunningGame game;
  ASSERT_TRUE(game.IsReady());
  AdsHandler& ads = *game.main->gameSupport->adsHandler;
  EXPECT_TRUE(game.PlayUntil([&] { return ads.IsAdsAvailable(AdsType::RewardedVideo); }));
  std::string earned;
  // The second request comes while the first is still under way. placement is captured by value
  // because the loop variable is gone when the callback runs.
  for (const char* placement : {"VIP", "Debug"})
    ads.ShowVideoForReward(placement, [&, placement] { earned += placement; });
  game.Play(6);
  game.Click("SheetVideo/closeButton");
  // A second video that paid as well would give VIPDebug, and one that took the place of the first
  // would give Debug.
  EXPECT_EQ(earned, "VIP");
}

TEST(LocalServices, AVideoThatDoesNotPlayIsSoonFollowedByAnother) {
  RunningGame game(R"({ "fails": ["showAd"] })");
  ASSERT_TRUE(game.IsReady());
  AdsHandler& ads = *game.main->gameSupport->adsHandler;
  const auto isLoaded = [&] { return ads.IsAdsAvailable(AdsType::RewardedVideo); };
  ASSERT_TRUE(game.PlayUntil(isLoaded));
  ads.ShowRewardedVideo("VIP", {}, {}, {});
  game.Play(0.1f);
  // A failed showing must leave neither a loaded video nor the state of showing one, or the game
  // would wait for an end that does not come. One second later the next is loaded.
  EXPECT_FALSE(isLoaded() || ads.IsShowingAds());
  game.Play(1);
  EXPECT_TRUE(isLoaded());
}

TEST(LocalServices, AnswerAsTheirFileSays) {
  // The gems are written as a string and the switch as a plain boolean; both forms must reach the
  // configuration.
  RunningGame game(R"({ "fails": ["getTime"], "variables": { "initialGems": "777", "useMultiplierAds": false } })");
  game.PlayUntil([&] { return game.main->gameReady; });
  const GameConfig& config = *game.main->gameConfig;
  EXPECT_EQ(config.generalConfig.initialGems, 777);
  for (auto& multiplier : config.earningMultiplierConfigs) EXPECT_FALSE(multiplier.useAds);
  EXPECT_EQ(config.eventWorldConfig.startDate, "01/01/2026 00:00:00");

  int answers = 0;
  // A success would add 100 and a failure adds 1, so a final 1 means exactly one answer, and that
  // a failure.
  game.main->gameSupport->onlineHandler->ServerGetTime([&](bool success, int64_t) { answers += success ? 100 : 1; });
  EXPECT_EQ(answers, 0);  // never inside the call
  game.Play(0.1f);
  EXPECT_EQ(answers, 1);
}

TEST(LocalServices, AlwaysHaveAnEventThatIsOpenOrAnnounced) {
  using namespace TimeUtil;
  std::set<std::string> ids;
  // An event that starts on 1 January and lasts 14 days ends on 15 January. Day 9 is 14 January
  // and still falls into it; day 12 is 17 January and needs the next event.
  for (int64_t day : {-3000, 0, 9, 12, 16, 17, 30, 3652}) {  // from 5 January 2026 on
    const int64_t now = Script::kStart + day * dayMS;
    RunningGame game(Folder().path, now);
    game.PlayUntil([&] { return game.main->gameReady; });
    const EventWorldConfig& event = game.main->gameConfig->eventWorldConfig;
    const int64_t start = Util::ToTimeStamp(event.startDate), end = Util::ToTimeStamp(event.endDate);
    EXPECT_EQ(end - start, 14 * dayMS) << day;
    // Together these two say open or announced: the end lies ahead, and the start is past or less
    // than 7 days away.
    EXPECT_GT(end, now) << day;
    EXPECT_LT(start - now, 7 * dayMS) << day;
    EXPECT_TRUE(day != 0 || end - now > 3 * dayMS);
    ids.insert(event.eventID);
  }
  // Eight days share four ids, so days of one event agree on its id and different events do not
  // all reuse the same one.
  EXPECT_EQ(ids.size(), 4u);
}

TEST(LocalServices, KeepFilesByNamesThatAreNoPaths) {
  RunningGame game;
  game.Play(0.1f);
  std::string told;
  // Uploads and, from inside that answer, downloads the same id. The result joins both: a refused
  // upload must also leave nothing to download, so nothing follows the word refused.
  const auto keep = [&](const std::string& id) {
    told.clear();
    KVX.Firebase->UploadCloudSave(id, "progress", R"({"currentGem":1})", [&](bool success) {
      told += success ? "kept " : "refused ";
      KVX.Firebase->DownloadCloudSave(id, [&](bool, const std::string& data) { told += data; });
    });
    game.Play(0.2f);
    return told;
  };
  EXPECT_EQ(keep("4711"), "kept progress");
  EXPECT_EQ(keep("../4711"), "refused ");
  EXPECT_EQ(keep(""), "refused ");
  const auto cloud = game.folder.path / "services/cloud", saves = cloud / "cloudsave_android_v2";
  // From the folder of the saves, ../4711 would lead to this path, one level up.
  EXPECT_FALSE(exists(cloud / "4711"));
  const Folder home;  // whoever shares the cloud puts a link to it in place of the saves
  // The real folder has to go first, since a link cannot be created where something exists
  // already.
  remove_all(saves);
  create_directory_symlink(home.path, saves);
  // As a name this one is as plain as 4711. It is refused because the folder is now a link, and
  // the link's target must stay empty.
  EXPECT_EQ(keep("authorized_keys"), "refused ");
  EXPECT_TRUE(is_empty(home.path));
}

TEST(LocalServices, AGameCanBeLeftAtEveryMomentOfItsStart) {
  RunningGame game(R"({"adsStart": 99})");
  // Each round gives the start one more second and then leaves the game, so the interruptions fall
  // into many different steps. None of them may keep the game from getting ready in the end.
  for (int seconds = 0; seconds < 40; ++seconds) {
    game.Play(1);
    game.Leave(5);
  }
  EXPECT_TRUE(game.IsReady());
}

TEST(LocalServices, AnswerAsUsualWhenTheirFileHasNoBottom) {
  // The brackets are nested 100,000 deep. A reader that calls itself for each level could run out
  // of stack here, so depth must be limited or handled without recursion.
  RunningGame game("{\"variables\":" + std::string(100'000, '[') + std::string(100'000, ']') + "}");
  EXPECT_TRUE(game.IsReady());
}

TEST(LocalServices, AnAlertHoldsTheGameUntilItIsClicked) {
  RunningGame game;
  ASSERT_TRUE(game.IsReady());
  NativeWrapper& phone = *game.main->gameSupport->nativeWrapper;
  EXPECT_EQ(phone.GetBundleAppVersion(), "1.4.0.0.0");
  phone.ShowAlert("News", "All rockets are back");
  // The alert counts as a process at once, before another frame has run, and only the click takes
  // it away again.
  EXPECT_TRUE(game.main->gameSupport->HasAnyProcess());
  game.Play(0.5f);
  game.Click("okButton");
  EXPECT_FALSE(game.main->gameSupport->HasAnyProcess());
}

TEST(LocalServices, AMailBeginsWithThePlayersOwnWords) {
  RunningGame game;
  ASSERT_TRUE(game.IsReady());
  game.main->gameSupport->nativeWrapper->SendSupportMail("News", "Version = 1.4.0", "support@zentara.example");
  game.Play(0.5f);
  Names::FindVisible(game.app->engine.Root(), "wordsField")->GetAll<TextField>().at(0)->SetValue("More trains, please");
  game.Click("sendButton");
  // The iterator stands on the first entry of the folder, which is enough because this test sends
  // a single mail.
  const std::filesystem::directory_iterator outbox(game.folder.path / "services/outbox");
  EXPECT_EQ(File::Read(outbox->path()),
            "To: support@zentara.example\nSubject: News\n\nMore trains, please\nVersion = 1.4.0");
}
