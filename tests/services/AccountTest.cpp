/*
 * Checks when a cloud copy of the save may be offered, loaded or replaced, and how the social
 * account is remembered, pictured and identified. Most tests lay out files as a local network and
 * cloud would hold them, start the game over them, let it play a moment and then compare the files
 * with what was there. Files are changed only while no game is running, because the start reads
 * them. The last test needs no such folder and puts a fake network under FacebookManager.
 */
#include <gtest/gtest.h>

#include "RunningGame.h"
#include "core/save/CloudSaveDataSource.h"
#include "core/save/UserData.h"
#include "core/startup/GameSupport.h"
#include "engine/base/File.h"
#include "framework/platform/FacebookManager.h"
#include "services/account/PopupCloudLoadDataOffer.h"
#include "services/local/LocalAnalytics.h"
#include "services/local/LocalHome.h"
#include "services/social/FBHandler.h"
#include "ui/frame/UIManager.h"

namespace {
constexpr char kSam[] = "3730706168";  // his id

// A player who has played before, as Sam of the local network, which keeps a copy of another device.
struct Returning : RunningGame {
  Returning(const char* services, const std::string& preview, const char* settledAccount) : RunningGame(services) {
    // Ends the game that the base class holds, so that everything below is in place before Start
    // reads it.
    app.reset();
    const auto home = folder.path / "services";
    std::filesystem::create_directories(home / "cloud/cloudsave_android_v2");
    std::filesystem::create_directories(home / "cloud/db/cloudsave_android_v2");
    File::Write(home / "profile.json", R"({"name":"Sam","isLoggedIn":true})");
    // Plain text that is no save: it can't be loaded, and any replacement is recognised by the
    // changed content.
    File::Write(Copy(), "the copy");
    // An empty preview writes no file at all, which differs from a file that is there but empty.
    if (!preview.empty()) File::Write(home / "cloud/db/cloudsave_android_v2" / (std::string(kSam) + ".json"), preview);
    // The version equals that of the usual preview, so neither side counts as newer unless a case
    // asks for it.
    const UserData played{.lastVersion = "1.4.0", .isFirstLoadGooglePlay = false};
    File::Write(folder.path / "save.json", R"({"settledSocialAccount":")" + std::string(settledAccount) +
                                               R"(","userData":)" + ToJson(played) + "}");
    Start();
  }
  std::filesystem::path Copy() const { return folder.path / "services/cloud/cloudsave_android_v2" / kSam; }
};
}  // namespace

TEST(SocialCopy, IsReplacedOnlyByWhoeverHasChosen) {
  const char kSameVersion[] = R"({"version":"1.4.0"})";
  // A copy is replaced only if its preview can be read, its version isn't newer and the choice was
  // made for this very account. 1.10.0 is newer than 1.4.0 because the parts compare as numbers;
  // as text it would sort first.
  const struct {
    const char *what, *services, *preview, *settledAccount;
    bool isOffered, isReplaced;
  } cases[] = {{"chosen before", "{}", kSameVersion, kSam, false, true},
               {"not chosen yet", "{}", kSameVersion, "", true, false},
               {"chosen for another account", "{}", kSameVersion, "4711", true, false},
               {"cannot be looked at", R"({"fails":["readRecord"]})", kSameVersion, kSam, false, false},
               {"is no preview", "{}", "<html>", kSam, true, false},
               {"is of a newer game", "{}", R"({"version":"1.10.0"})", kSam, false, false}};
  for (auto& each : cases) {
    SCOPED_TRACE(each.what);
    Returning run(each.services, each.preview, each.settledAccount);
    ASSERT_TRUE(run.IsReady());
    run.Play(1);
    EXPECT_EQ(run.main->gameSupport->fbHandler->profile.userID, kSam);
    EXPECT_EQ(run.main->gameManager->uiManager->popupCloudLoadDataOffer->isShowing, each.isOffered);
    // Called without answering any offer, so the settled account from the save is all that can
    // permit the replacement.
    run.main->gameManager->cloudSave->AutoSaveCloud();
    run.Play(1);
    EXPECT_EQ(File::Read(run.Copy()) != "the copy", each.isReplaced);
  }
}

TEST(SocialCopy, ThatCannotBeLoadedLeavesBothSidesAsTheyAre) {
  // No account is settled, so the player still has the choice before him.
  Returning run("{}", R"({"version":"1.4.0"})", "");
  ASSERT_TRUE(run.IsReady());
  run.Play(1);
  // A mark on the player's side: a load that went halfway would change or lose it.
  run.main->userData->gameplayData->currentGems = 33;
  for (const bool online : {true, false}) {  // the copy is no save; then there is no answer at all
    run.main->internetAvailable = online;
    run.main->gameManager->cloudSave->DownloadCloudSave(CloudSaveDataSource::FB);
    run.Play(1);
    // In both rounds the loading window has to close again, even when no answer comes.
    EXPECT_FALSE(Names::FindVisible(run.app->engine.Root(), "popupLoading"));
  }
  // Back online, the autosave could reach the copy again, yet a failed load is no choice and must
  // not let it be overwritten.
  run.main->internetAvailable = true;
  run.main->gameManager->cloudSave->AutoSaveCloud();
  run.Play(1);
  EXPECT_EQ(run.main->userData->gameplayData->currentGems, 33);
  EXPECT_EQ(File::Read(run.Copy()), "the copy");
}

// As a full disk leaves it.
TEST(CloudCopy, IsNotReplacedWhenItsPreviewHasBeenLost) {
  Returning run("{}", "", kSam);
  // The game is ended before the files are spoiled and started again over them.
  run.app.reset();
  const auto cloud = run.folder.path / "services/cloud";
  const auto phoneCopy = cloud / "saves/ZentaraData";
  std::filesystem::create_directories(cloud / "saves");
  for (auto& copy : {run.Copy(), phoneCopy}) File::Write(copy, "the copy");
  // Both previews exist but are empty, beside copies that are still whole. The account is settled,
  // so the lost preview is the only thing that holds the autosave back.
  File::Write(cloud / "saves/ZentaraDataPreview", "");
  File::Write(cloud / "db/cloudsave_android_v2" / (std::string(kSam) + ".json"), "");
  run.Start();
  ASSERT_TRUE(run.IsReady());
  run.Play(1);
  run.main->gameManager->cloudSave->AutoSaveCloud();
  run.Play(1);
  for (auto& copy : {run.Copy(), phoneCopy}) EXPECT_EQ(File::Read(copy), "the copy") << copy;
}

TEST(SocialAccount, IsForgottenWithTheSave) {
  Returning run("{}", R"({"version":"1.4.0"})", kSam);
  run.app.reset();
  // Only the save goes; the network's profile still says that Sam is logged in. The game has to
  // drop that login by itself, and the cloud copy has to survive.
  std::filesystem::remove(run.folder.path / "save.json");
  run.Start();
  ASSERT_TRUE(run.IsReady());
  run.Play(1);
  EXPECT_FALSE(run.main->gameSupport->fbHandler->IsLoggedIn());
  EXPECT_EQ(File::Read(run.Copy()), "the copy");
}

TEST(SocialAccount, KeepsPicturesUnderNamesThatAreNoPaths) {
  Returning run("{}", "", kSam);
  ASSERT_TRUE(run.IsReady());
  EXPECT_TRUE(exists(run.folder.path / (std::string(kSam) + "_.jpg")));
  // The slash would lead into the services folder, which exists here, so the picture isn't absent
  // merely for want of a folder.
  run.main->gameSupport->fbHandler->GetProfilePictureFor("services/x");
  run.Play(0.5f);
  EXPECT_FALSE(exists(run.folder.path / "services/x_.jpg"));
}

namespace {
// Answers at once with what the test has put into it.
struct FakeNetwork : SocialNetwork {
  std::string Name() const override { return ""; }
  void Start(Callback<> onEnd) override { onEnd(); }
  bool IsStarted() const override { return true; }
  void SetTracking(bool) override {}
  void Login(const std::vector<std::string>&, OnReply onEnd) override { onEnd(reply); }
  void Logout() override {}
  bool IsLoggedIn() const override { return false; }
  std::string UserId() const override { return "1"; }
  void Query(const std::string&, const std::string&, OnReply onEnd) override { onEnd(ids); }
  void Share(const std::string&, OnReply onEnd) override { onEnd(reply); }
  void InviteFriends(const std::string&, OnReply onEnd) override { onEnd(reply); }
  SocialReply reply, ids;
};
}  // namespace

TEST(SocialAccount, CountsNewFriendsAndKnowsItsPlayerByThisApp) {
  RunningGame run;
  ASSERT_TRUE(run.IsReady());
  FakeNetwork network;
  LocalHome home(run.folder.path, {});
  LocalAnalytics analytics(home);
  FacebookManager manager(network, analytics);
  std::string told;
  // Notes the number of newly invited friends, or -1 for a failure. The manager remembers earlier
  // ones: "5,6" gives 2, "6,7" gives 1 for the 7, and "6" gives 0. A reply without names fails,
  // and so does a cancelled one that does name a friend.
  const auto invite = [&](SocialReply reply) {
    network.reply = std::move(reply);
    manager.InviteAppRequest("", [&](bool success, int count) { told += std::to_string(success ? count : -1) + " "; });
  };
  invite({.text = R"({"to":"5,6"})"});
  invite({.text = R"({"to":"6,7"})"});
  invite({.text = R"({"to":"6"})"});
  invite({.text = "{}"});
  invite({.text = R"({"to":"8"})", .cancelled = true});
  EXPECT_EQ(told, "2 1 0 -1 -1 ");

  // The login reply is an empty object, so the login succeeds and the id depends on the query
  // alone.
  const auto login = [&](const char* ids) {
    network.reply = {.text = "{}"};
    network.ids = {.text = ids};
    manager.Login([&](bool, const std::string& id) { told = id; });
    return told;
  };
  // A player has one id for each app, and the entry with this game's app is taken: 3, not 2.
  // Without such an entry, or with an unreadable answer, the network's own user id 1 is used.
  EXPECT_EQ(login(R"({"data":[{"id":"2","app":{"id":"9"}},{"id":"3","app":{"id":"1000000000000001"}}]})"), "3");
  EXPECT_EQ(login(R"({"data":[{"id":"2","app":{"id":"9"}}]})"), "1");
  EXPECT_EQ(login("<html>"), "1");
}
