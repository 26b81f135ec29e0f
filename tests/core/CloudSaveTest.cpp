/*
 * Checks how the game treats the copies that a player's two accounts keep: when it loads one,
 * offers it, writes over it or leaves it alone. An account holds two parts, the small figures (the
 * preview) and the copy itself, and the game looks at the figures before it decides. The first
 * tests load a copy into a grown port, the next ones change the phone account's files between
 * starts, and the last ones hold back the game's questions and answer them one by one. In the end
 * most of them ask whether the copy was written, whether a choice was offered and whether the
 * account counts as settled.
 */
#include <sstream>

#include "core/GrownPort.h"
#include "core/save/CloudSaveData.h"
#include "core/save/CloudSaveDataPreview.h"
#include "core/save/CloudSaveDataSource.h"
#include "core/save/GetCloudPreviewDataSource.h"
#include "core/startup/GameSupport.h"
#include "core/time/TimeManager.h"
#include "core/worlds/WorldSwitch.h"
#include "engine/base/File.h"
#include "engine/screen/Text.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/GoogleCloudSaveResponse.h"
#include "framework/save/SaveDataManager.h"
#include "ground/hall/CounterManager.h"
#include "services/account/PopupCloudLoadDataOffer.h"
#include "services/account/PopupLoadData.h"
#include "services/account/PopupSetting.h"
#include "services/local/LocalAnalytics.h"
#include "services/local/LocalBackend.h"
#include "services/local/LocalHome.h"
#include "services/local/LocalPhone.h"
#include "services/social/FBHandler.h"
#include "services/store/IAPType.h"
#include "services/store/PopupStore.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

namespace {
// A larger hall with the first gate open, and the guide long done.
CloudSaveData Copy() {
  // Makes new records on each call, so a test may change its copy freely. The money, gems and
  // playing time are repeated in the figures of later tests, which rely on them being equal: 3000,
  // 77 and 3600.
  CloudSaveData copy{std::make_shared<UserData>(), std::make_shared<TrackingData>()};
  copy.userData->lastVersion = "1.4.0";
  PlayerData& player = *copy.userData->gameplayData;
  player.tutorialDatas.assign(size_t(TutorialEvent::TutorialEvent_Count), {.flags = 1});
  player.worldData = {std::make_shared<PlayerWorldData>()};
  player.worldData[0]->unlocked = player.worldData[0]->buildFinish = true;
  player.worldData[0]->counterStationProgress->isBigCounterStation = true;
  player.currentMoney = 3000;
  player.currentGems = 77;
  player.gemsFromInitial = 250;
  copy.trackingData->playTimeActiveInSeconds = 3600;
  return copy;
}

// A load runs as a change of world. It has to end first, and a few seconds later the message that
// confirms it can be closed.
void Load(RunningGame& run, const CloudSaveData& copy) {
  run.LoadFromCloud(ToJson(copy));
  EXPECT_TRUE(run.PlayUntil([&] { return !run.main->gameManager->isChangingWorld; }));
  run.Play(5);
  run.Click("popupConfirm/buttonConfirm");
}

using CloudLoad = GrownPort;
}  // namespace

TEST_F(CloudLoad, LeavesNothingOfTheProgressThatItReplaces) {
  // The expansion under way and the red mark are there so that more of the game holds on to the
  // old records.
  game->counterManager->StartExpandCounterStation();
  game->uiManager->hud->ShowButtonMapNotifRed();
  // Notes the records of the old save by their place in it, without keeping them alive. A record
  // that has not expired after the load is still held by something and could be changed there by
  // mistake.
  Holders old;
  old.Value(game->userData->gameplayData);
  CloudSaveData copy = Copy();
  copy.userData->gameplayData->isFbLoginRewardClaimed = true;
  Load(run, copy);
  for (auto& [place, record] : old.records)
    if (!place.starts_with(".worldData[2]") && !record.expired()) ADD_FAILURE() << place;  // the event stays
  EXPECT_EQ(game->userData->gameplayData->currentMoney, 3000);
  const auto shown = [this](const char* text) {
    return dynamic_cast<Text&>(*Names::FindVisible(run.app->engine.Root(), text)).PlainText();
  };
  EXPECT_EQ(shown("moneyHUD"), " $3,000");
  EXPECT_EQ(shown("gemHUD"), "77");
  EXPECT_FALSE(Names::FindVisible(run.app->engine.Root(), "buttonMapNotifRed"));
  game->uiManager->popupSetting->ShowPopup();
  run.Play(0.5f);
  // The copy says that the reward for signing in was claimed, so the button comes without it. The
  // old save's state would show both.
  EXPECT_TRUE(IsVisible("fbLoginButton"));
  EXPECT_FALSE(IsVisible("loginFbRewardRoot"));
}

TEST_F(CloudLoad, KeepsTheBiggerVault) {
  // The copy lists no purchase. The longer cap and the entry in the list can therefore come only
  // from this note, which the device keeps beside the save.
  KVX.Save->SetInteger("offlineearningpack_1", 1);  // as the store does
  Load(run, Copy());
  const PlayerData& loaded = *game->userData->gameplayData;
  EXPECT_EQ(loaded.offlineEarningDurationCap, 36'000);
  EXPECT_EQ(loaded.nonConsumableIapPurchased, std::vector<std::string>{"offlineearningpack_1"});
}

// The copy's port earned while it was played in, whether it has ever been left or not.
TEST_F(CloudLoad, OutOfTheEventWorldPaysSinceTheCopyWasPlayed) {
  CloudSaveData copy{std::make_shared<UserData>(Clone(*game->userData)), std::make_shared<TrackingData>()};
  PlayerData& saved = *copy.userData->gameplayData;
  // The copy was last played 600 s ago, and its port was never left: the claim time of 0 must not
  // count as a date. With the seconds of the journey and the load, about 610 s of earnings are
  // due.
  saved.lastPlayedTime = game->timeManager->now - 600'000;
  saved.worldData[0]->lastClaimedTime = 0;
  game->worldSwitch->SwitchToEventWorld();
  EXPECT_TRUE(Arrives());
  run.LoadFromCloud(ToJson(copy));
  EXPECT_TRUE(Arrives());
  const double earned = game->userData->gameplayData->currentMoney - saved.currentMoney;
  EXPECT_NEAR(earned / saved.worldData[0]->moneyPerSec, 610, 10);
}

TEST_F(CloudLoad, OutOfTheEventWorldEndsTheStayThere) {
  game->worldSwitch->SwitchToEventWorld();
  EXPECT_TRUE(Arrives());
  run.Play(30);
  // Taken just before the load. The event world's stamp must not be older, or the stay there would
  // be paid again as an absence.
  const int64_t left = game->timeManager->now;
  Load(run, Copy());
  EXPECT_GE(game->userData->gameplayData->GetWorldData(99)->lastClaimedTime, left);
}

TEST_F(CloudLoad, WaitsForTheEndOfAJourney) {
  const CloudSaveData copy{std::make_shared<UserData>(Clone(*game->userData)), std::make_shared<TrackingData>()};
  // An hour of absence would be worth 3600 times perSecond. The limit of 60 at the end shows that
  // it is not simply added to the money.
  copy.userData->gameplayData->lastPlayedTime -= 3'600'000;
  const double money = player->currentMoney, perSecond = player->worldData[0]->moneyPerSec;
  player->worldData[1]->firstTimeOpen = false;
  game->worldSwitch->SwitchWorld(1);
  run.Play(0.1f);
  run.LoadFromCloud(ToJson(copy));
  EXPECT_TRUE(run.PlayUntil([this] { return IsVisible("popupConfirm"); }));
  // The journey was to world 1, so world 0 shows that the copy was applied after it and not lost
  // under it.
  EXPECT_EQ(game->userData->gameplayData->currentWorld, 0);
  EXPECT_EQ(game->userData->gameplayData->worldData[0]->moneyPerSec, perSecond);
  EXPECT_LT(game->userData->gameplayData->currentMoney, money + 60 * perSecond);
}

// A game that ends there begins again where it set out.
TEST_F(CloudLoad, SavesNothingWhenAPlayerSignsInOnAJourney) {
  player->worldData[1]->firstTimeOpen = false;
  // The account counts as settled before. Signing in must take that back in memory, but must not
  // save the half-made journey along with it.
  game->userData->isFirstLoadGooglePlay = false;
  game->worldSwitch->SwitchWorld(1);
  run.Play(0.1f);
  run.main->DoAfterSignInPlatform({});
  run.Play(0.1f);
  EXPECT_TRUE(game->isChangingWorld);
  EXPECT_TRUE(game->userData->isFirstLoadGooglePlay);
  // This is what is stored, not what is in memory: still the world where the journey began.
  EXPECT_EQ(KVX.Save->GetData<UserData>("userData")->gameplayData->currentWorld, 0);
}

TEST(CloudLoadInTheGuide, LetsThePlayerGo) {
  // The guide is interrupted at three moments, since other things may be on the screen at each of
  // them. None of its overlays may stay behind, or the loaded port could not be touched.
  for (const float moment : {0.5f, 2.f, 4.f}) {
    RunningGame run;
    ASSERT_TRUE(run.IsReady());
    run.Play(moment);
    GameManager& game = *run.main->gameManager;
    EXPECT_TRUE(game.IS_ON_TUTORIAL());
    Load(run, Copy());
    run.Play(1);
    EXPECT_FALSE(game.IS_ON_TUTORIAL());
    EXPECT_FALSE(game.IS_ON_UI()) << game.GetCurrentUI();
    for (const char* left : {"guide", "spotlightCover", "blockOverlay", "hintArrow"})
      EXPECT_FALSE(Names::FindVisible(run.app->engine.Root(), left)) << left;
  }
}

// A window of the old save would pay into the new one.
TEST_F(CloudLoad, ClosesWhatIsOpen) {
  game->uiManager->ShowOfflineEarningPopup(1e9, 60'000, false);
  run.Play(1);
  EXPECT_TRUE(IsVisible("popupOfflineEarning"));
  Load(run, Copy());
  EXPECT_FALSE(IsVisible("popupOfflineEarning"));
  EXPECT_FALSE(game->IS_ON_UI()) << game->GetCurrentUI();
}

namespace {
// A player whose account at the phone has kept this.
struct AccountWithCopy : RunningGame {
  // Depends on the base's folder, which exists by then because bases are made first.
  const std::filesystem::path saves = folder.path / "services/cloud/saves";

  // The base has already built the game, but nothing has stepped yet. The files are in place
  // before the first frame.
  AccountWithCopy(const char* services, const char* preview, const char* copy) : RunningGame(services) {
    std::filesystem::create_directories(saves);
    File::Write(saves / "ZentaraDataPreview", preview);
    File::Write(saves / "ZentaraData", copy);
  }
  // Writes a save in which the first look at the account is over, then starts again. From then on
  // the game uploads by itself once the figures raise no doubt.
  void StartSettled() {  // with a game that the account's copy follows
    const UserData played{.lastVersion = "1.4.0", .isFirstLoadGooglePlay = false};
    File::Write(folder.path / "save.json", R"({"userData":)" + ToJson(played) + "}");
    Start();
  }
  std::string Copy() const { return File::Read(saves / "ZentaraData").value_or(""); }
  bool IsOffered() const { return main->gameManager->uiManager->popupCloudLoadDataOffer->isShowing; }
};
}  // namespace

// Whether the copy belongs to a newer game is not known then.
TEST(CloudSave, SparesACopyThatALaterStartCannotLookAtUntilItCan) {
  // The service refuses to read, so the game cannot learn that the figures name a newer version.
  // It has to hold its upload back on the mere doubt.
  AccountWithCopy run(R"({"fails":["readSave"]})", R"({"version":"1.5.0"})", "{}");
  run.StartSettled();
  ASSERT_TRUE(run.IsReady());
  run.Play(1);
  run.main->gameManager->cloudSave->AutoSaveCloud();
  run.Play(1);
  EXPECT_EQ(run.Copy(), "{}");

  // Now the figures are harmless and can be read. Nobody asks for an upload here: the game must
  // look again by itself within the minute and then write.
  File::Write(run.saves / "ZentaraDataPreview", R"({"version":"1.4.0"})");
  run.app->engine.Root().GetAll<LocalHome>().at(0)->settings.fails.clear();
  run.Play(61);
  EXPECT_NE(run.Copy(), "{}");
}

// A new device must not write over a copy that its player may still want.
TEST(CloudSave, SparesACopyThatTheGameCannotRead) {
  // Four ways in which a copy is no use at once. Two of them are still offered: the player may
  // choose a copy without figures or a damaged one, and only the attempt shows that it fails.
  // 1.10.0 is newer than 1.4.0 because the parts are compared as numbers; as text it would come
  // first.
  const struct {
    const char *what, *services, *preview, *copy;
    bool isOffered;
  } cases[] = {{"cannot be looked at", R"({"fails":["readSave"]})", R"({"version":"1.4.0"})", "{}", false},
               {"has no figures", "{}", "<html>", "{}", true},
               {"is of a newer game", "{}", R"({"version":"1.10.0"})", "{}", false},
               {"is damaged", "{}", R"({"version":"1.4.0"})", R"({"userData":{"gameplayDa)", true}};
  for (auto& each : cases) {
    SCOPED_TRACE(each.what);
    AccountWithCopy run(each.services, each.preview, each.copy);
    ASSERT_TRUE(run.IsReady());
    run.Play(1);
    EXPECT_EQ(run.IsOffered(), each.isOffered);
    // Leaving and coming back gives the game more occasions to write over the copy.
    run.Leave(60);
    run.Play(1);
    EXPECT_FALSE(Names::FindVisible(run.app->engine.Root(), "popupLoading"));
    if (each.isOffered) run.Click("popupCloudLoadDataOffer/buttonProceed");
    while (Names::FindVisible(run.app->engine.Root(), "popupConfirm")) run.Click("popupConfirm/buttonConfirm");
    run.Play(3);
    EXPECT_TRUE(run.main->gameManager->IS_ON_TUTORIAL());  // the player goes on
    run.main->gameManager->cloudSave->AutoSaveCloud();
    run.Play(1);
    // The same text as at the beginning, after leaving, a failed load and a direct call to save.
    EXPECT_EQ(run.Copy(), each.copy);
    EXPECT_TRUE(run.main->userData->isFirstLoadGooglePlay);  // the next start asks again
  }
}

// Whoever plays on one device is never asked, whatever befell its clock, its uploads and its save.
TEST(CloudSave, AsksBeforeItWritesOverWhatAnotherDeviceHasSavedSince) {
  // 86,400 s of 10,000,000 steps each.
  constexpr int64_t kDay = 864'000'000'000;  // in steps of 100 ns
  // The writer decides, not the time: a tablet whose clock is 900 days behind is still another
  // device. An empty writer is a game from before devices were named, and it is not asked about.
  const struct {
    const char *what, *writer;  // the latter is this device when there is none
    int64_t later;
    bool isInstalledAnew, isOffered;
  } cases[] = {{"by another device", "tablet", kDay, false, true},
               {"by another device with a slow clock", "tablet", -900 * kDay, false, true},
               {"by this device, before an older save came back", nullptr, kDay, false, false},
               {"by this device, before it was installed anew and got its save back", nullptr, kDay, true, false},
               {"by an older game", "", kDay, false, false}};
  for (auto& each : cases) {
    SCOPED_TRACE(each.what);
    AccountWithCopy run("{}", R"({"version":"1.4.0"})", "{}");
    run.StartSettled();
    ASSERT_TRUE(run.IsReady());
    run.Play(1);
    // The game must be gone before its files are changed, or it could write them once more.
    run.app.reset();
    const std::filesystem::path preview = run.saves / "ZentaraDataPreview";
    // These figures were written by the first session, so they carry the name and time that this
    // device gives itself.
    auto figures = FromJson<CloudSaveDataPreview>(File::Read(preview).value_or(""));
    ASSERT_TRUE(figures);
    figures->saveTime += each.later;
    if (each.writer) figures->device = each.writer;
    File::Write(preview, ToJson(*figures));
    // This text is no valid copy, which makes it easy to see whether an upload has replaced it.
    // Where nothing is offered, the new session has to have written over it.
    File::Write(run.saves / "ZentaraData", "the copy");
    // The device has a new name now, but its save came back. It must still know its own upload.
    if (each.isInstalledAnew) File::Write(run.folder.path / "services/device", "a new name");
    run.Start();
    ASSERT_TRUE(run.IsReady());
    run.Play(1);
    EXPECT_EQ(run.IsOffered(), each.isOffered);
    EXPECT_EQ(run.Copy() == "the copy", each.isOffered);
  }
}

// A backend may learn late in which device it is, or forget it for a while.
TEST(CloudSave, AsksNobodyWhoseDeviceIsNotAlwaysKnown) {
  AccountWithCopy run("{}", R"({"version":"1.4.0"})", "{}");
  run.StartSettled();
  // An empty name means that the device is not known. Each round starts with one state and uploads
  // in the other, and meets the figures that the round before has left, so names appear and vanish
  // in both directions.
  const struct {
    const char *atStart, *later;
  } sessions[] = {{"", "phone"}, {"", "phone"}, {"phone", ""}, {"phone", ""}};
  for (auto& each : sessions) {
    const std::filesystem::path device = run.folder.path / "services/device";
    File::Write(device, each.atStart);
    run.Start();
    ASSERT_TRUE(run.IsReady());
    run.Play(1);
    EXPECT_FALSE(run.IsOffered());
    File::Write(device, each.later);
    run.main->gameManager->cloudSave->AutoSaveCloud();
    run.Play(0.1f);
  }
}

TEST(CloudSave, SparesWhatAnotherDeviceHasSavedWhileTheGameSlept) {
  AccountWithCopy run("{}", R"({"version":"1.4.0"})", "{}");
  run.StartSettled();
  ASSERT_TRUE(run.IsReady());
  run.Play(1);
  // No frame passes between these calls. The question from the first return is still open when the
  // game sleeps again, and its answer must not count for the copy that the tablet writes
  // meanwhile.
  run.app->SetAway(true);
  run.app->SetAway(false);  // and away again before the account has answered
  run.app->SetAway(true);
  // The figures and the copy change together, as an upload from the other device would leave them.
  File::Write(run.saves / "ZentaraDataPreview", R"({"version":"1.4.0","saveTime":5,"device":"tablet"})");
  File::Write(run.saves / "ZentaraData", "the copy");
  run.app->SetAway(false);
  run.Play(1);
  run.main->gameManager->cloudSave->AutoSaveCloud();
  run.Play(1);
  EXPECT_EQ(run.Copy(), "the copy");
}

// The upload that follows the choice may never arrive.
TEST(CloudSave, AsksOnceAboutACopy) {
  // Uploads fail here, so the tablet's figures stay at the account although the player has refused
  // them.
  AccountWithCopy run(R"({"fails":["writeSave"]})", R"({"version":"1.4.0","saveTime":5,"device":"tablet"})", "{}");
  ASSERT_TRUE(run.IsReady());
  run.Play(1);
  run.Click("popupCloudLoadDataOffer/buttonClose");
  run.Click("popupConfirm/buttonConfirm");
  // Time 5 is the copy that was refused and must not be offered again. Time 6 is a later one,
  // about which nobody has decided yet.
  for (const int64_t saveTime : {5, 6}) {
    const CloudSaveDataPreview figures{.version = "1.4.0", .saveTime = saveTime, .device = "tablet"};
    File::Write(run.saves / "ZentaraDataPreview", ToJson(figures));
    run.Start();
    ASSERT_TRUE(run.IsReady());
    run.Play(1);
    EXPECT_EQ(run.IsOffered(), saveTime == 6);
  }
}

// Otherwise a device whose upload was cut off once would never save to the cloud again.
TEST(CloudSave, WritesOverDamagedFiguresWhenThePlayerGoesOn) {
  // The figures break off in the middle, as after an interrupted upload. They cannot be read, so
  // the window has no date to show and puts a dash there.
  AccountWithCopy run("{}", R"({"version":"1.4)", "{}");
  run.StartSettled();
  ASSERT_TRUE(run.IsReady());
  run.Play(1);
  EXPECT_EQ(dynamic_cast<Text&>(*Names::FindVisible(run.app->engine.Root(), "savedDateText")).PlainText(), "-");
  run.Click("popupCloudLoadDataOffer/buttonClose");
  run.Click("popupConfirm/buttonConfirm");
  run.Play(1);
  // Once the player has refused the copy, both parts are written anew and the figures can be read
  // again.
  EXPECT_TRUE(FromJson<CloudSaveDataPreview>(File::Read(run.saves / "ZentaraDataPreview").value_or("")));
  EXPECT_NE(run.Copy(), "{}");
}

// The next start would write this device's game over the one that the player wants back.
TEST(CloudSave, OutlivesAKillWhileItIsFetched) {
  AccountWithCopy run("{}", R"({"version":"1.4.0"})", "{}");
  run.StartSettled();
  ASSERT_TRUE(run.IsReady());
  run.Play(1);
  File::Write(run.saves / "ZentaraData", "of another device");
  // The game is restarted before it makes another step, so the copy is asked for but never
  // arrives. The wish to load it must have been noted by then.
  run.main->gameManager->cloudSave->DownloadCloudSave(CloudSaveDataSource::GooglePlay);
  run.Start();
  ASSERT_TRUE(run.IsReady());
  run.Play(1);
  // Offered again instead of written over, although this device had long been settled.
  EXPECT_TRUE(run.IsOffered());
  EXPECT_EQ(run.Copy(), "of another device");
}

namespace {
// Both accounts of a player: Sam's at the social network, and the phone's. What the game wants to read comes when the
// test says so.
struct TwoAccounts : RunningGame {
  using enum CloudSaveDataSource;
  // Uploads reach the local service as usual. Questions are only written down, and Tell answers
  // them by their number.
  struct Phone : LocalPhone {
    using LocalPhone::LocalPhone;
    void WriteCloudSave(const std::string& name, const std::string& data, int question) override {
      isWritten = true;
      LocalPhone::WriteCloudSave(name, data, question);
    }
    void LoadCloudSave(const std::string&, int question) override { questions.push_back(question); }
    bool isWritten = false;
    std::vector<int> questions;
  };
  // The social network's side. Figures come through ReadRecord and copies through ReadFile; both
  // wait in one list in the order in which they were asked.
  struct Network : LocalBackend {
    using LocalBackend::LocalBackend;
    using OnText = Callback<bool, const std::string&>;
    // Without knowsTime the call is dropped and onEnd is never called, as with a server that does
    // not answer.
    void CallFunction(const std::string& name, const Entries& arguments,
                      Callback<bool, const Entries&> onEnd) override {
      if (knowsTime) LocalBackend::CallFunction(name, arguments, onEnd);
    }
    void WriteFile(const std::string& folder, const std::string& name, const std::string& bytes,
                   Callback<bool> onEnd) override {
      isWritten = true;
      LocalBackend::WriteFile(folder, name, bytes, onEnd);
    }
    void ReadRecord(const std::string&, const std::string&, OnText onEnd) override { questions.push_back(onEnd); }
    void ReadFile(const std::string&, const std::string&, OnText onEnd) override { questions.push_back(onEnd); }
    bool isWritten = false, knowsTime = true;
    std::vector<OnText> questions;
  };

  // Starts later than other games, because the profile and the save have to be in the folder
  // first. hasChosen settles both accounts: the phone's by the flag in the save, the social one by
  // the id beside it. With guideFlags of 0 the guide is still to come.
  explicit TwoAccounts(bool hasChosen, int guideFlags = 1) : RunningGame(Later()) {
    File::Write(folder.path / "services/profile.json", R"({"name":"Sam","isLoggedIn":true})");
    const auto player = ::Copy().userData;
    UserData& played = *player;
    played.isFirstLoadGooglePlay = !hasChosen;
    for (TutorialData& step : played.gameplayData->tutorialDatas) step.flags = guideFlags;
    File::Write(folder.path / "save.json", R"({"settledSocialAccount":")" + std::string(hasChosen ? kSam : "") +
                                               R"(","userData":)" + ToJson(played) + "}");
    Start();
    // The services are exchanged between Start and the first frame, which IsReady brings, so that
    // the game's questions end up in the lists above.
    LocalHome& home = *app->engine.Root().GetAll<LocalHome>().at(0);
    phone.emplace(home);
    network.emplace(home);
    analytics.emplace(home);
    backend.emplace(*network, *analytics);
    KVX.Native = &*phone;
    KVX.Firebase = &*backend;
    EXPECT_TRUE(IsReady());
    game = main->gameManager;
    Play(0.1f);
  }
  // The game belongs to the base and would otherwise outlive the services that are members here.
  ~TwoAccounts() { app.reset(); }  // before its services

  bool IsVisible(const char* name) { return Names::FindVisible(app->engine.Root(), name); }
  std::string Shown(const char* text) {
    return dynamic_cast<Text&>(*Names::FindVisible(app->engine.Root(), text)).PlainText();
  }

  // The answer to the last question, or to one before it.
  void Tell(CloudSaveDataSource source, bool success, const std::string& text) {
    using enum GoogleCloudSaveResponseType;
    // Counts back from the newest question and then forgets late. With three questions and late at
    // 1, the second one is answered. Questions stay in the list, so one can be answered twice,
    // which some stories need.
    const auto asked = [late = std::exchange(late, 0)](auto& questions) { return questions.rbegin()[late]; };
    if (source == FB) return asked(network->questions)(success, text);
    // The phone's service reports an empty account as a failure of its own kind, so an empty text
    // is translated here.
    const auto type = !success ? DownloadFailOpeningSnapshot : text.empty() ? DownloadFailNoData : DownloadSuccess;
    main->OnGoogleCloudSaveFinished(ToJson(GoogleCloudSaveResponse{type, text, asked(phone->questions)}));
  }
  size_t Asked(CloudSaveDataSource source) const {
    return source == FB ? network->questions.size() : phone->questions.size();
  }
  // Signs out and in again, which makes the game forget what it knew and ask anew. The old
  // questions stay in the list, and an answer to them belongs to the account before.
  void ChangeAccount(CloudSaveDataSource source) {
    if (source == FB) {
      main->gameSupport->fbHandler->Logout();
      main->gameSupport->fbHandler->Login();
    } else {
      phone->SignOutPlatformService();
      game->cloudSave->UnsettleCloud(source);
      main->DoAfterSignInPlatform({});
    }
    Play(0.5f);
    Click(source == FB ? "continueButton" : "connectButton");
  }
  void Choose(const char* button) {
    Click(button);
    Click("popupConfirm/buttonConfirm");
  }
  // One word after the other: what the account answers, and what the player does.
  void Play(CloudSaveDataSource source, const std::string& story) {
    // After each word a tenth of a second passes, so that the game can react and ask its next
    // question before the next word answers it.
    std::istringstream words(story);
    for (std::string word; words >> word; Play(0.1f))
      if (word == "nothing") {
        // No figures may mean that only the copy is there, so the game can ask for that too. If it
        // does, this is also answered with nothing. The word figureless stops before that and
        // leaves the second answer to the story.
        const size_t asked = Asked(source);
        Tell(source, true, "");
        if (Asked(source) > asked) Tell(source, true, "");  // no copy without figures, either
      } else if (word == "figureless")
        Tell(source, true, "");
      else if (word == "game")
        Tell(source, true, R"({"version":"1.4.0","currentGem":5})");
      else if (word == "newer")
        Tell(source, true, R"({"version":"1.10.0"})");
      else if (word == "garbage")
        Tell(source, true, "<html>");
      else if (word == "failure")
        Tell(source, false, "");
      else if (word == "copy")
        Tell(source, true, ToJson(::Copy()));
      else if (word == "later") {
        // The copy's version is newer than its figures said. This comes out only after it has been
        // fetched.
        const CloudSaveData copy = ::Copy();
        copy.userData->lastVersion = "1.10.0";
        Tell(source, true, ToJson(copy));
      } else if (word == "damaged")
        Tell(source, true, R"({"userData":{"gameplayDa)");
      else if (word == "silence")
        Play(31);
      else if (word == "patience")
        Play(20);
      else if (word == "late")
        ++late;
      else if (word == "change")
        ChangeAccount(source);
      else if (word == "refuse")
        Choose("popupCloudLoadDataOffer/buttonClose");
      else if (word == "accept")
        Choose("popupCloudLoadDataOffer/buttonProceed");
      else if (word == "ok") {
        // A load, good or failed, ends with this message. It may come only after the change of
        // world, hence the wait.
        EXPECT_TRUE(PlayUntil([this] { return !game->isChangingWorld && IsVisible("popupConfirm"); }));
        Play(3);
        Click("popupConfirm/buttonConfirm");
      }
    // Holds for each story: none of them may leave the game stuck between two worlds.
    EXPECT_FALSE(game->isChangingWorld);
  }
  using RunningGame::Play;

  // Tries what the game permits at this moment and returns it as words in a fixed order. The marks
  // are cleared first, so that just the upload asked for here counts. Since each word but the last
  // brings its blank along, an account that is not settled gives a text that ends in one.
  std::string Allowed(CloudSaveDataSource source) {
    Play(0.1f);  // the last upload has arrived
    phone->isWritten = network->isWritten = false;
    game->cloudSave->AutoSaveCloud();
    std::string allowed;
    if (source == FB ? network->isWritten : phone->isWritten) allowed += "copy ";
    if (game->cloudSave->MayPay()) allowed += "goods ";
    if (game->cloudSave->MayGuide()) allowed += "guide ";
    if (!IsVisible("popupLoading")) allowed += "touch ";
    const bool isSettled =
        source == FB ? KVX.Save->GetString("settledSocialAccount") == kSam : !main->userData->isFirstLoadGooglePlay;
    return allowed + (isSettled ? "settled" : "");
  }

  static constexpr char kSam[] = "3730706168";  // his id
  std::optional<Phone> phone;
  std::optional<Network> network;
  std::optional<LocalAnalytics> analytics;
  std::optional<FirebaseManager> backend;
  GameManager* game = nullptr;
  size_t late = 0;  // questions that were asked after the one that is answered next
};
}  // namespace

TEST(CloudAccount, AllowsWhatIsKnownOfItsCopy) {
  // While a choice is offered, the player can touch the screen, but uploads, purchases and the
  // guide wait. A spared copy is not written over, while the rest goes on. It is settled only if
  // it was so before.
  const char kAll[] = "copy goods guide touch settled", kOffered[] = "touch ", kSpared[] = "goods guide touch ",
             kSparedAgain[] = "goods guide touch settled";
  // Each story is told to one account and ends with what is then allowed. An account that has not
  // answered yet holds back uploads and goods even when it was settled. A story that stops while a
  // copy is being fetched allows nothing, not even touch. A wait of 31 s ends the patience for a
  // question, and about a minute after a failure the game asks again, so "silence silence" comes
  // before a new answer.
  const struct {
    bool hasChosen;
    const char *story, *allowed;
  } cases[] = {
      {true, "", "touch settled"},
      {true, "game", kAll},
      {true, "nothing", kAll},
      {true, "garbage", kOffered},
      {true, "failure", kSparedAgain},
      {true, "newer ok", kSparedAgain},
      {false, "nothing", kAll},
      {false, "game", kOffered},
      {false, "game refuse", kAll},
      {false, "game accept", ""},
      {false, "game accept copy ok", kAll},
      {false, "game accept damaged ok", kSpared},
      {false, "game accept damaged ok silence silence game", kOffered},
      {false, "game accept later ok silence silence game", kSpared},  // its figures are older than itself
      // left by a game that ended between its two uploads
      {true, "figureless copy", kAll},
      {false, "figureless copy", kOffered},
      {false, "figureless failure", kSpared},
      {false, "patience figureless patience", kSpared},  // nobody waits twice
      // never
      {true, "silence", kSparedAgain},
      {false, "silence", kSpared},
      {false, "game accept silence ok", kSpared},
      // late
      {false, "silence nothing", kSpared},
      {false, "game accept silence ok copy", kSpared},
      {false, "game accept late game copy ok", kAll},
      // of the account before
      {true, "game change late nothing game", kOffered},
      {false, "game accept silence ok change game accept late late copy", ""},
      // twice
      {false, "game nothing", kOffered},
      {true, "game newer", kAll},
      {true, "failure failure silence silence game", kAll},
      {false, "failure silence silence nothing", kAll},
      {false, "failure silence silence game", kOffered},
      {false, "game refuse copy", kAll},
      {false, "game accept copy copy ok copy", kAll},
  };
  for (auto& each : cases)
    for (const auto source : {CloudSaveDataSource::FB, CloudSaveDataSource::GooglePlay}) {
      SCOPED_TRACE(each.story + std::string(source == CloudSaveDataSource::FB ? " of Sam" : " of the phone"));
      TwoAccounts run(each.hasChosen);
      // The other account answers first that it has nothing. Otherwise its open question would
      // hold the game back too, and the result would not show what the story did.
      run.Play(source == CloudSaveDataSource::FB ? CloudSaveDataSource::GooglePlay : CloudSaveDataSource::FB,
               "nothing");
      run.Play(source, each.story);
      EXPECT_EQ(run.Allowed(source), each.allowed);
    }
}

TEST(CloudAccounts, AreOfferedOneAfterTheOther) {
  using enum CloudSaveDataSource;
  for (const auto first : {FB, GooglePlay}) {
    TwoAccounts run(false);
    // The cover stays until both accounts have said what they have, so that the player does not
    // begin a game that is then replaced.
    EXPECT_TRUE(run.IsVisible("popupLoading"));  // a new player of the phone's account cannot begin
    run.Play(first, "game");
    run.Play(first == FB ? GooglePlay : FB, "game");
    EXPECT_FALSE(run.IsVisible("popupLoading"));
    // The window compares two games. These are the gems of the one on the device; the copy's
    // figures say 5.
    EXPECT_EQ(run.Shown("currGemText"), "77");
    run.Play(first, "accept copy ok");
    // The first account is settled and saved to again, but goods and guide still wait for the
    // second one.
    EXPECT_EQ(run.Allowed(first), "copy touch settled");
    EXPECT_TRUE(run.IsVisible("popupCloudLoadDataOffer"));
    run.Play(first, "refuse");
    EXPECT_FALSE(run.IsVisible("popupCloudLoadDataOffer"));
    for (const auto source : {FB, GooglePlay}) EXPECT_EQ(run.Allowed(source), "copy goods guide touch settled");
  }
}

// A new device loads the game from one account; the last one has saved to both. Only what holds nothing of its own may
// be written over without a question.
TEST(CloudAccounts, AreAskedAboutNoProgressTwice) {
  using enum CloudSaveDataSource;
  constexpr int64_t kSecond = 10'000'000;
  // These are the figures of the copy that the story loads. If the numbers in Copy change, they
  // have to change here as well, or none of the cases would count as the same.
  const CloudSaveDataPreview saved{"1.4.0", 1000 * kSecond, 3000, 77, 3600, "phone"};  // of what is loaded
  // Gives a changed duplicate, so a case names just what differs from saved.
  const auto with = [saved](auto change) {
    CloudSaveDataPreview other = saved;
    change(other);
    return other;
  };
  const auto poorer = [](CloudSaveDataPreview& other) { other.currentGem = 70; };
  // The second account may be written over without a question only if it holds nothing that the
  // loaded game lacks. Equal figures, 10 ms of difference, or 3 s less with no longer playing time
  // pass. More gems at a later time, more playing time, a shorter time that points to another
  // game, another device or a whole day do not.
  const struct {
    const char* what;
    CloudSaveDataPreview other;
    bool isOffered;
    CloudSaveDataPreview first = {};  // where it is not that
    int playedSince = 0;              // s, what the other copy holds beyond its figures
  } cases[] = {
      {"the same", saved, false},
      {"written a moment later", with([](auto& other) { other.saveTime += kSecond / 100; }), false},
      {"a little older", with([](auto& other) { other.saveTime -= 3 * kSecond, other.currentMoney = 400; }), false},
      {"a little younger", with([](auto& other) { other.saveTime += 3 * kSecond, other.currentGem = 727; }), true},
      {"older by a clock that was moved",
       with([](auto& other) { other.saveTime -= kSecond, other.totalPlayTime = 7200; }), true},
      {"a little older, but another game, which the device has just replaced",
       with([](auto& other) { other.saveTime -= 3 * kSecond, other.totalPlayTime = 600; }), true},
      {"the same, but for a copy whose figures were never written", saved, true, {}, 3600},
      {"older by a day", with([](auto& other) { other.saveTime -= 86'400 * kSecond; }), true},
      {"of another device", with([](auto& other) { other.device = "tablet"; }), true},
      {"of a device without a name", with([](auto& other) { other.device = ""; }), true},
      {"the same, until another device saved to the first", with(poorer), true, with(poorer)},
  };
  for (auto& each : cases)
    for (const auto first : {FB, GooglePlay})
      for (const bool isLate : {false, true}) {  // the other account answers when the game is loaded
        SCOPED_TRACE(each.what + std::string(first == FB ? ", Sam's first" : ", the phone's first") +
                     (isLate ? ", late" : ""));
        const auto second = first == FB ? GooglePlay : FB;
        TwoAccounts run(false);
        // A case that sets no figures of its own for the first account gets saved.
        run.Tell(first, true, ToJson(each.first.saveTime ? each.first : saved));
        run.Play(0.1f);
        if (isLate)
          run.Play(second, "silence");
        else
          run.Tell(second, true, ToJson(each.other));
        run.Play(0.1f);
        run.Play(first, "accept copy ok");
        if (isLate) {
          // The second account was silent until its question ran out. A minute later the game asks
          // again, and this time it gets the figures.
          run.Play(62);
          run.Tell(second, true, ToJson(each.other));
        }
        // What the second account hands over when the game looks into the copy itself. It agrees
        // with the figures in money and time, except where playedSince adds an hour that they do
        // not mention.
        const CloudSaveData copy = ::Copy();
        copy.userData->gameplayData->currentMoney = each.other.currentMoney;
        copy.trackingData->playTimeActiveInSeconds = each.other.totalPlayTime + each.playedSince;
        run.Play(0.1f);
        // Where the figures alone have settled the matter, no copy was asked for, and this goes to
        // a question that has had its answer.
        run.Tell(second, true, ToJson(copy));
        run.Play(1);
        EXPECT_EQ(run.IsVisible("popupCloudLoadDataOffer"), each.isOffered);
        EXPECT_EQ(run.Allowed(second), each.isOffered ? "touch " : "copy goods guide touch settled");
      }
}

// Otherwise one tap on the wrong account loses the port and what was bought for it everywhere.
TEST(CloudAccounts, KeepTheGameThatIsReplacedByTheOthers) {
  using enum CloudSaveDataSource;
  // What the second account has said before the other one's game is loaded, and what it says
  // afterwards. In each state its copy may be the last one of the game that is being replaced.
  const struct {
    const char *what, *before, *then;
  } cases[] = {{"follows it", "game", "game"},
               {"could not be looked at", "failure", "silence silence game"},
               {"has yet to answer", "", "game"}};
  for (auto& each : cases)
    for (const auto first : {FB, GooglePlay}) {
      SCOPED_TRACE((first == FB ? "the phone's " : "Sam's ") + std::string(each.what));
      const auto second = first == FB ? GooglePlay : FB;
      TwoAccounts run(true);
      run.Play(first, "game");
      run.Play(second, each.before);
      // Replaces the game on the device with the first account's copy, as the player would from
      // the settings.
      run.game->cloudSave->DownloadCloudSave(first);
      run.Play(first, "copy ok");
      // The first account goes on with its own game. The second must be neither written to nor
      // settled, since a settled one could be written over after a restart.
      for (const char* allowed : {"copy", "settled"}) {  // neither now nor at the next start
        EXPECT_NE(run.Allowed(first).find(allowed), std::string::npos);
        EXPECT_EQ(run.Allowed(second).find(allowed), std::string::npos);
      }
      // The figures are now held against the new game, so the second account has to be offered and
      // can be refused like another.
      run.Play(second, each.then);
      EXPECT_TRUE(run.IsVisible("popupCloudLoadDataOffer"));
      run.Play(second, "refuse");
      EXPECT_EQ(run.Allowed(second), "copy goods guide touch settled");
    }
}

// What the account says then was asked for the game before.
TEST(CloudAccounts, KeepAGameThatIsReplacedWhileItIsCompared) {
  using enum CloudSaveDataSource;
  const std::string saved = ToJson(CloudSaveDataPreview{"1.4.0", 5, 3000, 77, 3600, "phone"});
  TwoAccounts run(false);
  // Both accounts promise the same game, so after the first is loaded the second is asked for its
  // whole copy, to compare.
  for (const auto source : {FB, GooglePlay}) run.Tell(source, true, saved);
  run.Play(0.1f);
  run.Play(FB, "accept copy ok");
  // Counts the questions up to and including that comparison.
  const size_t asked = run.Asked(GooglePlay);
  // Before the comparison is answered, a different game with 5 gems is loaded from the same
  // account.
  run.game->cloudSave->DownloadCloudSave(FB);
  const CloudSaveData another = ::Copy();
  another.userData->gameplayData->currentGems = 5;
  run.Tell(FB, true, ToJson(another));
  run.Play(FB, "ok");
  // Steps back over what was asked since then, so that the answer goes to the old comparison. It
  // would have matched the earlier game, and if it were taken for the present one, the phone's
  // copy would be written over.
  run.late = run.Asked(GooglePlay) - asked;
  run.Play(GooglePlay, "copy");
  EXPECT_EQ(run.Allowed(GooglePlay).find("copy"), std::string::npos);
}

TEST(CloudAccounts, KeepTheirFiguresWhenTheOtherIsOfANewerGame) {
  using enum CloudSaveDataSource;
  const std::string saved = ToJson(CloudSaveDataPreview{"1.4.0", 5, 3000, 77, 3600, "phone"});
  for (const char* answer : {"copy", "failure"}) {
    TwoAccounts run(false);
    for (const auto source : {FB, GooglePlay}) run.Tell(source, true, saved);
    run.Play(0.1f);
    run.Play(FB, "accept copy ok");
    // Looks at the social account again, which now belongs to a newer game, while the phone's
    // account still owes its copy.
    run.game->cloudSave->GetCloudDataPreview(GetCloudPreviewDataSource::InitFB);
    run.Play(FB, "newer ok");
    // What the first account says must not throw away the phone's figures. If its copy proves
    // equal, nothing is offered. If it cannot be read, the figures are still there to offer.
    run.Play(GooglePlay, answer);  // to the question whether it holds the same
    run.Play(1);
    EXPECT_EQ(run.IsVisible("popupCloudLoadDataOffer"), answer == std::string("failure"));
  }
}

// Each would cover the other's buttons.
TEST(CloudAccounts, AreOfferedBetweenTwoStepsOfTheGuide) {
  using enum CloudSaveDataSource;
  // Settled accounts and a guide not yet begun. It waits until both questions have run out and
  // then takes the screen.
  TwoAccounts run(true, 0);
  EXPECT_FALSE(run.game->IS_ON_TUTORIAL());
  run.Play(FB, "silence");
  run.Play(GooglePlay, "silence");
  EXPECT_TRUE(run.game->IS_ON_TUTORIAL());
  run.game->cloudSave->GetCloudDataPreview(GetCloudPreviewDataSource::InitFB);
  // Figures that cannot be read call for an offer, but a step of the guide is running and the
  // window has to wait.
  run.Play(FB, "garbage");
  EXPECT_FALSE(run.IsVisible("popupCloudLoadDataOffer"));
  // Ends the running step by hand. In the gap before the next one the offer gets its turn, and the
  // guide goes on when it is answered.
  run.game->tutorialManager->StopCoroutine();
  run.game->tutorialManager->Reset();
  run.Play(1);
  EXPECT_TRUE(run.IsVisible("popupCloudLoadDataOffer"));
  EXPECT_FALSE(run.game->IS_ON_TUTORIAL());
  run.Play(FB, "refuse");
  run.Play(1);
  EXPECT_TRUE(run.game->IS_ON_TUTORIAL());
}

// The port under the question would be played at the time of the day before.
TEST(CloudAccounts, AreOfferedWhenTheTimeIsKnownAgain) {
  using enum CloudSaveDataSource;
  TwoAccounts run(true);
  for (const auto source : {FB, GooglePlay}) run.Play(source, "nothing");
  // From here on the request for the time gets no answer. After a day away the game does not know
  // how late it is and keeps its cover up.
  run.network->knowsTime = false;
  run.Leave(86'400);
  run.Play(FB, "garbage");
  // The offer is due but stays behind the cover until then.
  EXPECT_FALSE(run.IsVisible("popupCloudLoadDataOffer"));
  EXPECT_TRUE(run.IsVisible("popupLoading"));
}

// Whoever loads a game must have seen its figures, not those of the account before.
TEST(CloudAccount, IsForgottenWhenItIsLetGo) {
  TwoAccounts run(true);
  // Both accounts have shown their figures, so both could be loaded from at this point.
  for (const auto source : {CloudSaveDataSource::FB, CloudSaveDataSource::GooglePlay}) run.Play(source, "game");
  FBHandler& network = *run.main->gameSupport->fbHandler;
  network.Logout();
  network.Login();
  run.Play(1);
  run.Click("continueButton");
  // The new sign-in could not be looked at. If the old figures were still kept, the button below
  // would be open for an account whose copy nobody has seen.
  run.Play(CloudSaveDataSource::FB, "failure");
  run.game->uiManager->popupLoadData->ShowPopup();
  run.Play(0.5f);
  const auto mayLoad = [&run](const char* button) {
    return dynamic_cast<Button&>(*Names::FindVisible(run.app->engine.Root(), button)).IsInteractable();
  };
  EXPECT_TRUE(mayLoad("buttonLoadGooglePlay"));
  EXPECT_FALSE(mayLoad("buttonLoadFb"));
}

// Otherwise the player's next device promises what it does not have.
TEST(CloudAccounts, GetEachCopyUntilItIsThereAndThenItsFigures) {
  using enum CloudSaveDataSource;
  TwoAccounts run(true);
  for (const auto source : {FB, GooglePlay}) run.Play(source, "nothing");
  CloudSave& cloud = *run.game->cloudSave;
  const std::filesystem::path folder = run.folder.path / "services/cloud", copies = "cloudsave_android_v2";
  // For each account the file of the copy, the file of the figures and the record the game shows.
  // The last is a reference, so it follows when the game puts a new record there.
  const struct {
    const char* what;
    std::filesystem::path copy, figures;
    std::shared_ptr<CloudSaveDataPreview>& shown;
  } accounts[] = {{"of Sam", folder / copies / run.kSam, folder / "db" / copies / (std::string(run.kSam) + ".json"),
                   cloud.cloudSavePreviewDataFB},
                  {"of the phone", folder / "saves/ZentaraData", folder / "saves/ZentaraDataPreview",
                   cloud.cloudSavePreviewDataGoogle}};
  // Copy, stored figures and shown figures must name the same gems. Figures ahead of their copy
  // would promise what cannot be loaded.
  const auto expectGems = [](auto& account, int gems) {
    const auto copy = FromJson<CloudSaveData>(File::Read(account.copy).value_or(""));
    const auto figures = FromJson<CloudSaveDataPreview>(File::Read(account.figures).value_or(""));
    ASSERT_TRUE(copy && figures && account.shown) << account.what;
    EXPECT_EQ(copy->userData->gameplayData->currentGems, gems) << account.what;
    EXPECT_EQ(figures->currentGem, gems) << account.what;
    EXPECT_EQ(account.shown->currentGem, gems) << account.what;
  };
  // Gives each upload a number of gems of its own, by which it can be recognised in the files.
  const auto spend = [&](int left) {
    run.main->userData->gameplayData->currentGems = left;
    cloud.AutoSaveCloud();
  };
  spend(1000);
  for (auto& failing : accounts) {
    SCOPED_TRACE(std::string("fails: the copy ") + failing.what);
    run.Play(0.5f);
    // A folder with this name stands where the new copy is first written, so the upload of this
    // one account fails.
    const std::filesystem::path inTheWay = failing.copy.string() + ".new";
    std::filesystem::create_directory(inTheWay);
    // Two uploads without a frame between them: the second has to win, and 1700 must not remain
    // anywhere.
    spend(1700);
    spend(1650);
    run.Play(1);
    // The account that fails keeps 1000 in all three places, its figures included. The other one
    // has moved on to 1650.
    for (auto& account : accounts) expectGems(account, &account == &failing ? 1000 : 1650);
    std::filesystem::remove(inTheWay);
    // No new upload is asked for. The game has to repeat the failed one by itself within these ten
    // seconds.
    run.Play(10);
    for (auto& account : accounts) expectGems(account, 1650);
    // Back to the starting number, so that the second account fails under the same conditions.
    spend(1000);
  }
}

// What was paid for waits for the choice, and the player waits for what was paid for.
TEST(CloudAccounts, AreOfferedToAPlayerWhoIsBuying) {
  using enum CloudSaveDataSource;
  TwoAccounts run(false);
  // The phone's account is done with, so only the social one can hold the purchase back.
  run.Play(GooglePlay, "nothing");
  run.game->uiManager->popupStore->OnIAPButtonClick(IAPType::IAPGems1);
  run.Play(0.5f);
  run.Click("buyButton");
  // The figures arrive while the purchase is under way. The offer must come up over it, and no
  // cover may hide its buttons.
  run.Play(FB, "game");
  run.Play(2);
  EXPECT_TRUE(run.IsVisible("popupCloudLoadDataOffer"));
  EXPECT_FALSE(run.IsVisible("popupLoading"));
  // Taken after the purchase but before the choice, as the gems have to wait for it. The 650 are
  // added once the copy is refused, so they belong to the game that stays.
  const int gems = run.main->userData->gameplayData->currentGems;
  run.Play(FB, "refuse");
  run.Play(2);
  EXPECT_EQ(run.main->userData->gameplayData->currentGems, gems + 650);
}
