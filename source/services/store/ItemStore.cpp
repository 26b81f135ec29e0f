/*
 * Fills one shop entry, whichever kind of offer it shows. One class serves many layouts, each with
 * only some of the bound widgets, so texts go through Write, which skips those that are absent.
 * Each public setter begins with SetUp, because the helpers after it read the stored game. The
 * pack setters then share ShowContents for the gems and boosters, and add their own titles, prices
 * and tags. The daily gift uses its own claim button, and its state and timer are updated
 * separately.
 */
#include "services/store/ItemStore.h"

#include <algorithm>

#include "core/data/AssetManager.h"
#include "core/data/ElementPackConfig.h"
#include "core/data/GameConfig.h"
#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/Timer.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "engine/screen/Button.h"
#include "engine/screen/Careful.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "progression/modifiers/BoosterItem.h"
#include "progression/modifiers/BoosterManager.h"
#include "progression/offers/DailyRewardItem.h"
#include "progression/offers/DailyRewardManager.h"
#include "services/store/IAPHandler.h"

BIND(ItemStore, BaseUI, titleText, descText, priceText, priceNumberText, normalText, quantityText, gemCountText,
     timeWarpText, timeWarpEarnText, booster1CountText, booster2CountText, booster3CountText, booster4CountText,
     bannerTitleText, valueTagText, oldPriceDescText, oldPriceText, oldGemCountText, newPriceDescText, buttonText,
     bannerPriceText, envelopeText, stonePackText, bannerButtonText, popupButtonText, saleTagText, remainingTimerText,
     inactiveDescText, claimedText, itemImage, itemImage1, cooldownLayout, activeGift, inactiveGift, giftSparkle,
     buyButton, claimButton)

void ItemStore::SetUp(GameManager& newGame, Callback<> onBuy) {
  // Stored first, as the Show helpers and ValueOf reach the managers through it.
  game = &newGame;
  Careful::Restart(*object);
  // A layout may lack the button, and the callback is then dropped.
  if (buyButton) buyButton->onClick.Set(std::move(onBuy));
}

void ItemStore::Write(Text* text, const std::string& words) {
  // The null check lets a setter write all texts of an offer, whatever the layout holds. Widgets
  // used without such a check, like itemImage in SetIAPGem, have to be in the layout.
  if (text) text->SetText(words);
}

vec2 ItemStore::PicturePosition() const { return itemImage->ScreenPosition(); }

std::string ItemStore::Times(int count) { return Format("x{0}", count); }

// ---- for gems and for the money of the world outside

void ItemStore::SetIAPGem(GameManager& newGame, const IAPDataItem& item, Callback<> onBuy) {
  SetUp(newGame, std::move(onBuy));
  Write(quantityText, TextUtil::Gem2Formatter(item.config.amount));
  Write(priceText, item.GetCurrentPrice());
  // The pictures are numbered from 1 and the types from 0: IAPGems1 asks for picture 1, IAPGems5
  // for picture 5.
  itemImage->SetPicture(game->assetManager->GetIAPImage(int(Util::ToEnum<IAPType>(item.config.iapType)) + 1));
}

void ItemStore::SetElementPackItem(GameManager& newGame, const ElementPackConfig& pack, Callback<> onBuy) {
  SetUp(newGame, std::move(onBuy));
  Write(titleText, TextUtil::ToUpper(pack.name));
  Write(descText, Say(CopyEnum::ELEMENTS_SUBHEADER_DESC, pack.rewardCount));
  // The price is in gems, so it comes from the config and is not asked from the store.
  Write(priceText, TextUtil::Gem2Formatter(pack.price));
}

// ---- packs

void ItemStore::ShowGems(const IAPConfig& pack) {
  Write(gemCountText, Util::CountToString(pack.amount));
  if (itemImage) itemImage->SetPicture(game->assetManager->GetIAPImageByAmount(pack.amount));
}

void ItemStore::ShowTimeWarp(int minutes, CopyEnum hours) {
  const double earning = game->boosterManager->GetTimeWarpEarning(float(minutes));
  Write(timeWarpText,
        TextUtil::ToUpper(minutes <= 60 ? Say(CopyEnum::TIME_MINUTE, minutes) : Say(hours, minutes / 60)));
  // Without any earning to promise, a general heading takes the place of the sum.
  Write(timeWarpEarnText, earning > 0
                              ? "+" + TextUtil::Coin3Formatter(Util::CurrencyToString(earning), game->IS_IN_EVENT_WORLD)
                              : Say(CopyEnum::TIMEWARP_HEADER));
  if (itemImage1) itemImage1->SetPicture(game->assetManager->GetTimeWarpImageByPower(float(minutes)));
}

void ItemStore::ShowContents(const IAPConfig& pack, CopyEnum hours) {
  ShowGems(pack);
  // The slot depends on the type and not on the place in the list, so a catalogue may reorder its
  // boosters freely. The default starter pack shows x2 in all four slots and a warp of 240 minutes
  // as 4 hours. Types without a slot are passed over.
  for (const IAPBooster& booster : pack.iapBoosters) switch (Util::ToEnum<BoosterType>(booster.type)) {
      case BoosterType::ReduceAllUpgradePrice:
        Write(booster1CountText, Times(booster.amount));
        break;
      case BoosterType::IncreaseAllTicketPrice:
        Write(booster2CountText, Times(booster.amount));
        break;
      case BoosterType::MultiplyTrainCap:
        Write(booster3CountText, Times(booster.amount));
        break;
      case BoosterType::MultiplyRocketCap:
        Write(booster4CountText, Times(booster.amount));
        break;
      case BoosterType::TimeWarp:
        ShowTimeWarp(booster.amount, hours);
        break;
      case BoosterType::StonePackMedium:
        Write(stonePackText, Say(CopyEnum::PACK_MARS_MEDIUM_PACK));
        break;
      default:
        break;
    }
}

// How many times its price the pack is worth, in gems: the smallest bag of them costs as much.
int ItemStore::ValueOf(const IAPConfig& pack) const {
  const int bag = game->main->gameSupport->iapHandler->GetItem(IAPType::IAPGems1).config.amount;
  const auto& offers = game->boosterManager->GetBoosterList();
  int gems = pack.amount;
  for (const IAPBooster& part : pack.iapBoosters) {
    const auto type = Util::ToEnum<BoosterType>(part.type);
    const bool isTimeWarp = type == BoosterType::TimeWarp;  // one, of so many minutes
    // A time warp must match in its minutes as well, because warps of different length are
    // separate offers with their own prices.
    const auto offer = std::ranges::find_if(offers, [&](auto& item) {
      return item->baseData.type == type && (!isTimeWarp || int(item->baseData.buff.power) == part.amount);
    });
    // A warp counts once, since its amount is minutes: 240 adds the price of one warp, while a
    // MultiplyTrainCap of 2 adds twice its price. A part that is not on offer adds nothing.
    if (offer != offers.end()) gems += (isTimeWarp ? 1 : part.amount) * (*offer)->baseData.GetPrice();
  }
  // Rounded down to whole bags: a pack worth 2650 gems against a bag of 650 gives 4. The lower
  // bound of 1 prevents a division by zero if the bag is configured with no gems.
  return gems / std::max(bag, 1);
}

void ItemStore::SetIAPStarterPack(GameManager& newGame, const IAPDataItem& item, Callback<> onBuy, bool popupPromo) {
  SetUp(newGame, std::move(onBuy));
  ShowContents(item.config, CopyEnum::TIME_HOUR);
  Write(titleText, Say(CopyEnum::PACK_STARTER_HEADER));
  // Here priceText is only wording, and the price itself stands in priceNumberText. The popupPromo
  // flag chooses the wording of this text and of the sale tag, nothing else.
  Write(priceText, Say(popupPromo ? CopyEnum::PACK_STARTER_PRICE_BIG : CopyEnum::PACK_STARTER_PRICE_SMALL));
  Write(priceNumberText, item.GetCurrentPrice());
  Write(descText, Say(CopyEnum::PACK_STARTER_DESC));
  Write(normalText, Say(CopyEnum::PACK_STARTER_DESC_2));
  Write(saleTagText, Say(popupPromo ? CopyEnum::PACK_STARTER_TAG_BIG : CopyEnum::PACK_STARTER_TAG,
                         Format("{0}X", ValueOf(item.config))));
}

void ItemStore::SetIAPStarterPack2(GameManager& newGame, const IAPDataItem& item, Callback<> onBuy) {
  SetUp(newGame, std::move(onBuy));
  ShowContents(item.config, CopyEnum::TIME_HOUR);
  // The first starter pack serves as the "before" side of the comparison, so its price and gems
  // follow the catalogue and the store.
  const IAPDataItem& old = game->main->gameSupport->iapHandler->GetItem(IAPType::IAPStarterPack);
  Write(titleText, Say(CopyEnum::PACK_STARTER2_HEADER));
  Write(bannerTitleText, Say(CopyEnum::PACK_STARTER2_BANNER_HEADER));
  Write(priceText, item.GetCurrentPrice());
  Write(descText, Say(CopyEnum::PACK_STARTER2_DESC));
  Write(normalText, Say(CopyEnum::PACK_STARTER2_DESC_2));
  Write(saleTagText, Say(CopyEnum::PACK_STARTER2_RIBBON_2, item.config.saleTag));
  // Unlike the sale tag, which is taken from the config, this value is calculated from the
  // contents.
  Write(valueTagText, Say(CopyEnum::PACK_STARTER2_RIBBON, ValueOf(item.config)));
  Write(oldPriceDescText, Say(CopyEnum::PACK_STARTER2_BEFORE));
  Write(oldPriceText, old.GetCurrentPrice());
  Write(oldGemCountText, Util::CountToString(old.config.amount));
  Write(newPriceDescText, Say(CopyEnum::PACK_STARTER2_NOW));
  Write(buttonText, Say(CopyEnum::PACK_STARTER2_BUTTON));
}

void ItemStore::SetIAPMarsPack(GameManager& newGame, const IAPDataItem& item, Callback<> onBuy) {
  SetUp(newGame, std::move(onBuy));
  ShowContents(item.config, CopyEnum::TIME_HOUR_SHORT);
  // The texts of the banner and of the pop-up are both written, and each layout takes those it
  // has.
  Write(titleText, Say(CopyEnum::PACK_MARS_TITLE));
  Write(priceText, Say(CopyEnum::PACK_MARS_BUTTON_DESC_2, item.GetCurrentPrice()));
  Write(bannerPriceText, Say(CopyEnum::PACK_MARS_BANNER_BUTTON_DESC_1, item.GetCurrentPrice()));
  Write(bannerButtonText, Say(CopyEnum::PACK_MARS_BANNER_BUTTON_DESC_2));
  Write(popupButtonText, Say(CopyEnum::PACK_MARS_BUTTON_DESC_1, item.config.worthValue));
  // The worth is shown only if it differs from the normal price. The two are compared as text:
  // "4.99" and "4.99" hide it, but "5" and "5.00" would count as different.
  if (popupButtonText) popupButtonText->SetActive(item.config.worthValue != item.config.normalPrice);
  Write(envelopeText, Say(CopyEnum::PACK_MARS_GOLD_ENVELOPE, item.config.amount3));
  Write(descText, Say(CopyEnum::PACK_STARTER_DESC));
  Write(normalText, Say(CopyEnum::PACK_STARTER_DESC_2));
}

void ItemStore::SetIAPOfflineEarning(GameManager& newGame, const IAPDataItem& item, Callback<> onBuy, bool popupPromo) {
  SetUp(newGame, std::move(onBuy));
  constexpr int kHour = 3600;  // s
  // Both caps are in seconds and are cut to whole hours. This one is the general cap of the game
  // config, not what the player has now.
  const auto now = int(game->main->gameConfig->offlineEarningConfig.durationCap) / kHour;
  const int bigger = item.config.amount / kHour;
  const auto atMost = [](int hours) { return TextUtil::ToUpper(Say(CopyEnum::TIME_MAX_HOUR, hours)); };
  Write(priceText,
        Say(popupPromo ? CopyEnum::PACK_OFFLINE_EARNING_PRICE_BIG : CopyEnum::PACK_OFFLINE_EARNING_PRICE_SMALL,
            item.GetCurrentPrice()));
  Write(normalText, atMost(now));
  Write(quantityText, atMost(bigger));
  Write(descText, Say(CopyEnum::PACK_OFFLINE_EARNING_DESC));
  Write(saleTagText, Say(popupPromo ? CopyEnum::PACK_OFFLINE_EARNING_TAG_BIG : CopyEnum::PACK_OFFLINE_EARNING_TAG,
                         Format("{0}%", bigger * 100 / std::max(now, 1))));
}

// ---- the gift of the day

void ItemStore::SetFreeReward(GameManager& newGame, const DailyRewardItem& reward, Callback<> onClaim) {
  // The gift is not bought, so the buy button gets an empty callback and onClaim goes to
  // claimButton below.
  SetUp(newGame, {});
  // The text and the picture are both chosen with this answer, so that they describe the same
  // reward.
  const bool canExplore = game->featureManager->IsFeatureUnlocked(Feature::Exploration);
  const int instead = game->main->gameConfig->generalConfig.alternateDailyRewardValue;
  Write(titleText, Say(CopyEnum::BOOSTERS_FREE_GIFT_RIBBON));
  Write(claimedText, Say(CopyEnum::BOOSTERS_FREE_GIFT_BUTTON_CLAIMED));
  Write(inactiveDescText, Say(CopyEnum::BOOSTERS_FREE_GIFT_INACTIVE_TEXT));
  // The duration is in milliseconds: 30000 is shown as 30s. It is written for every reward, but
  // cooldownLayout is shown only for a booster that has a duration.
  Write(quantityText, Format("{0}s", reward.boosterDuration / 1000));
  Write(descText, Say(CopyEnum::BOOSTERS_FREE_GIFT_TEXT, reward.GetDesc(canExplore, instead)));
  cooldownLayout->SetActive(reward.IsBoosterWithDuration());
  itemImage->SetPicture(
      game->assetManager->GetFreeRewardImage(reward.rewardType, reward.boosterType, reward.elementType, canExplore));
  claimButton->SetActive(true);
  giftSparkle->SetActive(true);
  claimButton->onClick.Set(std::move(onClaim));
}

void ItemStore::UpdateFreeReward(bool available) {
  // Exactly one of the two layouts is visible, so both have to be switched together.
  activeGift->SetActive(available);
  inactiveGift->SetActive(!available);
}

void ItemStore::UpdateFreeRewardTimer(const DailyRewardManager& rewards) {
  // While a gift is waiting there is nothing to count down, and the text is left alone.
  if (!rewards.HasFreeReward())
    Write(remainingTimerText, Say(CopyEnum::BOOSTERS_FREE_GIFT_INACTIVE_TIMER, rewards.timer->GetString()));
}
