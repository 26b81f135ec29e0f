/*
 * Plays short sessions and checks what the analytics are told, by reading services/analytics.log,
 * where each event is one line of JSON. A test causes events through the game's managers or the
 * TrackingHandler and then builds a Told, which counts and finds lines by receiver and name. The
 * tests also cover the order of parameters, counters at their limit and silence without consent.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "RunningGame.h"
#include "core/economy/ActivityManager.h"
#include "core/startup/GameSupport.h"
#include "engine/base/Json.h"
#include "framework/boot/GDPRManager.h"
#include "framework/boot/KVX.h"
#include "progression/research/ResearchItem.h"
#include "progression/research/ResearchManager.h"
#include "services/analytics/TrackingHandler.h"

namespace {
// What the analytics were told, as the game has written it down.
struct Told {
  // Reads the log once. Events that come later are not in it, so a test that compares before and
  // after builds a second Told. Without a file there are simply no lines.
  explicit Told(const RunningGame& game) {
    std::ifstream file(game.folder.path / "services/analytics.log");
    for (std::string line; std::getline(file, line);) lines.push_back(line);
  }
  int Count(const std::string& to, const std::string& name) const {
    // The closing quote belongs to the start that is compared; without it, spendGems would also
    // count spendGems_3times.
    const std::string start = R"({"to":")" + to + R"(","name":")" + name + "\"";
    return int(std::ranges::count_if(lines, [&](auto& line) { return line.starts_with(start); }));
  }
  std::string Last(const std::string& name) const {
    // Goes from the end to find the latest event. The test comes before the decrement takes effect
    // in the body, so the unsigned index stops at 0 and does not wrap round.
    for (size_t i = lines.size(); i-- > 0;)
      if (lines[i].starts_with(R"({"to":"analytics","name":")" + name + "\"")) return lines[i];
    return "";
  }
  std::vector<std::string> lines;
};
}  // namespace

TEST(Tracking, TellsEventsInOrderAndCountsThem) {
  RunningGame game;
  ASSERT_TRUE(game.IsReady());
  ActivityManager& wallet = *game.main->gameManager->activityManager;
  wallet.AddGems(100, "Test");
  for (int i = 0; i < 4; ++i) wallet.BuyWithGems(1, "Instant Upgrade");
  const Told told(game);
  EXPECT_EQ(told.Count("analytics", "sessionStart"), 1);
  EXPECT_EQ(told.Count("analytics", "spendGems"), 4);
  EXPECT_EQ(told.Count("social", "spendGems_Instant Upgrade"), 4);
  // Four purchases pass the third once: the milestone is told at that moment, not again with the
  // fourth, and the fourth has none of its own.
  EXPECT_EQ(told.Count("social", "spendGems_3times"), 1);
  EXPECT_EQ(told.Count("social", "spendGems_4times"), 0);

  const std::string last = told.Last("spendGems");
  size_t at = 0;
  for (const char* key : {"playTimeActive", "playTimeTotal", "currentWorld", "totalGate", "totalRocket", "totalTrain",
                          "currentCash", "sendTrackEventOrder", "lifetimeCash", "gemsCurrent", "gemsSpend",
                          "earningCashPerMinute", "spendGemsName", "spendGemsAmount", "spendGemsOrder"}) {
    const size_t found = last.find('"' + std::string(key) + '"');
    // Each key must stand behind the one before it. Starting at 0 is no obstacle for the first, as
    // the line opens with a brace and no key can be found at 0.
    EXPECT_TRUE(found != last.npos && found > at) << key << " in " << last;
    at = found;
  }
}

TEST(Tracking, ASessionEndTellsAllThatTheGameHasCounted) {
  RunningGame game;
  ASSERT_TRUE(game.IsReady());
  TrackingHandler& tracking = *game.main->gameSupport->trackingHandler;
  tracking.trackingData->gamePlayData->gateLevelUpgrade[5] = 7;
  tracking.TrackSessionEnd();
  // A second end tells the whole snapshot again, hence 2 * 16 property events below, while the
  // first session is told only once.
  tracking.TrackSessionEnd();
  const Told told(game);
  EXPECT_EQ(told.Count("analytics", "firstSession"), 1);
  EXPECT_EQ(told.Count("analytics", "sessionEnd"), 2);
  EXPECT_EQ(std::ranges::count_if(told.lines, [](auto& line) { return line.find(R"("name":"property)") != line.npos; }),
            2 * 16);
  // Index 5 appears as gate 6, since the names count from 1. The quotes are part of the expected
  // value because numbers are written as strings here.
  EXPECT_EQ(Json::At(told.Last("propertyGate1"), "user_levelGate6"), "\"7\"");
  for (auto& line : told.lines) {
    const bool isSnapshot = line.find("\"property") != line.npos;
    // At most 25 parameters for a snapshot; the other two members are to and name. More values
    // have to be spread over further events.
    EXPECT_TRUE(!isSnapshot || Json::Members(line)->size() <= 25 + 2) << line;
  }
}

TEST(Tracking, CountsNoTimeBeyondWhatItCanHold) {  // as a damaged save may claim it
  RunningGame game;
  ASSERT_TRUE(game.IsReady());
  TrackingData& counts = *game.main->gameSupport->trackingHandler->trackingData;
  // One more second would overflow the int, which is undefined for signed numbers. Both the
  // running clock and a moved starting time have to stop at the limit.
  counts.playTimeActiveInSeconds = counts.playTimeTotalInSeconds = INT_MAX;
  game.Play(6);
  counts.SetStartTime(counts.startingTime + 60);
  EXPECT_EQ(counts.playTimeActiveInSeconds, INT_MAX);
  EXPECT_EQ(counts.playTimeTotalInSeconds, INT_MAX);
}

TEST(Tracking, AResearchIsToldOnceToEachSide) {
  RunningGame game;
  ASSERT_TRUE(game.IsReady());
  game.main->gameSupport->trackingHandler->TrackResearchSpend(
      game.main->gameManager->researchManager->GetResearchList(Buff::Target::Train).front()->baseData);
  const Told told(game);
  EXPECT_EQ(told.Count("analytics", "researchSpend"), 1);
  EXPECT_EQ(told.Count("social", "research_train_level1"), 1);
}

TEST(Tracking, NothingIsWrittenWithoutConsent) {
  RunningGame game;
  ASSERT_TRUE(game.IsReady());
  KVX.GDPR->SaveGDPR(false, true, true, true);
  // Counted after the choice was saved, so that lines written up to then do not matter.
  const size_t before = Told(game).lines.size();
  game.main->gameManager->activityManager->AddGems(1, "Test");
  EXPECT_EQ(Told(game).lines.size(), before);
}
