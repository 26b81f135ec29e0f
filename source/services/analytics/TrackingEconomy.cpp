// What the analytics hear of gems, ores, purchases and videos.
#include <algorithm>

#include "core/economy/Cost.h"
#include "core/util/Util.h"
#include "engine/base/Format.h"
#include "services/analytics/TrackingHandler.h"
#include "services/store/IAPDataItem.h"

using Values = Analytics::Parameters;

// Only an exact hit counts. With milestones 1, 3 and 5 a counter that goes 3, 4, 5 hits twice, and
// one that jumped from 2 to 4 would miss the 3.
static bool IsAmong(int count, std::initializer_list<int> milestones) {
  return std::ranges::count(milestones, count) > 0;
}
// Takes 64 bits so that plain counts and long durations go through the same conversion.
static std::string Text(int64_t number) { return std::to_string(number); }

// Overwrites the keys it is given and leaves the rest. Payloads are kept between events, so a key
// that a later call does not set again goes out with its old value.
static void Put(Values& payload, const Values& values) {
  for (auto& [key, value] : values) payload[key] = value;
}

// The event's own values go in last and win over a basic field of the same key. The result refers
// to the stored item, so the next fill of the same type changes it too.
const TrackingItem& TrackingHandler::Fill(TrackingType type, const Values& values) {
  TrackingItem& item = GetTrackingItem(type);
  FillPayloadBasic(item.payload);
  Put(item.payload, values);
  return item;
}

// Game state goes in first, then Fill adds play time, world and the event's own values to the same
// stored payload. That is why the first result need not be kept.
const TrackingItem& TrackingHandler::FillWithGame(TrackingType type, const Values& values) {
  FillPayloadBasicGame(GetTrackingItem(type).payload);
  return Fill(type, values);
}

// ---- gems and ores

void TrackingHandler::TrackSpendGems(int amount, const std::string& source) {
  // Raised before use, so the first spend after a count of 0 is number 1. The payload and the
  // milestone check below share this one value.
  const int order = ++trackingData->spendGemsOrder;
  trackingData->spendGemsCount += amount;
  // Goes out before the payload below is filled, and its Firebase event raises
  // sendTrackEventOrder. If that stood at 10, the spendGems payload says 11 and the counter ends
  // at 12.
  TrackVirtualItem(TrackingType::VirtualGems);
  const TrackingItem& item =
      FillWithGame(TrackingType::SpendGems,
                   {{"spendGemsName", source}, {"spendGemsAmount", Text(amount)}, {"spendGemsOrder", Text(order)}});
  TrackFirebaseEvent_(item.eventName, item.payload);
  TrackSocialEvent(Format("spendGems_{0}", source), item.payload);
  // The third spend also sends spendGems_3times, with no payload; the fourth sends nothing more.
  if (IsAmong(order, {1, 3, 5, 7, 10, 15, 20})) TrackSocialEvent(Format("spendGems_{0}times", order), {});
}

// Sends just the two keys set here, without play time or game state. For VirtualGems the item is
// called Gems, so the Firebase event becomes player_spendVCurrency_Gems. The counter is shared by
// whatever types are passed in.
void TrackingHandler::TrackVirtualItem(TrackingType type) {
  TrackingItem& item = GetTrackingItem(type);
  Put(item.payload, {{"orderSpend", Text(++trackingData->virtualItemSpendCount)}, {"itemSpend", item.eventName}});
  TrackFirebaseEvent_(Format("player_spendVCurrency_{0}", item.eventName), item.payload);
  TrackSocialEvent("fb_mobile_spent_credits", item.payload);
}

void TrackingHandler::TrackGetGems(int amount, const std::string& source) {
  const int order = ++trackingData->getGemsOrder;
  trackingData->getGemsCount += amount;
  Send(FillWithGame(TrackingType::GetGems,
                    {{"getGemsSource", source}, {"getGemsAmount", Text(amount)}, {"getGemsOrder", Text(order)}}));
}

// Uses Fill, so play time and world go along but not the wallet. A colour that was not spent is
// still sent, as 0.
void TrackingHandler::TrackSpendOres(const std::string& source, const std::string& sourceDetail, int red, int green,
                                     int blue, int yellow) {
  Send(Fill(TrackingType::SpendOres, {{"spendores_name", source},
                                      {"spendores_detail", sourceDetail},
                                      {"spend_stoneR", Text(red)},
                                      {"spend_stoneG", Text(green)},
                                      {"spend_stoneB", Text(blue)},
                                      {"spend_stoneY", Text(yellow)}}));
}

void TrackingHandler::TrackGetOres(const std::string& source, int red, int green, int blue, int yellow) {
  Send(Fill(TrackingType::GetOres, {{"getores_source", source},
                                    {"get_stoneR", Text(red)},
                                    {"get_stoneG", Text(green)},
                                    {"get_stoneB", Text(blue)},
                                    {"get_stoneY", Text(yellow)}}));
}

void TrackingHandler::TrackInstantUpgrade(const std::string& source, const std::string& sourceDetail, int gems,
                                          const Cost& missing, int64_t buildTime) {
  // The colours are added up into one number: 3 red and 2 blue missing are told as 5 ores.
  int ores = 0;
  for (auto stone : ElementCounts::kAll) ores += missing.elementCost[stone];
  Send(Fill(TrackingType::InstantUpgrade, {{"instantUpgrade_name", source},
                                           {"instantUpgrade_detail", sourceDetail},
                                           {"instantUpgrade_spendgems", Text(gems)},
                                           {"cash_bought", Util::CurrencyToTrackingData(missing.moneyCost)},
                                           {"time_bought", Text(buildTime)},
                                           {"ore_bought", Text(ores)}}));
}

// The time left comes in milliseconds and goes out in whole seconds, the rest cut off: 90500
// becomes 90.
void TrackingHandler::TrackMultiplierVideo(int64_t remaining) {
  Send(FillWithGame(TrackingType::MultiplierVideo, {{"activeDurationMultiplier", Text(remaining / 1000)}}));
}

// ---- purchases

static Values Describe(const IAPDataItem& item, int order) {
  const IAPConfig& config = item.config;
  return {{"IAPID", item.GetCurrentId()},
          {"price", config.isDiscount ? config.discountPrice : config.normalPrice},
          {"currency", "USD"},
          {"IAPOrder", Text(order)},
          {"iapGemsAmount", Text(config.amount)}};
}

void TrackingHandler::TrackInitiatePurchase(const IAPDataItem& item) {
  TrackingItem& event = GetTrackingItem(TrackingType::InitiatePurchase);
  // Reads the purchase order without raising it, so several checkouts begun before the order
  // changes carry the same number.
  Put(event.payload, Describe(item, trackingData->iapOrder));
  Send(event);
  TrackSocialEvent("fb_mobile_initiated_checkout", event.payload);
}

void TrackingHandler::TrackIAP(const IAPDataItem& item) {
  const int order = trackingData->iapOrder;
  const Values purchase = Describe(item, order);
  // The exchange sets the flag and gives back its old value in one step, so the first purchase
  // sends this extra event and later ones skip it. It goes out before the event for the purchase
  // itself.
  if (!std::exchange(trackingData->boughtFirstIAP, true))
    TrackGeneric(FillWithGame(TrackingType::FirstBuyIAP, purchase));
  const TrackingItem& event = FillWithGame(TrackingType::BuyIAP, purchase);
  Send(event);
  // A second Firebase event with the product in its name and the same payload.
  TrackFirebaseEvent_(Format("IAP_{0}", item.GetCurrentId()), event.payload);
  TrackSocialEvent("fb_mobile_purchase", event.payload);
  // The order is not raised here, so it must already count this purchase when the method is
  // called. An order of 0 hits no milestone.
  if (IsAmong(order, {1, 2, 3, 4, 5})) TrackSocialEvent(Format("purchase_{0}IAP", order), {});
}

// The stored event name is not sent. Firebase gets a name built from the product, the social
// network a fixed one.
void TrackingHandler::TrackIAPCancelled(const IAPDataItem& item) {
  TrackingItem& event = GetTrackingItem(TrackingType::BuyIAPCancelled);
  Put(event.payload, Describe(item, trackingData->iapOrder));
  TrackFirebaseEvent_(Format("IAP_{0}_Cancelled", item.GetCurrentId()), event.payload);
  TrackSocialEvent("fb_mobile_purchase_cancelled", event.payload);
}

// ---- videos

void TrackingHandler::TrackWatchAds(TrackingType type, int level, const std::string& source) {
  // Any type but WatchVideo is counted and described as an interstitial.
  const bool isReward = type == TrackingType::WatchVideo;
  // The choice yields the counter itself, not a copy, so the increment lands in the saved data.
  const int count = ++(isReward ? trackingData->watchVideoCount : trackingData->watchInterstitialCount);
  TrackingItem& event = GetTrackingItem(type);
  // The result can be dropped because it is the same stored item that event refers to. Rewarded
  // videos carry the game state and the source, interstitials just level and order.
  if (isReward)
    FillWithGame(type, {{"watchVideoSource", source},
                        {"watchVideoOrder", Text(count)},
                        {"level", Text(level)},
                        {"orderVideo", Text(count)}});
  else
    Put(event.payload, {{"fb_level", Text(level)}, {"orderInterstitial", Text(count)}, {"level", Text(level)}});
  TrackGeneric(event);
  TrackSocialEvent(isReward ? "watchVideoRewarded" : "watchInterstitial", event.payload);
  // Unlike the milestones of gems and purchases, these carry the payload. The tenth interstitial
  // sends interstitialVideo_10times.
  if (IsAmong(count, {1, 5, 10, 15, 20, 30, 40, 50}))
    TrackSocialEvent(Format("{0}_{1}times", event.eventName, count), event.payload);
}

void TrackingHandler::TrackAdsGiveReward(const std::string& source) {
  TrackingItem& event = GetTrackingItem(TrackingType::RewardedVideoGiveReward);
  // Replaces the stored name on each call, so that sources do not pile up in it. Spaces are then
  // taken out: a source of Free Gems gives rewardedVideo_FreeGems.
  event.eventName = Format("rewardedVideo_{0}", source);
  std::erase(event.eventName, ' ');
  TrackSocialEvent(event.eventName, event.payload);
}
