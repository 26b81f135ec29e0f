#include <gtest/gtest.h>

#include <atomic>

#include "PackagedContent.h"
#include "RunningGame.h"
#include "TestServer.h"
#include "engine/base/File.h"

namespace {
// Gives out what the bundler has made, and lets single files go wrong.
struct ContentServer {
  std::atomic<const char*> wrongFile = "", wrongAnswer = "";
  std::atomic<int> asked = 0;  // for bundles and manifests
  TestServer server{[this](const std::string& request) {
    const std::string path = request.substr(5, request.find(' ', 5) - 5);
    const std::string folder = path.substr(0, path.rfind('/') + 1), name = path.substr(folder.size());
    const bool isList = name == "onlineAssets.txt";
    asked += !isList;
    if (name == wrongFile.load()) return TestServer::Answer{200, wrongAnswer.load()};
    std::string bytes = File::Read(PackagedContent() / "../online" / path).value_or("");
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
  const std::pair<const char*, const char*> kFaults[] = {
      {"onlineAssets.txt", "<html>Please log in to this network</html>"},
      {"onlineAssets.txt", R"({"assets": [{"assetName": "../save.json", "manifestName": "m", "assetCRC": ""}]})"},
      {"db1", "cut"},
  };
  ContentServer content;
  std::tie(content.wrongFile, content.wrongAnswer) = std::pair(kFaults[0].first, kFaults[0].second);
  RunningGame game("{}", ivec2(0), content.server.url);
  for (auto& [file, answer] : kFaults) {
    content.wrongAnswer = answer;
    content.wrongFile = file;
    if (file != kFaults[0].first || answer != kFaults[0].second) game.Click("retryButton");
    ASSERT_TRUE(game.PlayUntil([&] { return IsVisible(game, "popupFailDownloadBundle"); })) << answer;
    EXPECT_FALSE(game.main->gameManager->IS_GAME_READY);
  }
  content.wrongFile = "";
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
  EXPECT_TRUE(IsVisible(game, "popupForceUpdate"));
  EXPECT_FALSE(game.main->gameManager->IS_GAME_READY);
}
