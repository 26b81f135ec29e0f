/*
 * Draws one prize slot of the vending machine. Refresh writes name, picture, power and claimed
 * state from the prize data, and DoUpdate then switches the button and the video signs as videos
 * come and go. Both depend on isClaimed, which Refresh copies from the prize, so a claim shows
 * only after another Refresh.
 */
#include "popups/boosts/VendingMachineUIItem.h"

#include "core/data/AssetManager.h"
#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "departures/attractions/VendingMachineItemData.h"
#include "engine/base/Format.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"

BIND(VendingMachineUIItem, Component, objVideoAvailable, objVideoLoading, textItemName, textItemPower, textButtonGet,
     textPower, imagePower, bgColor, imageItem, buttonGetImage, buttonGet)

static CopyEnum NameOf(VendingMachineItemType type) {
  switch (type) {
    case VendingMachineItemType::ReduceAllUpgradePrice:
      return CopyEnum::VENDINGMACHINE_REWARD_TICKETPRICE;
    case VendingMachineItemType::MultiplyTrainCap:
      return CopyEnum::VENDINGMACHINE_REWARD_TRAINCAP;
    case VendingMachineItemType::MultiplyRocketCap:
      return CopyEnum::VENDINGMACHINE_REWARD_ROCKETCAP;
    case VendingMachineItemType::MultiplySpeedGate:
      return CopyEnum::VENDINGMACHINE_REWARD_GATESPEED;
    case VendingMachineItemType::Gems:
      return CopyEnum::VENDINGMACHINE_REWARD_GEMS;
    case VendingMachineItemType::Element:
      return CopyEnum::VENDINGMACHINE_REWARD_ELEMENT;
    // Serves time warps, but also any type without a case of its own, which would quietly get the
    // time warp's name.
    default:
      return CopyEnum::VENDINGMACHINE_REWARD_TIMEWARP;
  }
}

// How long a booster works, and how far a time warp leaps: a number and its unit.
static std::pair<std::string, const char*> PowerOf(const VendingMachineItemData& prize) {
  // Boosters hold milliseconds, time warps minutes: a booster's 30000 becomes 30 Seconds.
  if (prize.type != VendingMachineItemType::TimeWarp) return {Shown(prize.value / 1000).text, "Seconds"};
  const bool isLong = prize.value > 60;  // minutes
  // isLong also serves as the second argument of Round, 1 for hours and 0 for minutes. A value of
  // 90 goes in as 1.5 with 1 and is given in Hours; exactly 60 stays in Minutes.
  return {Shown(Util::Round(isLong ? prize.value / 60 : prize.value, isLong)).text, isLong ? "Hours" : "Minutes"};
}

void VendingMachineUIItem::Refresh(const GameManager& game, const VendingMachineItemData& prize) {
  constexpr Color kGet{47, 161, 0}, kClaimed{102, 102, 102};
  isClaimed = prize.claimed;
  // Holds until the next DoUpdate, which asks for an available video as well.
  buttonGet->SetInteractable(!isClaimed);
  buttonGetImage->SetColor(isClaimed ? kClaimed : kGet);
  textButtonGet->SetText(
      Say(isClaimed ? CopyEnum::VENDINGMACHINE_BUTTON_CLAIMED : CopyEnum::VENDINGMACHINE_BUTTON_GET));

  textItemName->SetText(Say(NameOf(prize.type), Util::Truncate<int>(prize.value)));
  imageItem->SetPicture(game.assetManager->GetVendingMachineRewardImage(prize.type));
  const bool isCounted = prize.type == VendingMachineItemType::Gems || prize.type == VendingMachineItemType::Element;
  for (Widget* power : {static_cast<Widget*>(imagePower), static_cast<Widget*>(textItemPower)})
    power->SetActive(!isCounted);
  // Worked out for gems and ores too, where the number means nothing as a time; the power image
  // and text are hidden for them above.
  const auto [number, unit] = PowerOf(prize);
  textItemPower->SetText(Format("{0} {1}", number, unit));
  // Short form from the unit's first letter: 30 and Seconds give 30s. tolower returns an int, so
  // the cast is needed to append a character.
  textPower->SetText(number + char(std::tolower(unit[0])));
}

void VendingMachineUIItem::DoUpdate(bool adsAvailable) {
  objVideoAvailable->SetActive(!isClaimed && adsAvailable);
  objVideoLoading->SetActive(!isClaimed && !adsAvailable);
  buttonGet->SetInteractable(!isClaimed && adsAvailable);
}
