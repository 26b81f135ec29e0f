/*
 * Sends requests and downloads to a small server inside the test and checks which callbacks come,
 * in which order, and what is left on disk. The callbacks append words to one shared log, so a
 * single comparison covers both their number and their order. Starting a transfer reports nothing
 * yet: results come out while the engine steps, which Settle does until all is quiet. The
 * component web makes calls with headers and bodies, while downloads writes files and checks them.
 */
#include <gtest/gtest.h>

#include <fstream>
#include <set>

#include "Folder.h"
#include "TestServer.h"
#include "engine/base/File.h"
#include "engine/tree/Engine.h"
#include "framework/online/WebRequestManager.h"
#include "framework/util/NetUtility.h"

namespace {
struct Web : testing::Test {
  Folder folder;  // outlives the engine, whose downloads write into it until it is gone
  Engine engine;
  WebRequestManager& web = engine.Root().Add(std::make_unique<Object>("web")).AddComponent<WebRequestManager>();
  NetUtility downloads{engine.transfers};
  std::string log;

  Callback<const std::string&> Received() {
    return [this](const std::string& text) { log += "got " + text + " "; };
  }
  Callback<> Failed() {
    return [this] { log += "failed "; };
  }
  // Waiting for the network takes no engine time: however slow the server, a frame counts 1/60 s.
  // The 15 frames leave room for transfers that are started by the end of earlier ones.
  void Settle() {  // as a driven game does: no frame while something is under way
    for (int frames = 0; frames < 15; ++frames) {
      while (engine.transfers.IsBusy()) std::this_thread::yield();
      engine.Step(1 / 60.f);
    }
  }
};
}  // namespace

TEST_F(Web, TellsSuccessFromFailureByTheStatus) {
  TestServer server([](const std::string& request) {
    // The path is the status to answer with: from "GET /404 HTTP/1.1" stoi reads what follows the
    // slash and stops at the space, which gives 404.
    return TestServer::Answer{std::stoi(request.substr(request.find('/') + 1)), "answer"};
  });
  // 201 is where the two differ: a download takes it as success, a call as failure. 200 and 202
  // suit both, 404 and 500 neither.
  const std::tuple<const char*, const char*, const char*> kCases[] = {
      {"200", "got answer ", "got answer "}, {"202", "got answer ", "got answer "}, {"201", "failed ", "got answer "},
      {"404", "failed ", "failed "},         {"500", "failed ", "failed "},
  };
  for (auto [status, asCall, asDownload] : kCases) {
    log.clear();
    web.GetAPIContent(server.url + status, "", {}, 10, Received(), Failed());
    // No callback may run inside the call itself, since the caller may not be ready for it yet.
    EXPECT_EQ(log, "");
    Settle();
    EXPECT_EQ(log, asCall) << status;
    log.clear();
    web.DownloadFile(server.url + status, 10, Received(), {}, Failed());
    Settle();
    EXPECT_EQ(log, asDownload) << status;
  }
}

TEST_F(Web, SendsTextsAndFormsAsTheServerExpectsThem) {
  std::string heard;
  // The comma keeps the request for the checks and then returns the answer.
  TestServer server([&](const std::string& request) { return heard = request, TestServer::Answer{202, "ok"}; });
  // A body makes this a POST; the call further down has an empty one and becomes a GET.
  web.GetAPIContent(server.url + "save", "{\"a\":\"ü\"}", {{"x-api-key", "key"}, {"Content-Type", "application/json"}},
                    10.7f, Received(), Failed());
  Settle();
  EXPECT_TRUE(heard.starts_with("POST /save "));
  // The body follows the blank line that ends the headers and arrives byte for byte, with the ü as
  // UTF-8.
  EXPECT_TRUE(heard.ends_with("\r\n\r\n{\"a\":\"ü\"}"));
  for (auto* header : {"x-api-key: key\r\n", "Content-Type: application/json\r\n"})
    EXPECT_NE(heard.find(header), heard.npos);

  web.GetAPIContent(server.url, "", {{"x-api-key", "key"}}, 10, Received(), Failed());
  Settle();
  EXPECT_TRUE(heard.starts_with("GET / "));
  EXPECT_NE(heard.find("x-api-key: key\r\n"), heard.npos);

  float progress = 0;
  web.UploadFile(
      server.url, "picture", std::string(100000, 'p'), "me.jpg", 10, [this] { log += "sent "; },
      [&](float share) { progress = share; }, Failed());
  Settle();
  // The file travels as a form field with its own file name, so the request is longer than the
  // 100,000 bytes of the picture.
  EXPECT_NE(heard.find("name=\"picture\"; filename=\"me.jpg\""), heard.npos);
  EXPECT_GT(heard.size(), 100000u);
  EXPECT_EQ(log, "got ok got ok sent ");
  // Progress is a share of the whole and has to end at exactly 1.
  EXPECT_EQ(progress, 1);
}

TEST_F(Web, TakesKeysToNoOtherServer) {
  std::string heard;
  TestServer other([&](const std::string& request) { return heard += request, TestServer::Answer{200, "other"}; });
  TestServer server([&](const std::string& request) {
    // The spaces make sure that the whole path in the request line is meant and not a part of some
    // other text.
    if (request.find(" /here ") != request.npos) return TestServer::Answer{200, "here"};
    const bool staysHere = request.find(" /stay ") != request.npos;
    // Status 307 asks for the same request again at the new place, with method and body unchanged,
    // so a client that simply obeyed would hand over the key.
    return TestServer::Answer{307, "", "Location: " + (staysHere ? "/here" : other.url) + "\r\n"};
  });
  for (const char* way : {"stay", "leave"}) {
    web.GetAPIContent(server.url + way, "{}", {{"x-api-key", "secret"}}, 10, Received(), Failed());
    Settle();
  }
  // The other server hears nothing at all, not even a request without the key: the call fails
  // instead.
  EXPECT_EQ(heard, "");
  // A download carries no headers of the caller, so it may follow to the other server.
  web.DownloadFile(server.url + "leave", 10, Received(), {}, Failed());
  Settle();
  EXPECT_EQ(log, "got here failed got other ");
}

TEST_F(Web, GivesUpAfterTheTimeoutAndGoesOnAfterABadListener) {
  // Atomic because the server's handler reads it on another thread while the test steps the
  // engine.
  std::atomic<bool> sleeps = true;
  TestServer server([&](const std::string&) {
    while (sleeps) std::this_thread::yield();
    return TestServer::Answer{200, "late"};
  });
  web.GetAPIContent(server.url, "", {}, 0.5f, Received(), Failed());
  // This request fails at once and its listener throws. The frames must go on all the same, and
  // the timeout of the other request must still be reported.
  web.GetAPIContent("file:///no/such/file", "", {}, 9, Received(), [] { throw std::runtime_error("bad listener"); });
  // 0.5 s are 30 frames of 1/60 s: after 29 nothing is reported, after 38 the failure is.
  for (int frames = 0; frames < 29; ++frames) engine.Step(1 / 60.f);
  EXPECT_EQ(log, "");
  for (int frames = 0; frames < 9; ++frames) engine.Step(1 / 60.f);
  EXPECT_EQ(log, "failed ");
  // Lets the server answer after all. The request was already given up, so its late answer adds
  // nothing to the log.
  sleeps = false;
  Settle();
  EXPECT_EQ(log, "failed ");
}

TEST_F(Web, DownloadsManyFilesOneAfterTheOtherAndInOrder) {
  const int kFiles = 20;  // more than are fetched at once
  std::set<std::string> started;
  int64_t received = 0;
  // A set, so the count of 20 below means 20 different addresses.
  downloads.oneStarted = [&](const DownloadSpec& spec) { started.insert(spec.url); };
  downloads.allCompleted = [this] { log += "all"; };
  for (int i = 0; i < kFiles; ++i) {
    const std::string name = std::string(1, char('a' + i));
    std::ofstream(folder.path / name) << std::string(100000, name[0]);
    downloads.DownloadFile(
        {.url = "file://" + (folder.path / name).string(),
         .savePath = folder.path / (name + ".copy"),
         .onComplete = [this, name](const DownloadSpec&, const Transfer& t) { log += name + t.error; },
         .onProgress =
             [&](const DownloadSpec&, int64_t now, int64_t total) {
               EXPECT_EQ(total, 100000);
               // Counts a file when its last byte is reported, so the sum is 20 * 100,000 only if
               // that happens once for each file.
               if (now == total) received += now;
             }});
  }
  EXPECT_EQ(log, "");
  Settle();
  // The letters stand in the order of the requests, although several files are fetched at once,
  // and "all" follows the last one. An error text would show up behind its letter.
  EXPECT_EQ(log, "abcdefghijklmnopqrstall");
  EXPECT_EQ(started.size(), 20u);
  EXPECT_EQ(received, 20 * 100000);
  EXPECT_EQ(File::Read(folder.path / "t.copy"), std::string(100000, 't'));
}

TEST_F(Web, KeepsTheOldFileUnlessTheNewOneIsRight) {
  TestServer server([](const std::string& request) {
    return request.starts_with("GET /missing") ? TestServer::Answer{404, "sorry"}
                                               : TestServer::Answer{200, "123456789"};
  });
  const auto place = folder.path / "bundle";
  std::string error;
  // Returns what lies at the target afterwards, so each check sees whether the old file survived.
  auto fetch = [&](const std::string& name, const std::string& crc) {
    downloads.DownloadFile({.url = server.url + name,
                            .savePath = place,
                            .crc = crc,
                            .onComplete = [&](const DownloadSpec&, const Transfer& t) { error = t.error; }});
    Settle();
    return File::Read(place).value_or("none");
  };
  std::ofstream(place) << "old";
  EXPECT_EQ(fetch("missing", ""), "old");
  EXPECT_EQ(error, "the server answers 404");
  // The wanted checksum is one higher than the CRC-32 of "123456789", cbf43926. The download
  // itself succeeds, but the old file must stay.
  EXPECT_EQ(fetch("bundle", "cbf43927"), "old");
  EXPECT_EQ(error, "the checksum is cbf43926, not cbf43927");
  EXPECT_EQ(fetch("bundle", "cbf43926"), "123456789");
  EXPECT_EQ(error, "");
  EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.path), {}), 1);  // nothing half done lies around
}

TEST_F(Web, CancelledDownloadsSaySoAndForgottenOnesDoNot) {
  TestServer server([](const std::string&) {
    // Keeps the answer back for a moment, so that cancelling and forgetting meet a download that
    // is still under way.
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    return TestServer::Answer{};
  });
  auto fetch = [&] {
    downloads.DownloadFile({.url = server.url,
                            .savePath = folder.path / "file",
                            .onComplete = [&](const DownloadSpec&, const Transfer& t) {
                              log += t.error.empty() ? "done " : t.error + " ";
                            }});
  };
  fetch();
  downloads.CancelAll();
  Settle();
  EXPECT_EQ(log, "cancelled ");
  fetch();
  // Unlike CancelAll this drops the callbacks, so the log gains no word for the second download
  // and only "done " for the third.
  downloads.CleanUpWebClients();
  fetch();  // the same file, while the forgotten download still ends
  while (engine.transfers.IsBusy()) engine.Step(1 / 60.f);
  Settle();
  EXPECT_EQ(log, "cancelled done ");
  fetch();  // still under way when the game quits
}

TEST_F(Web, EndsWhatHasNoEnd) {
  std::atomic<int> asked = 0;
  TestServer server([&](const std::string& request) {
    ++asked;
    // /again redirects to itself without end. The limit on asked shows that the client gives up
    // after a bounded number of hops.
    return request.starts_with("GET /again") ? TestServer::Answer{302, "", "Location: /again\r\n"}
                                             : TestServer::Answer{200, std::string(5000, 'x')};
  });
  web.DownloadFile(server.url + "again", 10, Received(), {}, Failed());
  Settle();
  EXPECT_EQ(log, "failed ");
  EXPECT_LT(asked, 20);
  std::string error;
  // The answer has 5000 bytes, one more than most allows. It ends as an error, and the part
  // received so far must not stay in the folder.
  downloads.DownloadFile({.url = server.url + "long",
                          .savePath = folder.path / "long",
                          .most = 4999,
                          .onComplete = [&](const DownloadSpec&, const Transfer& t) { error = t.error; }});
  Settle();
  EXPECT_EQ(error, "the answer is longer than 4999 bytes");
  EXPECT_TRUE(std::filesystem::is_empty(folder.path));
}
