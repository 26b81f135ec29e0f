/*
 * Shows the check-in hall in its small or large form and leads the player through its expansion.
 * The build state lives in CounterStationProgress and is changed by CounterManager;
 * CheckUpgradableState derives from it whether the offer, the construction or the finished box is
 * visible, and so has to run after each change. Money and stone updates trigger it too, since they
 * decide what the player can afford. A purchase starts the timer, each frame refreshes the
 * progress while it is on screen, and a tap on the box or a paid skip ends in UpgradeStation.
 * Setup has to come first, as the other methods use the game pointer it stores.
 */
#include "ground/hall/CounterStation.h"

#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/GemSkip.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Effect.h"
#include "engine/scene/SceneObject.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "ground/camera/WorldObjectClick.h"
#include "ground/facilities/BuildProgressUI.h"
#include "ground/hall/Counter.h"
#include "ground/hall/CounterManager.h"
#include "ground/hall/CounterStationProgress.h"
#include "services/analytics/TrackingHandler.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/InstantUpgradeInfoPopup.h"
#include "ui/panels/PriceTag.h"
#include "ui/panels/UpgradeCounterPopupNew.h"

BIND(CounterStation, Component, listCounterObject, stationSmall, stationBig, smallSpawnPos, bigSpawnPos, canvasSmall,
     canvasBig, passengerPerMinText, buildProgress, buttonUpgrade, buttonUpgradeAnim, upgradePriceText,
     upgradeElementPriceText, upgradeButtonTitleText, upgradeTimeText, objUpgradeCanvas, expandStationFinishedClick,
     onConstruction, buildFinishedAnimator, boxResultParticle, boxIdleParticle, boxFinished, passengerInfoClick)

static constexpr char kSource[] = "Expand Land", kDetail[] = "NULL";

// Can be called again for another world: the handlers are attached only the first time, as a
// second round would add the money and stone listeners twice.
void CounterStation::Setup(GameManager& gameManager) {
  if (!game) {
    game = &gameManager;
    game->activityManager->onUpdateMoney.Add({this, &CounterStation::CheckUpgradableState});
    game->activityManager->onUpdateStone.Add({this, &CounterStation::CheckUpgradableState});
    passengerInfoClick->SetOnClick({this, &CounterStation::OnClickPassengerInfo});
    expandStationFinishedClick->SetOnClick({this, &CounterStation::OnClickExpandFinished});
    buildProgress->Init({this, &CounterStation::OnClickSkipBuild});
    buttonUpgrade->onClick.Set({this, &CounterStation::OnClickUpgradeButton});
    // The disabled button has the same handler, so that a tap without enough money can still lead
    // to the instant purchase.
    buttonUpgrade->onClickDisabled.Set({this, &CounterStation::OnClickUpgradeButton});
    upgradeButtonTitleText->SetText(Say(CopyEnum::EXPAND_BUTTON_TITLE));
  }
  opening.Stop();  // of the hall in the world that was left
  // Must follow the stop: while the opening runs, the box is left alone, and a stopped OpenBox no
  // longer hides it itself.
  CheckUpgradableState();
}

// Gates from kSmallHall on stand only in the large hall, and of those only the ones that have an
// item in this world.
void CounterStation::SetStationSize(bool isSmallStation) {
  isSmall = isSmallStation;
  stationSmall->SetActive(isSmall);
  canvasSmall->SetActive(isSmall);
  stationBig->SetActive(!isSmall);
  canvasBig->SetActive(!isSmall);
  for (int i = kSmallHall; i < Counter::kMost; ++i)
    listCounterObject[i]->object->SetActive(!isSmall && listCounterObject[i]->item);
}

vec3 CounterStation::GetPassengerSpawnPosition() const {
  return (isSmall ? smallSpawnPos : bigSpawnPos)->WorldPosition();
}

void CounterStation::UpdatePassengerPerMin(float count) {
  passengerPerMinText->SetText(Shown(Util::Round(count, 1)).text);
}

// The offer exists only while the hall is small, outside event worlds and with enough gates.
// Within it the state picks one view: None shows the price and button, Building the progress,
// WaitingActivation the box in place of the whole canvas.
void CounterStation::CheckUpgradableState() {
  const bool isOffered = isSmall && !game->IS_IN_EVENT_WORLD && game->counterManager->isAbleToExpandStation();
  const BuildState state = game->counterManager->counterStationProgress->bigStationBuildState;
  const bool isDelivered = isOffered && state == BuildState::WaitingActivation;
  objUpgradeCanvas->SetActive(isOffered && !isDelivered);
  onConstruction->SetActive(isOffered && state == BuildState::Building);
  // When the opening starts, the state is already None and isDelivered false, so without this
  // check the box would vanish before its animation.
  if (!opening.IsRunning()) boxFinished->SetActive(isDelivered);
  if (isDelivered) boxIdleParticle->Play();
  buttonUpgrade->SetActive(state == BuildState::None);
  buildProgress->SetActive(state == BuildState::Building);
  if (isOffered && state == BuildState::None) ShowOffer();
}

void CounterStation::ShowOffer() {
  const Cost& cost = game->counterManager->expandBuildCost;
  const bool isOnEarth = game->IsIn(World::Earth);
  const bool canPay = game->activityManager->CanAfford(cost);
  // On Earth the button needs the full price. Elsewhere it also works when PriceTag offers another
  // way to pay.
  const bool canBuy =
      canPay || (!isOnEarth && PriceTag::IsOffered(*game, cost, game->counterManager->expandBuildDuration));

  upgradePriceText->SetText(TextUtil::CoinFormatter(
      TextUtil::CurrencyColorFormatter(Util::CurrencyToString(cost.moneyCost),
                                       isOnEarth || game->activityManager->IsMoneySufficient(cost.moneyCost), true,
                                       "#FFFFFF"),
      false));
  upgradeElementPriceText->SetText(PriceTag::Stones(*game, cost, isOnEarth));
  upgradeTimeText->SetText(Say(CopyEnum::EXPAND_BUILDTIME,
                               TimeUtil::TimeToString(game->counterManager->expandBuildDuration, TimeUtil::kLetters)));
  buttonUpgrade->SetInteractable(canBuy);
  buttonUpgradeAnim->SetEnabled(canBuy);
  PriceTag::Paint(*buttonUpgrade, canPay, PriceTag::Shape::InPort);
}

// The missing part is worked out before the attempt to buy, for the popup that follows a failure.
// BuyWithOres both decides and pays, so the construction starts only if it returns true. On Earth
// a failed attempt has no further effect.
void CounterStation::OnClickUpgradeButton() {
  CounterManager& hall = *game->counterManager;
  const Cost missing = game->activityManager->GetRequiredCost(hall.expandBuildCost);
  if (game->activityManager->BuyWithOres(kSource, kDetail, hall.expandBuildCost)) {
    game->uiManager->popupInstantUpgrade->Withdraw();
    hall.StartExpandCounterStation();
    // Needed in addition to the money listener, which may have run during the payment, when the
    // state was still None.
    CheckUpgradableState();
  } else if (!game->IsIn(World::Earth)) {
    // The popup is given ExpandCounterStation as its callback, which skips the Building state and
    // the timer altogether. It takes the duration in seconds, while the hall keeps it in ms.
    game->uiManager->popupInstantUpgrade->ShowPopup(*buttonUpgrade->Around(), hall.expandBuildCost, missing,
                                                    hall.expandBuildDuration / TimeUtil::secondMS,
                                                    {&hall, &CounterManager::ExpandCounterStation}, kSource, kDetail);
  }
}

// The timer is read only while the progress is visible; CheckUpgradableState hides it in all
// states but Building.
void CounterStation::OnFrame() {
  if (buildProgress->object->IsActiveInTree()) UpdateExpandProgress();
}

void CounterStation::UpdateExpandProgress() {
  Timer& timer = *game->counterManager->GetExpandCounterStationTimer();
  // Comes first because the bar, the remaining time and the gem price are all taken from the
  // timer.
  const bool isDone = timer.Refresh(*game->timeManager);
  buildProgress->SetProgress(1 - timer.completion, isDone ? "Ready" : timer.GetString(),
                             TextUtil::GemFormatter(GemSkip::GetPrice(*game, timer)));
}

void CounterStation::OnClickSkipBuild() {
  game->counterManager->SkipWaitExpandCounterStation();
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_world_buy_expandInstantFinish);
}

void CounterStation::OnClickPassengerInfo() {
  if (!game->IS_ON_TUTORIAL()) game->uiManager->ShowUpgradeCounterPopup(0);
}

// The box stays visible while it opens, but by then the state is None, so a second tap does
// nothing.
void CounterStation::OnClickExpandFinished() {
  if (game->counterManager->counterStationProgress->bigStationBuildState == BuildState::WaitingActivation)
    game->counterManager->ExpandCounterStation();
}

// The routine is started first so that opening counts as running when CheckUpgradableState looks
// at the box. The size is set before that check, too, as isSmall withdraws the offer.
void CounterStation::UpgradeStation() {
  opening = StartRoutine(OpenBox());
  SetStationSize(false);
  CheckUpgradableState();
  game->soundManager->playSFX(SoundManager::SFX::OpenBuildBox);
}

// Shows the box itself, because after a paid skip or an instant purchase it was never on screen.
// The wait leaves time for the animation; then the box goes and the gate popup is refreshed for
// the larger hall.
Routine CounterStation::OpenBox() {
  boxFinished->SetActive(true);
  boxIdleParticle->Stop();
  boxResultParticle->Play();
  buildFinishedAnimator->SetTrigger("Open");
  co_await Wait{4};
  boxFinished->SetActive(false);
  game->uiManager->popupUpgradeCounterNew->RefreshAll();
}
