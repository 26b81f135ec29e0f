/*
 * Moves a save on to the running version and lets a cloud copy take its place. Init compares the
 * saved version with the current one and, on the new economy's version, swaps the progress for a
 * fresh one that keeps the purchases. Both Init and OverrideData can replace gameplayData, so a
 * PlayerData pointer taken earlier may refer to the old progress.
 */
#include "core/save/UserData.h"

#include <algorithm>

#include "core/data/Parameter.h"
#include "core/util/TextUtility.h"
#include "framework/boot/KVX.h"
#include "framework/save/SaveDataManager.h"
#include "services/analytics/TrackingData.h"

// This version has a new economy: progress starts afresh, but the player keeps what was paid for.
static constexpr char kNewEconomy[] = "1.4.0";
static constexpr char kOfflinePack[] = "offlineearningpack_1";

static std::shared_ptr<PlayerData> WhatWasPaidFor(const PlayerData& old) {
  auto fresh = std::make_shared<PlayerData>();
  fresh->currentGems = old.currentGems;
  fresh->redStone = old.redStone;
  fresh->greenStone = old.greenStone;
  fresh->blueStone = old.blueStone;
  fresh->yellowStone = old.yellowStone;
  fresh->inventory = old.inventory;
  fresh->lifeTimeItemCount = int(old.inventory.size());
  if (std::ranges::count(old.nonConsumableIapPurchased, kOfflinePack)) {
    fresh->nonConsumableIapPurchased = {kOfflinePack};
    fresh->offlineEarningDurationCap = old.offlineEarningDurationCap;
  }
  fresh->giveUpdateGems = fresh->earlyDisplayInvenHud = true;
  return fresh;
}

static void StartTrackingAnew() {
  const auto old = KVX.Save->GetData<TrackingData>(Parameter::TRACKINGDATA_KEY);
  // Without earlier tracking data there are no purchases to carry over.
  if (!old) return;
  TrackingData fresh;
  fresh.iapOrder = old->iapOrder;
  fresh.boughtFirstIAP = old->boughtFirstIAP;
  KVX.Save->SetData(Parameter::TRACKINGDATA_KEY, fresh);
}

void UserData::Init(bool firstTimePlaying, const std::string& currentVersion) {
  // Makes both versions equal, so the check below returns and a new player does not count as
  // updated.
  if (firstTimePlaying) lastVersion = currentVersion;
  const auto last = TextUtility::ParseVersion(lastVersion), current = TextUtility::ParseVersion(currentVersion);
  if (last >= current) return;  // going back to an older version is no update
  if (currentVersion == kNewEconomy) {
    StartTrackingAnew();
    isResetIapData = true;
    gameplayData = WhatWasPaidFor(*gameplayData);
  }
  updateUser = true;
  lastVersion = currentVersion;
}

void UserData::OverrideData(const UserData& other) {
  adsRemoved = other.adsRemoved;
  referralData = other.referralData;
  sessionTime = other.sessionTime;
  // Copies the pointer: afterwards this save and other share one PlayerData, and a change through
  // either shows in both.
  gameplayData = other.gameplayData;
  database = other.database;
  rateApp = other.rateApp;
}

void UserData::SetReferralData(const std::string& userId, const std::vector<std::string>& links) {
  referralData->userId = userId;
  referralData->links = links;
}
