/*
 * Declares the view of one offer, with a setter for each kind of offer that takes the data to show
 * and the callback to run on a tap. The caller decides which setter suits a row and calls it again
 * on every refresh. The gift of the day has methods of its own: one fills it, one switches it
 * between available and taken, and one keeps its timer going.
 */
#pragma once
#include <string>

#include "engine/base/Callback.h"
#include "ui/frame/BaseUI.h"

class Button;
class DailyRewardManager;
class Image;
class Text;
enum class CopyEnum;
struct DailyRewardItem;
struct ElementPackConfig;
struct IAPConfig;
struct IAPDataItem;

// One offer, in the store or in a window of its own. Its many looks show different parts of it: each setter fills those
// that the look has.
class ItemStore : public BaseUI {
public:
  // The callback already carries the pack it belongs to, so a row needs to know nothing of how the
  // purchase is made.
  void SetIAPGem(GameManager& game, const IAPDataItem& item, Callback<> onBuy);
  void SetElementPackItem(GameManager& game, const ElementPackConfig& pack, Callback<> onBuy);
  // `popupPromo` is true for a row in PopupPromo and false for a banner in the store.
  void SetIAPStarterPack(GameManager& game, const IAPDataItem& item, Callback<> onBuy, bool popupPromo);
  void SetIAPStarterPack2(GameManager& game, const IAPDataItem& item, Callback<> onBuy);
  void SetIAPMarsPack(GameManager& game, const IAPDataItem& item, Callback<> onBuy);
  void SetIAPOfflineEarning(GameManager& game, const IAPDataItem& item, Callback<> onBuy, bool popupPromo);

  void SetFreeReward(GameManager& game, const DailyRewardItem& reward, Callback<> onClaim);
  // PopupStore passes false right after a claim, without filling the row again.
  void UpdateFreeReward(bool available);
  void UpdateFreeRewardTimer(const DailyRewardManager& rewards);

  // PopupStore starts the flying gems from here once a gem pack has been bought.
  vec2 PicturePosition() const;  // on the screen

protected:
  void Bind(Binder&) override;

  void SetUp(GameManager& game, Callback<> onBuy);
  static void Write(Text* text, const std::string& words);
  static std::string Times(int count);
  void ShowGems(const IAPConfig& pack);
  void ShowTimeWarp(int minutes, CopyEnum hours);  // `hours` names the text for long ones
  void ShowContents(const IAPConfig& pack, CopyEnum hours);
  int ValueOf(const IAPConfig& pack) const;

  Text *titleText = nullptr, *descText = nullptr, *priceText = nullptr, *priceNumberText = nullptr,
       *normalText = nullptr, *quantityText = nullptr, *gemCountText = nullptr, *timeWarpText = nullptr,
       *timeWarpEarnText = nullptr, *booster1CountText = nullptr, *booster2CountText = nullptr,
       *booster3CountText = nullptr, *booster4CountText = nullptr, *bannerTitleText = nullptr, *valueTagText = nullptr,
       *oldPriceDescText = nullptr, *oldPriceText = nullptr, *oldGemCountText = nullptr, *newPriceDescText = nullptr,
       *buttonText = nullptr, *bannerPriceText = nullptr, *envelopeText = nullptr, *stonePackText = nullptr,
       *bannerButtonText = nullptr, *popupButtonText = nullptr, *saleTagText = nullptr, *remainingTimerText = nullptr,
       *inactiveDescText = nullptr, *claimedText = nullptr;
  Image *itemImage = nullptr, *itemImage1 = nullptr;
  Widget *cooldownLayout = nullptr, *activeGift = nullptr, *inactiveGift = nullptr, *giftSparkle = nullptr;
  Button *buyButton = nullptr, *claimButton = nullptr;
};
