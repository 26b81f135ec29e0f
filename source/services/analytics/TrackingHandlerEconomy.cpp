/*
 * Reports gems, stones, purchases and videos, raising the saved counts of spends, gains and views
 * on the way. A method first raises its count, then fills the stored payload of its type, adds its
 * own keys and sends, so that payload and milestones show the new number. References returned by
 * Fill, FillBasic and FillPurchase point to the same payload that Send reads by type, which is why
 * keys added afterwards still go out. The purchase order is only read here, so the caller has to
 * keep it current.
 */
#include <algorithm>

#include "core/economy/Cost.h"
#include "core/util/Util.h"
#include "engine/base/Format.h"
#include "framework/boot/KVX.h"
#include "framework/platform/TrackingManager.h"
#include "services/analytics/TrackingHandler.h"
#include "services/store/IAPDataItem.h"

using enum TrackingType;

// ---- gems and stones

void TrackingHandler::TrackSpendGems(int amount, const std::string& source) {
  ++trackingData->spendGemsOrder;
  // Added as double, because the sum of two ints could overflow before it is brought back to an
  // int.
  trackingData->spendGemsCount = Util::Truncate<int>(double(trackingData->spendGemsCount) + amount);
  // Sent before Fill, so the sendTrackEventOrder in the SpendGems payload already includes this
  // event.
  TrackVirtualItem(VirtualGems, amount, 1, source);
  OrderedTexts& payload = Fill(SpendGems);
  payload["spendGemsName"] = source;
  payload["spendGemsAmount"] = std::to_string(amount);
  payload["spendGemsOrder"] = std::to_string(trackingData->spendGemsOrder);
  Send(SpendGems);
  // One Facebook event per source, next to a single Firebase event that names the source in its
  // payload.
  KVX.Tracking->TrackFacebookEvent("spendGems_" + source, payload);
  // Spend number 5 sends spendGems_5times without a payload, number 6 nothing.
  SendSocialAt({1, 3, 5, 7, 10, 15, 20}, trackingData->spendGemsOrder, "spendGems_{0}times");
}

void TrackingHandler::TrackVirtualItem(TrackingType type, int cost, int quantity, const std::string&) {
  ++trackingData->virtualItemSpendCount;
  TrackingItem& item = Item(type);
  item.payload["orderSpend"] = std::to_string(trackingData->virtualItemSpendCount);
  item.payload["itemSpend"] = item.eventName;
  // Firebase is told twice: here in its own form for virtual items, and below as a named event.
  // Just the named one raises sendTrackEventOrder.
  KVX.Tracking->TrackFirebaseVirtualItem(item.eventName, "Gems", cost, quantity);
  Send("player_spendVCurrency_" + item.eventName, item.payload);
  KVX.Tracking->TrackFacebookEvent("fb_mobile_spent_credits", item.payload);
}

void TrackingHandler::TrackGetGems(int amount, const std::string& source) {
  ++trackingData->getGemsOrder;
  // Widened to double for the same reason as the gems spent.
  trackingData->getGemsCount = Util::Truncate<int>(double(trackingData->getGemsCount) + amount);
  OrderedTexts& payload = Fill(GetGems);
  payload["getGemsSource"] = source;
  payload["getGemsAmount"] = std::to_string(amount);
  payload["getGemsOrder"] = std::to_string(trackingData->getGemsOrder);
  Send(GetGems);
}

void TrackingHandler::TrackSpendOres(const std::string& source, const std::string& sourceDetail, int red, int green,
                                     int blue, int yellow) {
  // Takes play time and world but not the wallet. All four colours are written on each call, so no
  // amount from an earlier event is left behind.
  OrderedTexts& payload = FillBasic(SpendOres);
  payload["spendores_name"] = source;
  payload["spendores_detail"] = sourceDetail;
  payload["spend_stoneR"] = std::to_string(red);
  payload["spend_stoneG"] = std::to_string(green);
  payload["spend_stoneB"] = std::to_string(blue);
  payload["spend_stoneY"] = std::to_string(yellow);
  Send(SpendOres);
}

void TrackingHandler::TrackGetOres(const std::string& source, int red, int green, int blue, int yellow) {
  OrderedTexts& payload = FillBasic(GetOres);
  payload["getores_source"] = source;
  payload["get_stoneR"] = std::to_string(red);
  payload["get_stoneG"] = std::to_string(green);
  payload["get_stoneB"] = std::to_string(blue);
  payload["get_stoneY"] = std::to_string(yellow);
  Send(GetOres);
}

void TrackingHandler::TrackInstantUpgrade(const std::string& source, const std::string& sourceDetail, int gems,
                                          const Cost& missing, int64_t buildTime) {
  // One total over all elements: 4 green and 6 yellow missing are told as 10.
  int ores = 0;
  for (ExplorationElement element : ElementCounts::kAll) ores += missing.elementCost[element];
  OrderedTexts& payload = FillBasic(InstantUpgrade);
  payload["instantUpgrade_name"] = source;
  payload["instantUpgrade_detail"] = sourceDetail;
  payload["instantUpgrade_spendgems"] = std::to_string(gems);
  payload["cash_bought"] = Util::CurrencyToTrackingData(missing.moneyCost);
  payload["time_bought"] = std::to_string(buildTime);
  payload["ore_bought"] = std::to_string(ores);
  Send(InstantUpgrade);
}

void TrackingHandler::TrackMultiplierVideo(int64_t remaining) {
  // Whole seconds from milliseconds, so 1999 becomes 1. Writing into the result of Fill is enough,
  // as Send takes the stored payload.
  Fill(MultiplierVideo)["activeDurationMultiplier"] = std::to_string(remaining / 1000);
  Send(MultiplierVideo);
}

// ---- purchases

OrderedTexts& TrackingHandler::FillPurchase(TrackingType type, const IAPDataItem& item) {
  const IAPConfig& config = item.config;
  // Leaves out play time and game state. A caller that wants them runs Fill for the same type as
  // well, as TrackIAP does.
  OrderedTexts& payload = Item(type).payload;
  payload["IAPID"] = item.GetCurrentId();
  payload["price"] = config.isDiscount ? config.discountPrice : config.normalPrice;
  payload["currency"] = "USD";
  payload["IAPOrder"] = std::to_string(trackingData->iapOrder);
  payload["iapGemsAmount"] = std::to_string(config.amount);
  return payload;
}

void TrackingHandler::TrackInitiatePurchase(const IAPDataItem& item) {
  const OrderedTexts& payload = FillPurchase(InitiatePurchase, item);
  Send(InitiatePurchase);
  KVX.Tracking->TrackFacebookEvent("fb_mobile_initiated_checkout", payload);
}

void TrackingHandler::TrackIAP(const IAPDataItem& item) {
  // Reads the old flag and sets it at once, so a second purchase does not come in here again.
  if (!std::exchange(trackingData->boughtFirstIAP, true)) {
    Fill(FirstBuyIAP);
    FillPurchase(FirstBuyIAP, item);
    SendToAll(FirstBuyIAP);
  }
  // Comes after the first-purchase event, which has raised sendTrackEventOrder: from 20 it is now
  // 21, and that is what this payload says.
  Fill(BuyIAP);
  const OrderedTexts& payload = FillPurchase(BuyIAP, item);
  Send(BuyIAP);
  // The payload is not refilled, so both Firebase events carry the same sendTrackEventOrder
  // although the counter rises by two.
  Send(Format("IAP_{0}", item.GetCurrentId()), payload);
  KVX.Tracking->TrackFacebookEvent("fb_mobile_purchase", payload);
  SendSocialAt({1, 2, 3, 4, 5}, trackingData->iapOrder, "purchase_{0}IAP");
}

void TrackingHandler::TrackIAPCancelled(const IAPDataItem& item) {
  const OrderedTexts& payload = FillPurchase(BuyIAPCancelled, item);
  // Named after the product, so the stored name of this type is not used.
  Send(Format("IAP_{0}_Cancelled", item.GetCurrentId()), payload);
  KVX.Tracking->TrackFacebookEvent("fb_mobile_purchase_cancelled", payload);
}

// ---- videos

void TrackingHandler::TrackWatchAds(TrackingType type, int level, const std::string& source) {
  const bool isVideo = type == WatchVideo;
  // Raises one of the two saved counters in place; whatever is not WatchVideo counts as an
  // interstitial.
  const int count = ++(isVideo ? trackingData->watchVideoCount : trackingData->watchInterstitialCount);
  // Rewarded videos are told with the full game state. Interstitials keep just the keys written
  // below.
  OrderedTexts& payload = isVideo ? Fill(type) : Item(type).payload;
  if (isVideo) {
    payload["watchVideoSource"] = source;
    payload["watchVideoOrder"] = std::to_string(count);
  } else {
    payload["fb_level"] = std::to_string(level);
    payload["orderInterstitial"] = std::to_string(count);
  }
  payload["level"] = std::to_string(level);
  if (isVideo) payload["orderVideo"] = std::to_string(count);
  // Both services get the event under its own name; Facebook then gets it again under the fixed
  // name below.
  SendToAll(type);
  KVX.Tracking->TrackFacebookEvent(isVideo ? "watchVideoRewarded" : "watchInterstitial", payload);
  // These are patterns that SendSocialAt fills in: the twentieth rewarded video gives
  // watchVideo_20times.
  SendSocialAt({1, 5, 10, 15, 20, 30, 40, 50}, count, isVideo ? "watchVideo_{0}times" : "interstitialVideo_{0}times",
               payload);
}

void TrackingHandler::TrackAdsGiveReward(const std::string& source) {
  TrackingItem& item = Item(RewardedVideoGiveReward);
  // The whole name is set anew for each reward, so nothing is left of the last source. Every space
  // is then removed: Double Cash gives rewardedVideo_DoubleCash.
  item.eventName = "rewardedVideo_" + source;
  std::erase(item.eventName, ' ');
  // Facebook alone hears of it, so sendTrackEventOrder does not change.
  KVX.Tracking->TrackFacebookEvent(item.eventName, item.payload);
}
