/*
 * Checks how the game fetches its content at the start and recovers when something is wrong with
 * it. Content comes either from ContentServer, which can spoil single answers, or from OwnContent,
 * a copy on disk that tests may change. Most tests bring about a fault, wait for the popup that
 * reports it, put the content right and press retry. The game checks bundles by checksum, so a
 * test of what is inside a bundle has to make the checksums agree first.
 */
#include <gtest/gtest.h>
#include <zip.h>

#include <algorithm>
#include <atomic>
#include <regex>

#include "PackagedContent.h"
#include "RunningGame.h"
#include "TestServer.h"
#include "core/data/DBManager.h"
#include "core/data/GameConfig.h"
#include "engine/base/File.h"
#include "ground/hall/CounterData.h"
#include "progression/event/EventWorldManager.h"

namespace {
// Gives out what the bundler has made, and lets single files go wrong.
struct ContentServer {
  // The pointers do not own their text, so it has to live as long as the server may use it.
  // Literals do, and so does a string declared before the server.
  std::atomic<const char*> wrongFile = "", wrongAnswer = "";
  std::string wrongList;       // in place of the bundler's
  std::atomic<int> asked = 0;  // for bundles and manifests
  TestServer server{[this](const std::string& request) {
    // Five characters are skipped for "GET /", and the path ends at the next space.
    const std::string path = request.substr(5, request.find(' ', 5) - 5);
    const std::string folder = path.substr(0, path.rfind('/') + 1), name = path.substr(folder.size());
    const bool isList = name == "onlineAssets.txt";
    asked += !isList;
    // A whole list of the test's own goes before the single wrong file, and it is sent as it is,
    // without the address being filled in below.
    if (isList && !wrongList.empty()) return TestServer::Answer{200, wrongList};
    if (name == wrongFile.load()) return TestServer::Answer{200, wrongAnswer.load()};
    std::string bytes = File::Read(PackagedContent() / "../online" / path).value_or("");
    // The packaged list names another address for its bundles. The end of the list is replaced, so
    // that the game asks this server for the bundles as well.
    if (const size_t url = bytes.find("\"url\": \""); isList)
      bytes = bytes.substr(0, url) + "\"url\": \"" + server.url + folder + "\"}";
    return TestServer::Answer{bytes.empty() ? 404 : 200, bytes};
  }};
};

bool IsVisible(RunningGame& game, const char* name) {
  return Names::FindVisible(game.app->engine.Root(), name) != nullptr;
}
}  // namespace

// Whatever goes wrong, the player can try again, and only what is missing comes.
TEST(LoadingPanel, OffersAnotherTryUntilAllContentIsThere) {
  // 100,000 open brackets would take a recursive reader just as deep.
  const std::string bottomless = R"({"assets": )" + std::string(100'000, '[') + std::string(100'000, ']') + "}";
  const std::pair<const char*, const char*> kFaults[] = {
      {"onlineAssets.txt", bottomless.c_str()},
      {"onlineAssets.txt", "<html>Please log in to this network</html>"},
      {"onlineAssets.txt", R"({"assets": [{"assetName": "../save.json", "manifestName": "m", "assetCRC": ""}]})"},
      {"db1", "cut"},
  };
  ContentServer content;
  // The game asks for its list as soon as it starts, so the first fault has to be in place before
  // that.
  std::tie(content.wrongFile, content.wrongAnswer) = std::pair(kFaults[0].first, kFaults[0].second);
  RunningGame game("{}", ivec2(0), content.server.url);
  for (auto& [file, answer] : kFaults) {
    content.wrongAnswer = answer;
    content.wrongFile = file;
    // In the first round there is no popup yet, and the start itself is the try.
    if (file != kFaults[0].first || answer != kFaults[0].second) game.Click("retryButton");
    ASSERT_TRUE(game.PlayUntil([&] { return IsVisible(game, "popupFailDownloadBundle"); })) << answer;
    EXPECT_FALSE(game.main->gameManager->IS_GAME_READY);
  }
  content.wrongFile = "";
  // With the last fault the list was good and the other bundles arrived. Counting from here shows
  // that they are not fetched again.
  content.asked = 0;
  game.Click("retryButton");
  EXPECT_TRUE(game.IsReady());
  EXPECT_EQ(content.asked, 2);  // db1 and its manifest
}

TEST(LoadingPanel, ReplacesADamagedBundle) {
  RunningGame game;
  ASSERT_TRUE(game.IsReady());
  const auto bundle = game.folder.path / "Bundle/db0";
  const auto sound = File::Read(bundle);
  // The game is ended before its file is cut, so that it neither holds the bundle nor writes it
  // meanwhile.
  game.app.reset();
  File::Write(bundle, sound->substr(0, 100));
  game.Start();
  EXPECT_TRUE(game.IsReady());
  EXPECT_EQ(File::Read(bundle), sound);
}

TEST(LoadingPanel, StopsWhenTheGameIsTooOld) {
  ContentServer content;
  content.wrongAnswer = R"({"assets": [], "forceUpdate": true, "url": ""})";
  content.wrongFile = "onlineAssets.txt";
  RunningGame game("{}", ivec2(0), content.server.url);
  ASSERT_TRUE(game.PlayUntil([&] { return IsVisible(game, "popupForceUpdate"); }));
  game.Click("updateButton");
  game.Play(5);
  // Pressing the button leaves the popup open, so there is no way past it into the game.
  EXPECT_TRUE(IsVisible(game, "popupForceUpdate"));
  EXPECT_FALSE(game.main->gameManager->IS_GAME_READY);
}

// A list may have checksums of another kind, or in capitals.
TEST(LoadingPanel, TakesNoErrorPageForABundle) {
  ContentServer content;
  RunningGame game("{}", ivec2(0), content.server.url);
  ASSERT_TRUE(game.IsReady());
  game.app.reset();
  const std::filesystem::directory_iterator versions(PackagedContent() / "../online/zentara/bundle/android/live");
  const std::string folder = "zentara/bundle/android/live/" + versions->path().filename().string() + "/";
  const auto list = [&](const std::string& crc, const std::string& url) {
    return R"({"assets":[{"assetName":"db0","manifestName":"db0.manifest","assetCRC":")" + crc + R"("}],"url":")" +
           url + "\"}";
  };
  // The list gives "v2" as checksum, which is unlike the one of the bundle on disk, so db0 is
  // asked for again. Such a checksum cannot tell a good file from a bad one, and the login page
  // has to be recognised by its content.
  content.wrongFile = "db0";
  content.wrongAnswer = "<html>Please log in to this network</html>";
  for (const std::string& bad : {list("v2", content.server.url + folder), list("v2", "file:///etc/")}) {
    content.wrongList = bad;
    game.Start(ivec2(0), content.server.url);
    EXPECT_TRUE(game.PlayUntil([&] { return IsVisible(game, "popupFailDownloadBundle"); })) << bad;
  }
  content.wrongFile = "";
  std::string crc = File::Checksum(*File::Read(versions->path() / "db0"));
  // The same checksum in capitals has to count as equal, or the good bundle would be refused.
  std::ranges::transform(crc, crc.begin(), ::toupper);
  content.wrongList = list(crc, content.server.url + folder);
  game.Click("retryButton");
  EXPECT_TRUE(game.IsReady());
}

TEST(LoadingPanel, FetchesABundleWithBrokenTablesAgain) {
  RunningGame game;
  ASSERT_TRUE(game.IsReady());
  game.app.reset();
  const auto bundles = game.folder.path / "Bundle";
  const std::string sound = *File::Read(bundles / "db0"), other = *File::Read(bundles / "model0");
  // The bytes of model0 are an intact bundle, but one without the tables that db0 should hold.
  File::Write(bundles / "db0", other);
  const std::string save = *File::Read(game.folder.path / "save.json");
  const std::string was = File::Checksum(sound), is = File::Checksum(other);
  ContentServer content;  // whose list names what is there
  content.wrongList = R"({"assets":[{"assetName":"db0","manifestName":"db0.manifest","assetCRC":")" + is + "\"}]}";
  // The checksum in the save is changed as well. File, save and list now agree, so the fault comes
  // to light only when the tables are read.
  File::Write(game.folder.path / "save.json", std::regex_replace(save, std::regex(was), is));
  game.Start(ivec2(0), content.server.url);
  ASSERT_TRUE(game.PlayUntil([&] { return IsVisible(game, "popupFailDownloadBundle"); }));
  // From here on the packaged list is sent again, and its checksum no longer fits the file on
  // disk.
  content.wrongList.clear();
  game.Click("retryButton");
  EXPECT_TRUE(game.IsReady());
  EXPECT_EQ(File::Read(bundles / "db0"), sound);
}

namespace {
// A copy of the content, to be changed.
struct OwnContent {
  // The members are set up in this order, and each needs the one before it.
  const Folder folder{PackagedContent() / "../online"};
  const std::string address = "file://" + folder.path.string();
  const std::filesystem::path version =
      std::filesystem::directory_iterator(folder.path / "zentara/bundle/android/live")->path();
  std::string list = *File::Read(version / "onlineAssets.txt");

  // The list is made to point at this copy, so bundles come from the changed files.
  OwnContent() { Publish(list.substr(0, list.find("\"url\"")) + "\"url\": \"file://" + version.string() + "/\"}"); }
  // The text is kept along with the file, since Change looks for the old checksum in it.
  void Publish(const std::string& newList) { File::Write(version / "onlineAssets.txt", list = newList); }
  void Change(const std::string& bundle, const char* file, const std::string& bytes) {
    const std::string was = File::Checksum(*File::Read(version / bundle));
    zip_t* zip = zip_open((version / bundle).c_str(), 0, nullptr);
    // The final 0 leaves the bytes with the caller, and libzip reads them when the archive is
    // closed. They have to live until then.
    zip_file_add(zip, file, zip_source_buffer(zip, bytes.data(), bytes.size(), 0), ZIP_FL_OVERWRITE);
    // The archive is written here, so the new checksum can be taken only afterwards.
    zip_close(zip);
    Publish(std::regex_replace(list, std::regex(was), File::Checksum(*File::Read(version / bundle))));
  }
};
}  // namespace

TEST(LoadingPanel, RefusesBundlesThatBreakALimit) {
  const std::tuple<const char*, const char*, std::string> kFaults[] = {
      {"atlas1", "PopupVIP1/index.txt", "cloud 1 1 0 0 0 0 2000000000\n"},
      {"model1", "Car001.mesh", "no model"},
  };
  for (auto& [bundle, file, bytes] : kFaults) {
    OwnContent content;
    const std::string sound = *File::Read(content.version / bundle), list = content.list;
    // Change also corrects the checksum in the list. The bundle arrives as announced, and it is
    // its content that has to be refused.
    content.Change(bundle, file, bytes);
    RunningGame game("{}", ivec2(0), content.address);
    ASSERT_TRUE(game.PlayUntil([&] { return IsVisible(game, "popupFailDownloadBundle"); })) << bundle;
    File::Write(content.version / bundle, sound);
    // Bundle and list go back together, as one without the other would fail the checksum.
    content.Publish(list);
    game.Click("retryButton");
    EXPECT_TRUE(game.IsReady()) << bundle;
  }
}

TEST(LoadingPanel, KeepsOnlyWhatTheGameKnows) {
  OwnContent content;
  // $& puts the matched text back, so the extra entry becomes the first in the list.
  content.Publish(std::regex_replace(content.list, std::regex(R"("assets": \[)"),
                                     R"($&{"assetName":"more","manifestName":"more.manifest","assetCRC":""},)"));
  File::Write(content.version / "more", "of what nobody wants");
  RunningGame game("{}", ivec2(0), content.address);
  ASSERT_TRUE(game.IsReady());
  game.app.reset();
  const auto bundles = game.folder.path / "Bundle";
  const auto count = [&] { return std::distance(std::filesystem::directory_iterator(bundles), {}); };
  // Counted before the strays are added, so an equal count after the next start means that both of
  // them are gone.
  const auto known = count();
  EXPECT_FALSE(exists(bundles / "more"));
  File::Write(bundles / "more", "of an older version");
  File::Write(bundles / "db0.7.part", "");
  game.Start(ivec2(0), content.address);
  ASSERT_TRUE(game.IsReady());
  EXPECT_EQ(count(), known);

  game.app.reset();
  const Folder home;  // a folder that somebody sends leads there
  File::Write(home.path / "letter", "");
  remove_all(bundles);
  // The bundle folder is now a link to another folder. Clearing it out must not follow the link
  // and delete the letter.
  create_directory_symlink(home.path, bundles);
  game.Start(ivec2(0), content.address);
  EXPECT_TRUE(game.IsReady());
  // One entry means that the letter is still there and that no bundle was put beside it.
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(home.path), {}), 1);
}

TEST(LoadingPanel, TakesItsListFromTheContentAlone) {
  const OwnContent content;
  // This list lies one folder above the right one and demands an update. A game that followed the
  // name to it would stop there and not get ready.
  File::Write(content.version / "../list.txt", R"({"assets": [], "forceUpdate": true, "url": ""})");
  // The second name is the first with its dots and slash written as percent codes.
  for (const char* name : {"../list.txt", "%2e%2e%2flist.txt"}) {
    RunningGame game(R"({"variables": {"matrixTreatment": ")" + std::string(name) + "\"}}", ivec2(0), content.address);
    EXPECT_TRUE(game.IsReady()) << name;
  }
}

// The worlds that are played in keep their tables.
TEST(LoadingPanel, FetchesTheNextEventIntoAGameThatStaysOpen) {
  OwnContent content;
  RunningGame run("{}", ivec2(0), content.address);
  ASSERT_TRUE(run.IsReady());
  GameManager& game = *run.main->gameManager;
  // The running event is ended first, so the next one can begin.
  game.eventWorldManager->FinishEvent();
  EventWorldConfig next = run.main->gameConfig->eventWorldConfig;
  next.eventID = "the next";
  const auto gates = game.dbManager->GetCounterDB();

  // Puts new prizes into the event's bundle, asks for the next event and gives the game three
  // seconds to fetch it.
  const auto publish = [&](const std::string& prizes) {
    content.Change("dbevent", "EventReward.tsv", prizes);
    game.eventWorldManager->BeginNext(next);
    run.Play(3);
  };
  publish("id\ttype\n");  // torn
  // The event does not begin on a table that cannot be read, and the same event can be asked for
  // again below.
  EXPECT_NE(game.eventWorldManager->eventID, "the next");
  publish("event_reward_1\tCurrency\tGems\t5\t123\n");
  EXPECT_EQ(game.eventWorldManager->eventID, "the next");
  ASSERT_EQ(game.eventWorldManager->GetMilestoneRewardList().size(), 1);
  // The requirement is the last column of the row.
  EXPECT_EQ(game.eventWorldManager->GetMilestoneRewardList()[0].requirement, 123);
  EXPECT_EQ(game.dbManager->GetCounterDB(), gates);
}
