/*
 * Offers the day's prizes, each for a video, and presents the one just won. Prizes and their
 * claimed flags live in VendingMachineManager::itemCycles, and slot i shows entry i. A tap starts
 * a video whose reward callback, OnPrizeEarned, claims the prize, redraws the slots and shows the
 * win. DoUpdate watches for the end of the day, then asks the manager for a new cycle and restarts
 * the countdown. Meanwhile a routine moves a highlight among the prizes not yet claimed.
 */
#include "popups/boosts/PopupVendingMachine.h"

#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "departures/attractions/VendingMachineManager.h"
#include "engine/base/Enum.h"
#include "engine/base/Format.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "popups/boosts/VendingMachineUIItem.h"
#include "progression/research/ExplorationElement.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/TrackingHandler.h"

BIND(PopupVendingMachine, Popup, vendingMachineUiItems, textTimer, textRewardClaimed, textRewardPowerClaimed,
     vendingMachineAnim, buttonClose, imageRewardClaimed, colorAvailable, colorHighlight)

void PopupVendingMachine::Init(UIManager& root) {
  Popup::Init(root);
  buttonClose->onClick.Set([this] { ClosePopup(true); });
  // Binds each slot's index into its callback. vendingMachineUiItems has six entries, so kPrizes
  // must not exceed six.
  for (int i = 0; i < VendingMachineManager::kPrizes; ++i)
    vendingMachineUiItems[i]->buttonGet->onClick.Set({this, &PopupVendingMachine::ButtonGetOnClick, i});
  ResetTimer();
}

void PopupVendingMachine::ResetTimer() {
  // Read once, so that the time left and the start of the timer rest on the same moment.
  const int64_t now = game->timeManager->now;
  timerNextDay.Set(TimeUtil::UntilMidnight(now), now, *game->timeManager);
}

void PopupVendingMachine::DoUpdate(float) {
  // Stands before the isShowing check, so a new day also begins while the window is closed.
  if (timerNextDay.Refresh(*game->timeManager)) {
    game->vendingMachineManager->ResetCycle();
    ResetTimer();
  }
  if (!isShowing) return;
  const bool hasVideo = HasVideo(*game);
  for (VendingMachineUIItem* item : vendingMachineUiItems) item->DoUpdate(hasVideo);
  textTimer->SetText(Say(CopyEnum::VENDINGMACHINE_TIMER, timerNextDay.GetString()));
}

void PopupVendingMachine::ShowPopup() {
  Popup::ShowPopup();
  RefreshItems();
  auto& counted = GamePlayData(*game);
  // The conditional picks one of the two counters itself, not a copy, and ++ raises that one.
  ++(game->vendingMachineManager->HasAvailableItem() ? counted.user_tap_vendingMachine_active
                                                     : counted.user_tap_vendingMachine_nonActive);
}

// ---- prizes

void PopupVendingMachine::RefreshItems() {
  for (int i = 0; i < VendingMachineManager::kPrizes; ++i)
    vendingMachineUiItems[i]->Refresh(*game, game->vendingMachineManager->itemCycles[i]);
  AnimateItemColor();
}

void PopupVendingMachine::AnimateItemColor() {
  constexpr Color kGone{128, 128, 128};
  // The old routine holds its own list and could repaint a prize that has just been claimed, so it
  // stops before any colour is set.
  randomColor.Stop();
  std::vector<VendingMachineUIItem*> available;
  for (VendingMachineUIItem* item : vendingMachineUiItems)
    if (item->isClaimed)
      item->bgColor->SetColor(kGone);
    else
      available.push_back(item);
  // LoopColor needs at least two: with one prize left it could draw only index 0, and its search
  // for a different one would never end.
  if (available.size() > 1) randomColor = StartRoutine(LoopColor(std::move(available)));
}

// The list is taken by value, so it lives in the coroutine and outlasts the call that started it.
Routine PopupVendingMachine::LoopColor(std::vector<VendingMachineUIItem*> available) {
  constexpr float kStay = 0.25f;  // s
  const int count = int(available.size());
  for (;;) {
    co_await Wait{kStay};
    // Draws until the index differs from the last: with three prizes and 1 lit, only 0 or 2 will
    // do. The index counts within the available prizes, not the slots, and outlives a restart; an
    // old 5 simply matches nothing in a list of four.
    int lit = prevRndIndex;
    while (lit == prevRndIndex) lit = GetEngine().random.Below(count);
    for (int i = 0; i < count; ++i) available[i]->bgColor->SetColor(i == lit ? colorHighlight : colorAvailable);
    prevRndIndex = lit;
  }
}

// ---- a video for a prize

void PopupVendingMachine::ButtonGetOnClick(int index) {
  // Indexed by the enum's value, so order and length must follow it; a new type without a name
  // would read past the end.
  constexpr const char* kNames[] = {"Discount Prices",
                                    "Train Capacity",
                                    "Rocket Capacity",
                                    "Time Warp",
                                    "Gate Speed",
                                    "Gems",
                                    "Ores"};  // by VendingMachineItemType
  game->soundManager->playSFX(SoundManager::SFX::TapVending);
  const VendingMachineItemData& prize = game->vendingMachineManager->itemCycles[index];
  // The callback carries the index alone, and the prize is looked up again once the video is done.
  game->main->gameSupport->adsHandler->ShowVideoForReward(Format("Vending Machine {0}", kNames[int(prize.type)]),
                                                          {this, &PopupVendingMachine::OnPrizeEarned, index});
}

void PopupVendingMachine::OnPrizeEarned(int index) {
  // Must come first, as RefreshItems draws the claimed flags. ShowClaimed then borrows texts and
  // picture from the redrawn slot.
  game->vendingMachineManager->ClaimReward(index);
  RefreshItems();
  ShowClaimed(index);
  game->soundManager->playSFX(SoundManager::SFX::GetVendingReward);
}

void PopupVendingMachine::ShowClaimed(int index) {
  const VendingMachineItemData& prize = game->vendingMachineManager->itemCycles[index];
  const VendingMachineUIItem& item = *vendingMachineUiItems[index];
  const bool isElement = prize.type == VendingMachineItemType::Element;
  const bool isCounted = isElement || prize.type == VendingMachineItemType::Gems;
  if (isElement) {
    const auto element = ExplorationElement(prize.randomElement);
    // Builds the text key from the enum name, so an element called Iron would need
    // ELEMENT_NAME_IRON. The slot's own text does not say which element it is.
    const std::string name = Say("ELEMENT_NAME_" + TextUtil::ToUpper(std::string(Enum::Name(element))));
    textRewardClaimed->SetText(Format("{0} {1} Ores", prize.value, name));
    imageRewardClaimed->SetPicture(game->assetManager->GetElementImage(element, false));
  } else {
    textRewardClaimed->SetText(item.textItemName->PlainText());
    imageRewardClaimed->SetPicture(item.imageItem->Picture());
  }
  // Gems and ores are amounts without a duration, so their power text is hidden; it is filled all
  // the same.
  textRewardPowerClaimed->SetActive(!isCounted);
  textRewardPowerClaimed->SetText(item.textItemPower->PlainText());
  vendingMachineAnim->SetTrigger(isCounted ? "ClaimGem" : "Claim");
}
