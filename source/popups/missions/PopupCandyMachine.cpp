/*
 * Shows a candy generator and lets the player empty it, boost it and upgrade it.
 * CandyGeneratorManager supplies output, capacity and the actions, while levels, timers and candy
 * counts are read from the event world's saved data. RefreshLayout redraws what changes through
 * actions, and DoUpdate redraws timers, the jar's count and the button states as long as the popup
 * is showing. The booster and upgrade handlers ask a manager first and touch sounds, counters or
 * layout after that call has succeeded.
 */
#include "popups/missions/PopupCandyMachine.h"

#include <algorithm>
#include <cmath>

#include "core/data/SoundManager.h"
#include "core/economy/GemSkip.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/AlterUtility.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "progression/InventoryItem.h"
#include "progression/InventoryManager.h"
#include "progression/event/CandyGeneratorManager.h"
#include "progression/modifiers/BoosterItem.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/PriceTag.h"

BIND(PopupCandyMachine, Popup, closeButton, claimButton, boosterSpeedButton, boosterCapacityButton, upgradeButton,
     upgradeAutoFinishButton, upgradeFinishButton, claimButtonAnim, redCandyCountText, greenCandyCountText,
     blueCandyCountText, generatorLevelText, generatorTimerText, generatorCapacityText, boosterSpeedDesc,
     boosterSpeedPrice, boosterSpeedTimerText, boosterCapacityDesc, boosterCapacityPrice, boosterCapacityTimerText,
     upgradeCapacityCurrent, upgradeCapacityNext, upgradeSpeedPerMinCurrent, upgradeSpeedPerMinNext, upgradeTitleText,
     upgradeDescText, upgradeTimeText, upgradeTimerText, upgradeButtonPrice, upgradeAutoFinishPrice, generatorIsMax,
     levelIsMax, boosterSpeedTimer, boosterCapacityTimer, upgradeTimerRoot, imageCandyTransform, upgradeTimerFill)

static const EventWorldData& Event(const GameManager& game) {
  // A reference into the player's data, so callers read current values without a copy. The world
  // entry for World::Event and its eventData must both exist by the time the popup is drawn.
  return *game.userData->gameplayData->GetWorldData(int(World::Event))->eventData;
}

void PopupCandyMachine::Init(UIManager& root) {
  Popup::Init(root);
  // A lambda, since ClosePopup needs an argument; the other handlers take none and are bound
  // directly.
  closeButton->onClick.Set([this] { ClosePopup(true); });
  claimButton->onClick.Set({this, &PopupCandyMachine::OnButtonClaimPressed});
  boosterSpeedButton->onClick.Set({this, &PopupCandyMachine::OnBoosterSpeedPressed});
  boosterCapacityButton->onClick.Set({this, &PopupCandyMachine::OnBoosterCapacityPressed});
  upgradeButton->onClick.Set({this, &PopupCandyMachine::OnUpgradeButtonPressed});
  upgradeAutoFinishButton->onClick.Set({this, &PopupCandyMachine::OnUpgradeAutoFinishButtonPressed});
  upgradeFinishButton->onClick.Set({this, &PopupCandyMachine::OnUpgradeFinishButtonPressed});
}

void PopupCandyMachine::ShowPopup() {
  // A second call while open would start the sound again.
  if (isShowing) return;
  game->soundManager->playSFX(SoundManager::SFX::CandyGenerator, true);
  RefreshLayout();
  Popup::ShowPopup();
  // Has to follow Popup::ShowPopup, because DoUpdate returns at once while isShowing is false. It
  // fills in the timers before the first regular update.
  DoUpdate(0);
}

void PopupCandyMachine::ClosePopup(bool withAnim) {
  Popup::ClosePopup(withAnim);
  // The machine's sound, started in ShowPopup, is stopped here as soon as the base call returns.
  OnPopupClose();
}

void PopupCandyMachine::OnPopupClose() { game->soundManager->stopSFX(SoundManager::SFX::CandyGenerator); }

// Redraws candy counts, boosters, level figures and the fill of the jar. The upgrade panel's state
// and timer are not part of it; they come from UpdateUpgradeTimer.
void PopupCandyMachine::RefreshLayout() {
  const EventWorldData& event = Event(*game);
  redCandyCountText->SetText(Util::CountToString(event.candyA));
  greenCandyCountText->SetText(Util::CountToString(event.candyB));
  blueCandyCountText->SetText(Util::CountToString(event.candyC));
  UpdateBoosterLayout();
  UpdateStatusLayout();
  UpdateVisualCandyProgress();
}

// The fill height of the jar is left out: it changes through RefreshLayout or a direct call to
// UpdateVisualCandyProgress.
void PopupCandyMachine::DoUpdate(float) {
  if (!isShowing) return;
  generatorTimerText->SetText(TimeUtil::TimeToString(game->candyGeneratorManager->GetCandyGeneratorTimeRemaining()));
  UpdateCapacityText();
  UpdateBoosterTimer();
  UpdateUpgradeTimer();
}

// ---- the jar

void PopupCandyMachine::UpdateCapacityText() {
  const int candies = game->candyGeneratorManager->GetTotalProducedCandies(),
            capacity = game->candyGeneratorManager->GetCandyMaxCapacity();
  generatorCapacityText->SetText(Format("{0}/{1}", candies, capacity));
  // With 40 of 50 the claim button works and the full sign is off; with 0 of 50 the button is
  // dead. The comparison is >= because the count can exceed the capacity, as in 80 of 50 after a
  // booster has ended.
  generatorIsMax->SetActive(candies >= capacity);
  claimButton->SetInteractable(candies > 0);
  claimButtonAnim->SetEnabled(candies > 0);
}

// More than full when the booster that has made it larger is over.
void PopupCandyMachine::UpdateVisualCandyProgress() {
  const float candies = float(game->candyGeneratorManager->GetTotalProducedCandies()),
              capacity = float(game->candyGeneratorManager->GetCandyMaxCapacity());
  // The fill is a share of the picture's own height: 30 of 50 candies at a height of 200 gives 0.6
  // * 200 = 120. The min keeps 80 of 50 at 200 instead of 320. The division is done in floats, as
  // integers would give 0 for any jar that is not full.
  AlterUtility::ReplaceAnchorY(*imageCandyTransform,
                               std::min(candies / capacity, 1.f) * imageCandyTransform->GetPlace().size.y);
}

void PopupCandyMachine::OnButtonClaimPressed() {
  CandyGeneratorManager& generator = *game->candyGeneratorManager;
  // The colours are asked for before ClaimCandies, while the candies are still unclaimed. Each
  // colour that qualifies gets its own flight from the claim button.
  for (CandyType candy : {CandyType::Red, CandyType::Green, CandyType::Blue})
    if (generator.IsClaimCandyType(candy)) uiManager->ShowGetCandy(claimButton->ScreenPosition(), candy);
  generator.ClaimCandies();
  RefreshLayout();
  ++GamePlayData(*game).user_ui_event_candyCollect;
}

// ---- boosters

void PopupCandyMachine::UpdateBoosterLayout() {
  // Both boosters share this drawing step. Owning 3 puts the inventory label and "(3)" on the
  // button; owning none puts the gem price there, and PriceTag paints the button to match.
  const auto show = [this](const BoosterData& booster, CopyEnum text, Text& desc, Button& button, Text& price) {
    const int owned = game->inventoryManager->GetBoosters(booster.type).count;
    desc.SetText(Say(text, TimeUtil::TimeToString(booster.duration, TimeUtil::kLetters)));
    price.SetText(owned > 0 ? Format("{0} ({1})", Say(CopyEnum::INVENTORY_BUTTON), owned)
                            : TextUtil::GemFormatter(booster.GetPrice()));
    PriceTag::Paint(button, owned > 0, PriceTag::Shape::Wide);
  };
  show(game->candyGeneratorManager->boosterGeneratorSpeed->baseData, CopyEnum::GENERATOR_BOOSTER_SPEED_DESC,
       *boosterSpeedDesc, *boosterSpeedButton, *boosterSpeedPrice);
  show(game->candyGeneratorManager->boosterGeneratorCapacity->baseData, CopyEnum::GENERATOR_BOOSTER_CAPACITY_DESC,
       *boosterCapacityDesc, *boosterCapacityButton, *boosterCapacityPrice);
  UpdateBoosterTimer();
}

void PopupCandyMachine::UpdateBoosterTimer() {
  // The buy button and the running timer exclude each other: at 0 left the button shows, above 0
  // the timer takes its place. A booster therefore cannot be started from here while its timer is
  // running.
  const auto show = [](int64_t left, Button& buy, Widget& timer, Text& time) {
    buy.SetActive(left <= 0);
    timer.SetActive(left > 0);
    time.SetText(TimeUtil::TimeToString(left));
  };
  const CandyGeneratorData& machine = *Event(*game).candyGeneratorData;
  show(machine.generatorSpeedBoosterTimer->remaining, *boosterSpeedButton, *boosterSpeedTimer, *boosterSpeedTimerText);
  show(machine.generatorCapacityBoosterTimer->remaining, *boosterCapacityButton, *boosterCapacityTimer,
       *boosterCapacityTimerText);
}

// Those in the luggage come first.
bool PopupCandyMachine::UseOrBuy(BoosterType type, const Button& button, Purchase purchase) {
  // One owned booster is enough to skip the purchase. The result is true when a booster was used
  // or bought, and the crystal particle appears after a purchase alone. The false passed to the
  // purchase is its isFree argument.
  const InventoryItem owned = game->inventoryManager->GetBoosters(type);
  if (owned.count > 0) return game->inventoryManager->UseItem(owned);
  if (!(*game->candyGeneratorManager.*purchase)(false)) return false;
  uiManager->ShowLostCrystalParticle(button.ScreenPosition());
  return true;
}

void PopupCandyMachine::OnBoosterSpeedPressed() {
  // Counts a successful start from the inventory as well as a purchase; a failed press is not
  // counted.
  if (UseOrBuy(BoosterType::MultiplyCandyGeneratorSpeed, *boosterSpeedButton,
               &CandyGeneratorManager::PurchaseBoosterGeneratorSpeed))
    ++GamePlayData(*game).user_ui_event_candySpeed;
}

void PopupCandyMachine::OnBoosterCapacityPressed() {
  if (UseOrBuy(BoosterType::MultiplyCandyGeneratorCapacity, *boosterCapacityButton,
               &CandyGeneratorManager::PurchaseBoosterGeneratorCapacity))
    ++GamePlayData(*game).user_ui_event_candyCapacity;
}

// ---- parts for the next level

void PopupCandyMachine::UpdateStatusLayout() {
  const CandyGeneratorManager& generator = *game->candyGeneratorManager;
  const CandyGeneratorData& machine = *Event(*game).candyGeneratorData;
  // The manager gives output per minute, but these labels show it per hour, rounded to a whole
  // number: 2.5 per minute becomes 150.
  const auto perHour = [&](int level) {
    return std::to_string(std::lround(generator.CalculateProducePerMin(level) * 60));
  };
  generatorLevelText->SetText(Format("LVL {0}", machine.level));
  upgradeCapacityCurrent->SetText(std::to_string(generator.GetCandyMaxCapacity()));
  upgradeSpeedPerMinCurrent->SetText(perHour(machine.level));

  // Null when there is no row for the next level; both "next" labels then show a dash.
  const CandyGeneratorDB* next = generator.GetCandyDbData(machine.level + 1);
  // While the capacity booster runs, the next level's table value is doubled, so a capacity of 60
  // is shown as 120.
  const int room = machine.generatorCapacityBoosterTimer->remaining > 0 ? 2 : 1;
  upgradeCapacityNext->SetText(next ? std::to_string(next->capacity * room) : "-");
  upgradeSpeedPerMinNext->SetText(next ? perHour(next->level) : "-");

  // Price and delivery time of an upgrade are stored in the row of the current level, not in that
  // of the level it leads to.
  if (const CandyGeneratorDB* now = generator.GetCandyDbData(machine.level)) {
    upgradeButtonPrice->SetText(TextUtil::CoinFormatter(Util::CurrencyToString(now->upgradePrice), true));
    upgradeTimeText->SetText(
        Say(CopyEnum::GENERATOR_UPGRADE_DELIVERYTIME, TimeUtil::TimeToString(now->upgradeTime, TimeUtil::kLetters)));
  }
}

void PopupCandyMachine::UpdateUpgradeTimer() {
  using enum CandyGeneratorUpgradeTimerState;
  struct Texts {
    CopyEnum title, desc;
  };
  // Indexed by the numeric value of the state, so the rows must keep the order of the enum: idle,
  // on its way, arrived. A new state needs a row here.
  constexpr Texts kTexts[] = {
      {CopyEnum::GENERATOR_UPGRADE_HEADER, CopyEnum::GENERATOR_UPGRADE_DESC},
      {CopyEnum::GENERATOR_HEADER_ACTIVE, CopyEnum::GENERATOR_UPGRADE_DESC_ACTIVE},
      {CopyEnum::GENERATOR_HEADER_ARRIVED, CopyEnum::GENERATOR_UPGRADE_DESC_ARRIVED}};  // by state
  const CandyGeneratorManager& generator = *game->candyGeneratorManager;
  const CandyGeneratorData& machine = *Event(*game).candyGeneratorData;
  const CandyGeneratorUpgradeTimerState state = machine.upgradeTimerState;
  upgradeTitleText->SetText(Say(kTexts[int(state)].title));
  upgradeDescText->SetText(Say(kTexts[int(state)].desc));
  const bool isMax = machine.level >= generator.candyGeneratorMaxLevel;
  // Exactly one of four things shows for the three states: the upgrade button or the maximum sign
  // when Inactive, the gem button when Active, the finish button when Ready.
  upgradeButton->SetActive(state == Inactive && !isMax);
  levelIsMax->SetActive(state == Inactive && isMax);
  upgradeAutoFinishButton->SetActive(state == Active);
  upgradeFinishButton->SetActive(state == Ready);
  upgradeTimerRoot->SetActive(state != Inactive);

  if (state == Inactive) {
    const CandyGeneratorDB* row = generator.GetCandyDbData(machine.level);
    // A missing row disables the button; the test for row comes first so that its price is not
    // read through null. Money equal to the price is enough.
    upgradeButton->SetInteractable(row && Event(*game).currentMoney >= row->upgradePrice);
    return;
  }
  const Timer& delivery = *machine.upgradeTimer;
  // A delivery that has arrived counts as 0 left, whatever its timer still holds.
  const int64_t left = state == Active ? delivery.remaining : 0;
  upgradeTimerText->SetText(TimeUtil::TimeToString(left));
  // The bar empties as the delivery gets closer: 30 left of 120 gives 0.25. At 0 the division is
  // skipped.
  upgradeTimerFill->SetValue(left > 0 ? float(left) / float(delivery.duration) : 0);
  upgradeAutoFinishPrice->SetText(TextUtil::GemFormatter(GemSkip::GetPrice(*game, delivery)));
}

void PopupCandyMachine::OnUpgradeButtonPressed() {
  if (!game->candyGeneratorManager->UpgradeGenerator()) return;
  game->soundManager->playSFX(SoundManager::SFX::BuyHit);
  // Switches the panel to its new state at once instead of at the next DoUpdate.
  UpdateUpgradeTimer();
}

void PopupCandyMachine::OnUpgradeAutoFinishButtonPressed() {
  if (!game->candyGeneratorManager->AutoFinishGeneratorUpgradeTimer()) return;
  // RefreshLayout does not cover the upgrade panel, so both calls are needed here.
  UpdateUpgradeTimer();
  RefreshLayout();  // the jar has grown, too
}

void PopupCandyMachine::OnUpgradeFinishButtonPressed() {
  if (!game->candyGeneratorManager->ClaimGenerateUpgrade(false)) return;
  game->soundManager->playSFX(SoundManager::SFX::FinishUpgradeTrainOrRocket);
  // Level, speed and capacity are redrawn here; the upgrade panel follows at the next DoUpdate.
  RefreshLayout();
}
