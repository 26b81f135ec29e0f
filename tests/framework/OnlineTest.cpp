/*
 * Plays the running game against a small server inside the test and checks what is asked of it and
 * what becomes of its answers. Requests are noted in heard and answered by the function in answer,
 * which the tests replace as they go. Answers arrive while the game plays, so Settle comes before
 * a look at the results.
 */
#include <gtest/gtest.h>

#include "RunningGame.h"
#include "TestServer.h"
#include "engine/base/Json.h"
#include "engine/net/Transfers.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/KVX.h"
#include "framework/online/InboxManager.h"
#include "framework/online/OnlineManager.h"
#include "framework/save/SaveDataManager.h"

namespace {
// The game with a service of its own behind it.
struct Online : testing::Test {
  TestServer server{[this](const std::string& request) {
    heard.push_back(request);
    return answer(request);
  }};
  std::vector<std::string> heard;
  std::function<TestServer::Answer(const std::string&)> answer = [](auto&) { return TestServer::Answer{200, "{}"}; };
  RunningGame game;

  Online() {
    game.PlayUntil([this] { return game.main->initialized; });
    // The last character of the address is cut off, as the paths asked for bring their own slash.
    KVX.Online->Init(server.url.substr(0, server.url.size() - 1), 60, 30);
  }
  void Settle() { game.Play(0.5f); }
  std::string Heard(size_t i, const char* member) const {
    // The body follows the blank line. Json::At gives a member as it is written, so texts keep
    // their quotes.
    return Json::At(heard.at(i).substr(heard.at(i).find("\r\n\r\n") + 4), member).value_or("none");
  }
};
}  // namespace

TEST_F(Online, SpeaksToTheServiceAsItExpects) {
  std::string told;
  const auto count = [&](bool success, int installs) { told = (success ? "yes " : "no ") + std::to_string(installs); };
  answer = [](auto&) { return TestServer::Answer{202, R"({"count_install":3})"}; };
  KVX.Online->ServerGetReferralCount("me", -1, count);
  EXPECT_EQ(told, "");
  Settle();
  EXPECT_EQ(told, "yes 3");
  EXPECT_TRUE(heard.at(0).starts_with("POST /referral/?count "));
  for (const std::string& header :
       {"x-api-key: " + KVX.Config->GetTesmaraAPIKey(), std::string("Content-Type: application/json")})
    EXPECT_NE(heard[0].find(header + "\r\n"), std::string::npos);
  EXPECT_TRUE(heard[0].ends_with(R"({"user_id":"me","count_install":-1})"));

  // 201 fails although 202 passed above, and so does a 200 whose body is not JSON.
  const std::pair<int, const char*> kFailures[] = {{500, "{}"}, {201, "{}"}, {200, "<html>"}};
  for (auto [status, body] : kFailures) {
    answer = [=](auto&) { return TestServer::Answer{status, body}; };
    KVX.Online->ServerGetReferralCount("me", -1, count);
    Settle();
    EXPECT_EQ(told, "no 0") << status << body;
    // Cleared, so that a callback that does not come cannot pass for the failure before it.
    told.clear();
  }
  KVX.Online->Init("", 60, 30);  // as we ship it
  KVX.Online->ServerGetReferralCount("me", -1, count);
  Settle();
  EXPECT_EQ(told, "no 0");
}

TEST_F(Online, ReferralsTakeTheFirstTwoParts) {
  // Without a second part the type is "1"; a third part is dropped.
  const std::tuple<const char*, const char*, const char*> kCases[] = {
      {"abc", "\"abc\"", "\"1\""}, {"abc,2", "\"abc\"", "\"2\""}, {"abc,2,x", "\"abc\"", "\"2\""}};
  for (auto [ids, id, type] : kCases) {
    heard.clear();
    KVX.Online->ServerUpdateReferral(ids, "me", {});
    Settle();
    EXPECT_EQ(Heard(0, "shorten_id"), id);
    EXPECT_EQ(Heard(0, "url_type"), type);
  }
}

TEST_F(Online, WhatIsDoneWithMessagesIsToldUntilItIsConfirmed) {
  InboxManager& inbox = *KVX.Inbox;
  const std::string list =
      R"({"inbox":[{"info_id":7,"reward_1":"100,GEM","reward_2":"2500,MONEY"},{"info_id":8},{"info_id":9,"reward_1":"7,TIMEWARP","reward_2":"9,TIMEWARP"}]})";
  answer = [&](const std::string& request) {
    return TestServer::Answer{request.starts_with("POST /inbox/?list") ? 200 : 500, list};
  };
  inbox.SyncInbox();
  inbox.SyncInbox();  // one at a time
  Settle();
  ASSERT_EQ(heard.size(), 1u);
  ASSERT_EQ(inbox.inboxItems.size(), 3u);
  // Both rewards of this message are timewarps, 7 and 9: the later one replaces the earlier, they
  // are not added up.
  EXPECT_EQ(inbox.inboxItems[2].gift.timewarp, 9);

  const InboxGift gift = inbox.Claim(7);
  EXPECT_EQ(gift.gem, 100);
  EXPECT_EQ(gift.money, 2500);
  EXPECT_EQ(inbox.Claim(99).gem, 0);
  inbox.Delete(7);
  Settle();
  EXPECT_EQ(Heard(1, "action"), "0");
  // The service answered 500, so both actions stay in the save in the order they were done, the
  // claim as 1 and the deletion as 0.
  EXPECT_EQ(KVX.Save->GetString("PendingInboxKey"), R"({"items":[{"id":7,"action":1},{"id":7,"action":0}]})");

  inbox.SyncInbox();
  Settle();
  EXPECT_EQ(heard.size(), 4u);  // refused: nothing is fetched
  answer = [&](const std::string& request) {
    return TestServer::Answer{200,
                              request.starts_with("POST /inbox/?list") ? list : R"({"info_id":[7,7],"action":[1,0]})"};
  };
  // The two saved actions go out together before the list is asked for. Once confirmed they are
  // struck from the save, and the fresh list brings all three messages again.
  inbox.SyncInbox();
  Settle();
  EXPECT_EQ(Heard(4, "info_id"), "[7,7]");
  EXPECT_EQ(KVX.Save->GetString("PendingInboxKey"), R"({"items":[]})");
  EXPECT_EQ(inbox.inboxItems.size(), 3u);
}
