/*
 * Shows one place of the inventory and lets the player use an item from it. The panel fills it
 * through SetItem or SetEmpty, after Init has set the game and the panel. While it is filled,
 * UpdateCount and UpdateTimer keep the number, the button and the running time current. A click
 * goes through OnUseItem to Use, which asks the panel to update its counts. A stack that reaches
 * zero plays its exit, and the panel rebuilds the grid afterwards.
 */
#include "popups/boosts/InventorySelector.h"

#include "core/data/AssetManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Careful.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "popups/boosts/PopupInventory.h"
#include "progression/InventoryManager.h"
#include "progression/event/EventWorldManager.h"
#include "progression/modifiers/BoosterItem.h"
#include "progression/modifiers/BoosterManager.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/UIManager.h"

BIND(InventorySelector, Component, inactiveState, activeState, durationBG, animator, titleText, countLabel,
     timeSkipGainLabel, timerLabel, useButtonText, durationText, buffIcon, backgroundImage, useButton)
OPERATIONS(InventorySelector, Component, OnAnimationFinish)

void InventorySelector::Init(GameManager& newGame, PopupInventory& newPanel) {
  game = &newGame;
  panel = &newPanel;
  useButtonText->SetText(Say(CopyEnum::INVENTORY_BUTTON));
  useButton->onClick.Set({this, &InventorySelector::OnUseItem});
}

// ---- what lies there

void InventorySelector::SetActiveState(bool active) {
  // UpdateCount and UpdateTimer do nothing while this is false, so an empty place never reads its
  // old item.
  isFilled = active;
  animator->Rebind();  // the clip of the last stack has left it invisible
  activeState->SetActive(active);
  inactiveState->SetActive(!active);
}

void InventorySelector::SetEmpty() { SetActiveState(false); }

// The panel may call this again for the same stack, so each part is set anew, whichever item was
// here before.
void InventorySelector::SetItem(const InventoryItem& newItem) {
  // The count is made equal first, so the comparison below sees only what kind of stack it is. A
  // stack that goes from 3 to 2 leaves the button alone, while a different item restarts it.
  item.count = newItem.count;
  if (item != newItem) Careful::Restart(*useButton);  // another stack
  item = newItem;
  SetActiveState(true);
  const bool isTimeWarp = item.type == BoosterType::TimeWarp;
  timeSkipGainLabel->SetActive(isTimeWarp);
  // Variant 0 belongs to time warps and variant 1 to everything else, so the panel needs at least
  // two.
  backgroundImage->SetPicture(panel->backgroundVariants[isTimeWarp ? 0 : 1]);
  titleText->SetText(GetTitle());
  buffIcon->SetPicture(GetPicture());
  const int64_t duration = GetDuration();
  // Items without a duration report 0, which hides the field.
  durationBG->SetActive(duration > 0);
  durationText->SetText(TimeUtil::TimeToString(duration, TimeUtil::kLetters));
  countLabel->SetText(std::to_string(item.count));
  useButton->SetInteractable(item.count > 0);
  // Called at once so that the timer, the button and the gain of a time warp fit the new item
  // without waiting for the next frame.
  UpdateTimer();
}

std::string InventorySelector::GetTitle() const {
  // The staff tickets are told by their inventory type, before the booster type is looked at. The
  // order matters, because the later cases judge by item.type alone.
  if (item.inventoryType == InventoryType::SilverStaff) return {};
  if (item.inventoryType == InventoryType::GoldStaff) return Say(CopyEnum::PERMANENTUPGRADE_INVENTORY_GOLD_STAFF_TITLE);
  if (item.type == BoosterType::TimeWarp) return Say(CopyEnum::TIMEWARP_HEADER);
  if (item.type == BoosterType::StonePackMedium) return Say(CopyEnum::PERMANENTUPGRADE_INVENTORY_STONE_MEDIUM_TITLE);
  const auto booster = game->boosterManager->GetBooster(item.type);
  // An unknown booster gives an empty title instead of a null access.
  return booster ? booster->copyName() : "";
}

std::string InventorySelector::GetPicture() const {
  const AssetManager& pictures = *game->assetManager;
  // Tickets have pictures by inventory type, all others by booster type.
  if (item.IsTicket()) return pictures.GetInventoryImage(item.inventoryType);
  return item.type == BoosterType::TimeWarp ? pictures.GetTimeWarpImage(0, true) : pictures.GetBoosterImage(item.type);
}

int64_t InventorySelector::GetDuration() const {
  if (item.IsTicket()) return 0;
  // The power of a time warp counts minutes: 30 becomes 30 * 60,000 = 1,800,000 ms. A fraction of
  // a millisecond is cut off.
  if (item.type == BoosterType::TimeWarp) return Util::Truncate<int64_t>(item.power * float(TimeUtil::minuteMS));
  // Here the power is already in milliseconds and goes out unscaled. Boosters from elsewhere take
  // the duration from their base data below.
  if (item.inventoryType == InventoryType::VendingMachineInventory) return Util::Truncate<int64_t>(item.power);
  const auto booster = game->boosterManager->GetBooster(item.type);
  return booster ? booster->baseData.duration : 0;
}

// ---- while it is open

void InventorySelector::UpdateCount() {
  if (!isFilled) return;
  // Asks the manager for the present number instead of using item.count, which dates from the last
  // SetItem.
  const int count = game->inventoryManager->GetItemCount(item);
  countLabel->SetText(std::to_string(count));
  useButton->SetInteractable(count > 0);
  if (count > 0) return;
  // Cleared before the exit plays, so later updates leave the place alone and the trigger is set
  // only once. The active state stays on for the clip, with the inactive one already shown.
  isFilled = false;
  inactiveState->SetActive(true);
  animator->SetTrigger("Exit");
}

// Reached by its name through Call, so a new name here must also be given wherever the operation
// is named. The refresh waits until now because it would otherwise refill the place in the middle
// of the exit.
void InventorySelector::OnAnimationFinish() { panel->RefreshGrid(); }

void InventorySelector::UpdateTimer() {
  if (!isFilled) return;
  // An empty string means that nothing of this kind is running. The timer and the button exclude
  // each other: exactly one of them is shown.
  const std::string running = GetRunningTime();
  timerLabel->SetActive(!running.empty());
  timerLabel->SetText(running);
  useButton->SetActive(running.empty());
  // The gain is worked out on each call, so the label follows the earnings while the window is
  // open.
  if (item.type == BoosterType::TimeWarp)
    timeSkipGainLabel->SetText(TextUtil::Coin3Formatter(
        "+" + Util::CurrencyToString(game->boosterManager->GetTimeWarpEarning(item.power)), game->IS_IN_EVENT_WORLD));
}

// Of a booster of its kind, which must end before this one can be used.
std::string InventorySelector::GetRunningTime() const {
  // The two candy generator boosters keep their timers in the progress of the event world, so they
  // are handled apart from the BoosterManager.
  const EventWorldProgress& event = *game->userData->gameplayData->eventWorldProgress;
  const bool isSpeed = item.type == BoosterType::MultiplyCandyGeneratorSpeed;
  if (isSpeed || item.type == BoosterType::MultiplyCandyGeneratorCapacity) {
    Timer& timer = isSpeed ? *event.boosterGeneratorSpeedTimer : *event.boosterGeneratorCapacityTimer;
    // Refresh answers true when the timer has run out, hence the negation. In a finished event it
    // is not called at all, and nothing counts as running.
    const bool runs = game->eventWorldManager->state != EventWorldState::Finish && !timer.Refresh(*game->timeManager);
    return runs ? timer.GetShortDigitalString(true, 3) : "";
  }
  BoosterManager& boosters = *game->boosterManager;
  if (item.IsTicket() || !boosters.IsBoosterActive(item.type)) return {};
  // A bought booster takes precedence over a free one. IsBoosterActive has answered yes by now, so
  // one of the two is expected to exist.
  const auto bought = boosters.GetActiveBooster(item.type);
  const auto booster = bought ? bought : boosters.GetActiveFreeBooster(item.type);
  return Format("{0}s", booster->timer->remaining / TimeUtil::secondMS);
}

// ---- its use

void InventorySelector::OnUseItem() {
  // Tickets need the special managers to be unlocked; until then a notice appears and the ticket
  // is not spent.
  if (item.IsTicket() && !game->featureManager->IsFeatureUnlocked(Feature::SpecialManager)) {
    game->uiManager->ShowConfirmDialog(PopupConfirm::Notice(Say(CopyEnum::INVENTORY_FEATURE_WARNING), "image_warning",
                                                            Say(CopyEnum::INVENTORY_FEATURE_WARNING_BUTTON)));
  } else if (item.type == BoosterType::TimeWarp) {
    // The answer may come later, so the lambda holds its own copy of the item. Reading the member
    // at that time could use up whatever SetItem has put here since.
    game->boosterManager->WarnOfEmptyTimeWarp([this, asked = item] { Use(asked); });
  } else {
    Use(item);
  }
}

// What the player has asked for: while he was thinking, another stack may have moved to this place.
void InventorySelector::Use(const InventoryItem& asked) {
  // Taken before the item is used, so that the figure for the particle cannot be changed by the
  // use itself.
  const double gain = game->boosterManager->GetTimeWarpEarning(asked.power);
  const bool isUsed = game->inventoryManager->UseItem(asked);
  // Runs after a failed use too, which brings the shown counts back in line with the manager.
  panel->UpdateItemCount();
  if (isUsed && !asked.IsTicket()) panel->ShowParticle(useButton->ScreenPosition(), asked.type, gain);
}
