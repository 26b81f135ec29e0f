#include "core/UserData.h"

#include <gtest/gtest.h>

#include "framework/KVX.h"
#include "framework/SaveDataManager.h"
#include "services/TrackingData.h"

namespace {
struct UpdatedSave : testing::Test {
  UpdatedSave() {
    KVX.Save = &store;
    PlayerData& player = *user.gameplayData;
    player.currentMoney = 1e6;
    player.currentGems = 120;
    player.blueStone = 7;
    player.inventory = {{.count = 3}, {.count = 1}};
    player.nonConsumableIapPurchased = {"starterpack_1", "offlineearningpack_1"};
    player.offlineEarningDurationCap = 28800;
    store.SetData("trackingData", TrackingData{.watchVideoCount = 9, .iapOrder = 2, .boughtFirstIAP = true});
    user.lastVersion = "1.3.9";
  }
  ~UpdatedSave() override { KVX = {}; }

  SaveDataManager store;
  UserData user;
};
}  // namespace

TEST_F(UpdatedSave, KeepsEverythingButForTheNewEconomy) {
  user.Init(false, "1.5.0");
  EXPECT_TRUE(user.updateUser);
  EXPECT_EQ(user.lastVersion, "1.5.0");
  EXPECT_EQ(user.gameplayData->currentMoney, 1e6);
  EXPECT_FALSE(user.gameplayData->giveUpdateGems);
  EXPECT_EQ(store.GetData<TrackingData>("trackingData")->watchVideoCount, 9);
}

TEST_F(UpdatedSave, KeepsWhatWasPaidForWhenTheEconomyIsNew) {
  user.Init(false, "1.4.0");
  const PlayerData& player = *user.gameplayData;
  EXPECT_EQ(player.currentMoney, 0);
  EXPECT_EQ(player.currentGems, 120);
  EXPECT_EQ(player.blueStone, 7);
  EXPECT_EQ(player.inventory.size(), 2u);
  EXPECT_EQ(player.lifeTimeItemCount, 2);
  EXPECT_EQ(player.nonConsumableIapPurchased, std::vector<std::string>{"offlineearningpack_1"});
  EXPECT_EQ(player.offlineEarningDurationCap, 28800);
  EXPECT_TRUE(player.giveUpdateGems && player.earlyDisplayInvenHud && user.isResetIapData);

  const auto tracking = store.GetData<TrackingData>("trackingData");
  EXPECT_EQ(tracking->iapOrder, 2);
  EXPECT_TRUE(tracking->boughtFirstIAP);
  EXPECT_EQ(tracking->watchVideoCount, 0);

  user.gameplayData->giveUpdateGems = false;
  user.Init(false, "1.4.0");  // the next start of the same version
  EXPECT_FALSE(user.gameplayData->giveUpdateGems);
}

TEST_F(UpdatedSave, IsNoUpdateAtTheFirstStart) {
  UserData first;
  first.Init(true, "1.4.0");
  EXPECT_EQ(first.lastVersion, "1.4.0");
  EXPECT_FALSE(first.updateUser || first.gameplayData->giveUpdateGems);
}
