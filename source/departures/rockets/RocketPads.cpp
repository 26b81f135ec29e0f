// What each pad of the rocket station shows and offers.
#include "core/data/AnimationConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/AirportLevelData.h"
#include "core/economy/AirportLevelManager.h"
#include "core/economy/Cost.h"
#include "core/economy/FeatureManager.h"
#include "core/economy/GemSkip.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "departures/rockets/Rocket.h"
#include "departures/rockets/RocketItem.h"
#include "departures/rockets/RocketStation.h"
#include "departures/rockets/RocketStationClick.h"
#include "departures/rockets/RocketStationManager.h"
#include "engine/base/Format.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Effect.h"
#include "engine/scene/SceneObject.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "ground/camera/WorldObjectClick.h"
#include "ground/facilities/BuildProgressUI.h"
#include "ground/hall/CounterManager.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/ButtonPressed.h"
#include "ui/frame/Toast.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"
#include "ui/panels/PriceTag.h"

using SFX = SoundManager::SFX;

// ---- beginning

void RocketStation::ClearPad(int pad) {
  // An unboxing still running would go on to open the box and refresh the pads after this one has
  // been cleared.
  unboxing[pad].Kill();
  for (Object* thing : std::initializer_list<Object*>{countDownInfoGO[pad],
                                                      arrowManager[pad],
                                                      arrowAuto[pad],
                                                      moneyText[pad],
                                                      managerIndicator[pad],
                                                      managerSilhouette[pad],
                                                      manualCheckIn[pad],
                                                      autoCheckIn[pad],
                                                      autoCheckInButton[pad],
                                                      upgradeIndicator[pad],
                                                      manualLevelText[pad],
                                                      autoLevelText[pad],
                                                      rocketPassengerCountText[pad],
                                                      rocketLoadingBarsGO[pad],
                                                      rocketBuyButtons[pad],
                                                      buildProgress[pad]->object,
                                                      onConstructions[pad],
                                                      rocketFinishedClicks[pad]->object,
                                                      sparepartProgress[pad],
                                                      rocketStationClick[pad]->object})
    thing->SetActive(false);
}

// ClearPad has to go first, since it also hides what the next lines turn on again: the click area
// and, through RefreshInfo, the level labels. A pad and its rocket share one number, so the pad
// given to the callbacks also finds the item.
void RocketStation::SetUpPad(int pad) {
  ClearPad(pad);
  rocketStationClick[pad]->object->SetActive(true);
  RefreshInfo(pad);
  buildProgress[pad]->Init({this, &RocketStation::OnClickButtonSkip, pad});
  rocketFinishedClicks[pad]->SetOnClick({this, &RocketStation::OnClickActivateRocket, pad});
  buttonAutos[pad]->onClick.Set({this, &RocketStation::OnButtonAutoPressed, pad});
  rocketBuyButtons[pad]->onClick.Set({this, &RocketStation::OnClickBuyRocket, pad});
  // The disabled button has the same handler, so a tap without enough money is still answered,
  // with a toast.
  rocketBuyButtons[pad]->onClickDisabled.Set({this, &RocketStation::OnClickBuyRocket, pad});
  buyRocketIndexText[pad]->SetText(std::to_string(pad + 1));
  buyRocketBuildTimeText[pad]->SetText(
      Say(CopyEnum::ROCKET_BUTTON_BUILDTIME, TimeUtil::TimeToString(Item(pad).GetBuildTime(), TimeUtil::kLetters)));
  RefreshPriceText(pad);
}

// ---- level and operator

void RocketStation::RefreshInfo(int rocketId) {
  const RocketItem& rocket = Item(rocketId);
  // Both are false for a rocket that isn't bought yet, which hides the manual and the automatic
  // set alike.
  const bool isManual = rocket.isActive && !rocket.isAuto, isAuto = rocket.isActive && rocket.isAuto;
  manualCheckIn[rocketId]->SetActive(isManual);
  manualLevelText[rocketId]->SetActive(isManual);
  autoCheckIn[rocketId]->SetActive(isAuto);
  autoLevelText[rocketId]->SetActive(isAuto);
  for (Text* text : {manualLevelText[rocketId], autoLevelText[rocketId]})
    text->SetText(Say(CopyEnum::ROCKET_LEVEL_DESC, rocket.level));
  ShowOnBoard(rocketId, rocket.passengerInRocket);
}

void RocketStation::ShowOnBoard(int rocketId, int count) {
  // The capacity includes running boosts. With 40 seats, 39 passengers show as a number, while 40
  // or more show as MAX.
  const bool isFull = count >= Item(rocketId).GetTransportCapacity(true);
  rocketPassengerCountText[rocketId]->SetText(TextUtil::PaxFormatter(isFull ? Shown("MAX") : Shown(count)));
}

void RocketStation::UpgradeRocket(int rocketId) {
  // A pad may have no rocket object, yet its labels still need the new level.
  if (onPad[rocketId]) onPad[rocketId]->UpdateRocketLevel();
  RefreshInfo(rocketId);
}

void RocketStation::BuyAutoMachine(int rocketId) {
  // Hidden here at once, without waiting for the next CheckAutoCheckInButton.
  autoCheckInButton[rocketId]->SetActive(false);
  arrowManager[rocketId]->SetActive(false);
  RefreshInfo(rocketId);
}

void RocketStation::CheckAutoCheckInButton() {
  // Offered only for a bought rocket still run by hand, once the money covers its manager and the
  // tutorial has dealt with the first one. The same call takes the button away again when the
  // money no longer suffices.
  for (int pad = 0; pad < RocketCount(); ++pad)
    ShowAutoCheckInButton(pad, Item(pad).isActive && !Item(pad).isAuto &&
                                   game->activityManager->IsMoneySufficient(Item(pad).managerPrice) &&
                                   game->tutorialManager->IsDone(TutorialEvent::FirstBuyManager));
}

void RocketStation::ShowAutoCheckInButton(int rocketId, bool isShow) { autoCheckInButton[rocketId]->SetActive(isShow); }
void RocketStation::ShowUpgradeIndicator(int rocketId, bool isShow) { upgradeIndicator[rocketId]->SetActive(isShow); }
void RocketStation::ShowArrowRocket(bool isShow) { arrowRocket->SetActive(isShow); }

void RocketStation::ShowBuffEffect(int rocketId, bool isUpgradeDiscount, bool isSpeedUp, bool isCapacityUp) {
  const bool isActive = Item(rocketId).isActive;
  // The effects stay off for a rocket that isn't bought, even when a boost is running.
  isActive&& isSpeedUp ? particleSpeedUp[rocketId]->Play() : particleSpeedUp[rocketId]->Stop();
  isActive&& isCapacityUp ? particleCapacityUp[rocketId]->Play() : particleCapacityUp[rocketId]->Stop();
  upgradeIndicator[rocketId]->SetPicture(isUpgradeDiscount ? upgradeDiscountIcon : upgradeIcon);
  // A discount changes the price, so the text has to follow the icon.
  RefreshPriceText(rocketId);
}

// ---- every frame

void RocketStation::OnFrame() {
  // Frames can come before the station has its game or the game is ready, and the items can't be
  // read until then.
  if (!game || !game->IS_GAME_READY) return;
  for (int pad = 0; pad < RocketCount(); ++pad) {
    // A bought rocket goes on flying while parts for its next level are built, so both updates
    // run. For one not yet bought, a build means the purchase itself.
    if (Item(pad).isActive) {
      UpdateParts(pad);
      UpdateTrip(pad);
    } else if (Item(pad).buildState == BuildState::Building) {
      UpdatePurchase(pad);
    }
  }
}

void RocketStation::UpdateTrip(int pad) {
  const RocketItem& rocket = Item(pad);
  // The item is const, but its timer is reached through a shared pointer and can still be
  // refreshed. This has to happen before its completion is read below.
  rocket.timer->Refresh(*game->timeManager);
  const bool isLoading = rocket.state == RocketItemState::Loading;
  // Covers Preparing, Transporting and Waiting, the states in which nobody can board and a
  // countdown makes sense.
  const bool isAway = !isLoading && rocket.state != RocketItemState::Standby;
  countDownInfoGO[pad]->SetActive(isAway && game->tutorialManager->IsDone(TutorialEvent::FirstLaunchRocket));
  if (isAway) rocketCountDownText[pad]->SetText(game->rocketStationManager->GetRemainingTime(pad, false));
  rocketLoadingBarsGO[pad]->SetActive(isLoading && onPad[pad]);
  if (isLoading) {
    rocketLoadingBars[pad]->SetValue(rocket.timer->completion);
    // The rocket's row in the UI is told on each frame, with the timer while loading and without
    // it in any other state.
    game->uiManager->UpdateRocketRowLoadingAt(pad, rocket.timer);
  } else {
    game->uiManager->UpdateRocketRowLoadingAt(pad);
  }
}

// For a bought rocket the build state is about the parts for its next level. The panel stays up
// from the start of the build until the parts are activated, but the bar and the time only move
// while building.
void RocketStation::UpdateParts(int pad) {
  const RocketItem& rocket = Item(pad);
  const bool isBuilding = rocket.buildState == BuildState::Building;
  const bool hasArrived = rocket.buildState == BuildState::WaitingActivation;
  sparepartProgress[pad]->SetActive(isBuilding || hasArrived);
  loadingContainers[pad]->SetActive(isBuilding);
  arrivedTexts[pad]->SetActive(hasArrived);
  arrivedIcons[pad]->SetActive(hasArrived);
  if (!isBuilding) return;
  rocket.buildTimer->Refresh(*game->timeManager);
  // The bar gets the complement, so a completion of 0.25 fills it to 0.75.
  sparepartProgressFills[pad]->SetValue(1 - rocket.buildTimer->completion);
  sparepartProgressText[pad]->SetText(rocket.buildTimer->GetString());
}

// The timer is refreshed first, so that bar, time and gem price all belong to the same moment. The
// price is asked for again on each frame, as it is worked out from the timer.
void RocketStation::UpdatePurchase(int pad) {
  Timer& timer = *Item(pad).buildTimer;
  timer.Refresh(*game->timeManager);
  rocketBuyButtons[pad]->SetActive(false);
  buildProgress[pad]->SetActive(true);
  buildProgress[pad]->SetProgress(1 - timer.completion, timer.GetString(),
                                  TextUtil::GemFormatter(GemSkip::GetPrice(*game, timer)));
}

// ---- another rocket

void RocketStation::CheckUpgradeState(bool forceUpdate) {
  bool hasParts = false;
  for (int pad = 0; pad < RocketCount(); ++pad) {
    const RocketItem& rocket = Item(pad);
    // Stands before the `continue`, so that pads without a change still count for the
    // notification.
    hasParts |= rocket.isActive && rocket.buildState == BuildState::WaitingActivation;
    // Only a pad whose rocket isn't bought can be skipped, and only if its build state is the same
    // as last time. Bought rockets are redrawn on each call, so a pad also loses its purchase
    // display when the rocket becomes active.
    if (!forceUpdate && !rocket.isActive && rocket.buildState == lastBuildState[pad]) continue;
    lastBuildState[pad] = rocket.buildState;
    ShowBuildState(pad);
  }
  game->uiManager->hud->ShowSparePartRocketNotification(hasParts);
}

void RocketStation::ShowBuildState(int pad) {
  // A bought rocket counts as None here, because UpdateParts shows its builds. Without this, an
  // upgrade would put the construction site back on the pad.
  const BuildState state = Item(pad).isActive ? BuildState::None : Item(pad).buildState;
  // Off by default; the last line may bring it back through CheckBuyButton, so that call has to
  // stay at the end.
  rocketBuyButtons[pad]->SetActive(false);
  buildProgress[pad]->SetActive(state == BuildState::Building);
  onConstructions[pad]->SetActive(state == BuildState::Building);
  const bool hasArrived = state == BuildState::WaitingActivation;
  // While the box opens, UnboxRocket decides when it disappears. The rocket may be active by then,
  // which makes `hasArrived` false and would hide the box halfway.
  if (!unboxing[pad].IsPlaying()) rocketFinishedClicks[pad]->object->SetActive(hasArrived);
  if (hasArrived) boxIdleParticles[pad]->Play();
  // Looks at all pads, not just this one, since a rocket that has become active can open the offer
  // for the next.
  if (state == BuildState::None) CheckBuyButton();
}

// One at a time, in their order.
void RocketStation::CheckBuyButton() {
  if (!game->IS_GAME_READY) return;
  bool isShown = false;
  for (int pad = 0; pad < RocketCount(); ++pad) {
    // Once a pad has the offer, the later ones aren't even asked and get their button switched
    // off. With rockets 0 and 1 bought and nothing being built, only pad 2 can show it.
    const bool isOffered = !isShown && IsOffered(pad);
    rocketBuyButtons[pad]->SetActive(isOffered);
    if (isOffered) ShowOffer(pad);
    isShown |= isOffered;
  }
}

bool RocketStation::IsOffered(int pad) const {
  // Rocket 0 is there from the start and is never for sale. Leaving here also keeps `pad - 1`
  // below from becoming -1.
  if (pad == 0 || !game->counterManager->isAbleToExpandStation()) return false;
  const RocketItem& rocket = Item(pad);
  // The rocket before it must be bought, no build may be under way, and both the airport level and
  // the Exploration feature must allow it.
  return !rocket.isActive && rocket.buildState == BuildState::None && Item(pad - 1).isActive &&
         game->airportLevelManager->CurrentAirportLevelData->level >=
             game->airportLevelManager->GetAirportLevelRequiredForRocketUpgrade(pad, 1) &&
         game->featureManager->IsFeatureUnlocked(Feature::Exploration);
}

void RocketStation::ShowOffer(int pad) {
  const Cost cost = Item(pad).GetUpgradeCost();
  const bool canPay = game->activityManager->CanAfford(cost);
  // `canPay` means that the player has the full cost; `canBuy` also holds when PriceTag offers the
  // purchase regardless. The button can be pressed with `canBuy`, but is animated only with
  // `canPay`.
  const bool canBuy = canPay || PriceTag::IsOffered(*game, cost, Item(pad).GetBuildTime());
  RefreshPriceText(pad);
  buyRocketElementPriceText[pad]->SetText(PriceTag::Stones(*game, cost));
  rocketBuyButtons[pad]->SetInteractable(canBuy);
  rocketBuyButtonAnimators[pad]->SetEnabled(canPay);
  rocketBuyButtonScripts[pad]->SetActive(canBuy);
  PriceTag::Paint(*rocketBuyButtons[pad], canPay, PriceTag::Shape::InPort);
}

void RocketStation::RefreshPriceText(int rocketId) {
  // The colour is decided by the same boosted price that is shown, so text and colour agree.
  const double price = Item(rocketId).GetUpgradePrice(true);
  buyRocketPriceText[rocketId]->SetText(TextUtil::CoinFormatter(
      TextUtil::CurrencyColorFormatter(Util::CurrencyToString(price), game->activityManager->IsMoneySufficient(price),
                                       true, "#FFFFFF"),
      game->IS_IN_EVENT_WORLD));
}

void RocketStation::UnboxRocket(int rocketId) {
  constexpr float kOpen = 2;  // s
  boxIdleParticles[rocketId]->Stop();
  // The box has to be visible for its opening, even if a refresh has just hidden it.
  rocketFinishedClicks[rocketId]->object->SetActive(true);
  if (onPad[rocketId]) onPad[rocketId]->ComeOutOfBox();
  game->soundManager->playSFX(SFX::OpenBuildBox);
  // Kept per pad, so that ClearPad can stop it and a second tap can see that it is playing.
  // ComeOutOfBox waits for the same DELAY_UNBOX, so the rocket starts to grow just as the box
  // opens.
  unboxing[rocketId] = GetEngine().tweens.Start(*object);
  unboxing[rocketId]
      .Wait(AnimationConfig::DELAY_UNBOX)
      .Call([this, rocketId] {
        boxFinishedAnimators[rocketId]->SetTrigger("Open");
        boxOpenParticles[rocketId]->Play();
      })
      .Wait(kOpen)
      .OnEnd([this, rocketId] {
        rocketFinishedClicks[rocketId]->object->SetActive(false);
        // Needs no forcing, since a bought rocket is never skipped there.
        CheckUpgradeState(false);
      });
}

// ---- taps

void RocketStation::OnButtonAutoPressed(int pad) {
  // The tap is counted even when other UI keeps the popup from opening.
  if (!game->IS_ON_UI()) game->uiManager->ShowUpgradeRocketPopup(pad);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_autoCheckInRocket);
}

void RocketStation::OnClickBuyRocket(int pad) {
  // Only money is checked here. A player short of stones still gets to the popup, whereas one
  // short of money gets the toast and the tap isn't counted.
  if (!game->activityManager->IsMoneySufficient(Item(pad).GetUpgradePrice(true)))
    return game->uiManager->ShowToast(Say(CopyEnum::NOT_ENOUGH_MONEY), Toast::RED);
  game->uiManager->ShowUpgradeRocketPopup(pad);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_world_newRocket);
}

void RocketStation::OnClickButtonSkip(int pad) {
  game->rocketStationManager->SkipWaitingConstruction(Item(pad), {});
  // Shows the new state at once instead of leaving the old construction display on the pad.
  CheckUpgradeState(false);
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_world_buy_rocketInstantFinish);
}

void RocketStation::OnClickActivateRocket(int pad) {
  // The box stays visible while it opens, so a second tap could otherwise activate the rocket
  // again.
  if (unboxing[pad].IsPlaying()) return;
  // The sound depends on whether the rocket was already bought, so it is chosen before the
  // activation, which may change that.
  game->soundManager->playSFX(Item(pad).isActive ? SFX::FinishUpgradeTrainOrRocket : SFX::UnlockGate);
  game->rocketStationManager->ActivateRocketItem(Item(pad));
}
