/*
 * Shows one world of the star map in detail and carries out what the player does there: unlock it,
 * pay to end its build, claim its earnings or enter it. RefreshAll picks the world, FindState
 * derives the state from its data, and SetDetailLayoutState switches the panels to match. After a
 * claim, an unlock or a finished build, RefreshLayout derives the state anew. RefreshAll has to
 * run before ShowPage, because the rest of the page works on worldIndex. Frames are wanted while a
 * build is running or earnings are growing.
 */
#include "popups/worlds/PopupPlanetDetail.h"

#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/GemSkip.h"
#include "core/save/CloudSave.h"
#include "core/save/PlayerWorldData.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/WorldSwitch.h"
#include "core/worlds/WorldsManager.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "popups/worlds/PopupMap.h"
#include "progression/modifiers/PermanentBoosterManager.h"
#include "progression/modifiers/PermanentBoosterType.h"
#include "progression/offers/GemOfferManager.h"
#include "ui/frame/TweenUtil.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/InstantUpgradeInfoPopup.h"
#include "ui/panels/PriceTag.h"

BIND(PopupPlanetDetail, Component, PopupAnimator, planetImage, backdropImage, portImages, planetImagesInOrder,
     backdropsInOrder, portsInOrder, unlockableLayout, unlockedLayout, notifMessage, offlineEarningPanel,
     permanentBoosterContainer, claimedPanel, youAreHerePanel, currentLocationPointer, buildingPanel,
     buildingCompletePanel, prevPlanetButton, nextPlanetButton, closeButton, unlockButton, enterButton, notifYellow,
     claimButton, buttonFinishBuild, firstOpenButton, planetName, planetLevel, unlockPriceText, unlockElementPriceText,
     unlockTimeText, earningText, permanentBoosterEffectText, claimedText, buildingProcessTimerText,
     buttonFinishPriceText, buildingProcessSlider)
OPERATIONS(PopupPlanetDetail, Component, ChangeContent, OnAnimationExit)

using Layout = DetailLayoutState;
using SFX = SoundManager::SFX;

static constexpr char kSource[] = "Unlock World";  // for analytics

void PopupPlanetDetail::Init(PopupMap& popupMap) {
  map = &popupMap;
  game = map->game;
  claimButton->onClick.Set({this, &PopupPlanetDetail::ClaimButtonPressed});
  unlockButton->onClick.Set({this, &PopupPlanetDetail::UnlockButtonPressed});
  enterButton->onClick.Set({this, &PopupPlanetDetail::EnterButtonPressed});
  firstOpenButton->onClick.Set({this, &PopupPlanetDetail::EnterButtonPressed});
  buttonFinishBuild->onClick.Set({this, &PopupPlanetDetail::FinishBuildPressed});
  closeButton->onClick.Set({this, &PopupPlanetDetail::CloseButtonPressed});
  notifYellow->onClick.Set({this, &PopupPlanetDetail::OnYellowNotifClick});
  prevPlanetButton->onClick.Set({this, &PopupPlanetDetail::NextButtonPressed, -1});
  nextPlanetButton->onClick.Set({this, &PopupPlanetDetail::NextButtonPressed, 1});
  game->activityManager->onUpdateMoney.Add({this, &PopupPlanetDetail::OnUpdateMoney});
  game->activityManager->onUpdateStone.Add({this, &PopupPlanetDetail::OnUpdateMoney});
}

// Looks the slot up anew at each call and returns a reference, so a write through it, as in
// EnterButtonPressed, changes the world itself.
PlayerWorldData& PopupPlanetDetail::World() const { return game->worldManager->Slot(worldIndex); }

// ---- coming and going

void PopupPlanetDetail::ShowPage() {
  isShowing = true;
  object->SetActive(true);
  PopupAnimator->SetTrigger("Enter");
}

void PopupPlanetDetail::CloseButtonPressed() {
  if (!TakesTaps()) return;
  // Cleared before the exit animation has played, so that TakesTaps refuses further taps while the
  // page is leaving.
  isShowing = false;
  PopupAnimator->SetTrigger("Exit");
}

void PopupPlanetDetail::OnAnimationExit() {
  // If ShowPage has run again during the exit, isShowing is true once more and the page must stay.
  if (!isShowing) Hide();
}

void PopupPlanetDetail::Hide() {
  isShowing = false;
  object->SetActive(false);
}

// The map has to be open too: the page can still be there while the map is on its way out.
bool PopupPlanetDetail::TakesTaps() const { return isShowing && map->isShowing; }

void PopupPlanetDetail::NextButtonPressed(int direction) {
  constexpr float kPause = 1;  // s
  const int count = game->worldManager->GetAvailableWorldCount();
  // Wraps around at both ends. Adding count first keeps the left side from going negative, where %
  // would give a negative index: from world 0 of 2, a step of -1 gives (0 - 1 + 2) % 2 = 1.
  nextIndex = (worldIndex + direction + count) % count;
  const auto setArrows = [this](bool on) {
    prevPlanetButton->SetInteractable(on);
    nextPlanetButton->SetInteractable(on);
  };
  // Both arrows rest for a second, so that another press cannot change nextIndex or the trigger
  // while the content slides out.
  setArrows(false);
  GetEngine().tweens.Call(kPause, [setArrows] { setArrows(true); });
  PopupAnimator->SetTrigger(direction > 0 ? "LeftOut" : "RightOut");
}

// ---- what it shows

void PopupPlanetDetail::RefreshAll(int index) {
  // Has to come first, as World() reads it. The same index picks from the three picture lists, so
  // each needs an entry for every world in the same order.
  worldIndex = index;
  planetName->SetText(World().worldName);
  planetLevel->SetText(Say(CopyEnum::MAP_UNLOCKED_LEVEL, World().airportLevelData->level));
  planetImage->SetPicture(planetImagesInOrder[index]);
  backdropImage->SetPicture(backdropsInOrder[index]);
  for (Image* port : portImages) port->SetPicture(portsInOrder[index]);
  const bool canBrowse = game->worldManager->GetAvailableWorldCount() > 1;
  prevPlanetButton->SetActive(canBrowse);
  nextPlanetButton->SetActive(canBrowse);
  notifYellow->SetActive(game->worldManager->IsReadyElsewhere(worldIndex));
  RefreshLayout();
}

// Goes from the strongest condition to the weakest, each test relying on those before it: the
// timer matters only for an unlocked world, and the earnings only for one whose port has been
// entered. A finished timer without buildFinish means that the first visit is still to come.
Layout PopupPlanetDetail::FindState() const {
  const PlayerWorldData& world = World();
  if (worldIndex == game->worldManager->GetCurrentActiveWorld()) return Layout::CurrentActive;
  if (!world.unlocked) return Layout::Unlockable;
  if (world.buildTimer->remaining > 0) return Layout::Building;
  if (!world.buildFinish) return Layout::BuildCompleted;
  return game->worldManager->GetWorldOfflineEarning(worldIndex) > 0 ? Layout::OfflineEarning
                                                                    : Layout::OfflineEarningClaimed;
}

void PopupPlanetDetail::RefreshLayout() {
  // Sets currentDetailState, which the lines below read. They fill just the panel that is now
  // visible.
  SetDetailLayoutState(FindState());
  if (currentDetailState == Layout::Building) UpdateBuildingProgress();
  if (currentDetailState == Layout::OfflineEarning) ShowOfflineEarning();
  if (currentDetailState == Layout::Unlockable) RefreshPrice();
}

void PopupPlanetDetail::SetDetailLayoutState(Layout state) {
  currentDetailState = state;
  const bool isOwned = state == Layout::OfflineEarning || state == Layout::OfflineEarningClaimed;
  unlockedLayout->SetActive(isOwned);
  enterButton->SetActive(isOwned);
  unlockableLayout->SetActive(state == Layout::Unlockable);
  currentLocationPointer->SetActive(state == Layout::CurrentActive);
  youAreHerePanel->SetActive(state == Layout::CurrentActive);
  offlineEarningPanel->SetActive(state == Layout::OfflineEarning);
  claimedPanel->SetActive(state == Layout::OfflineEarningClaimed);
  buildingPanel->SetActive(state == Layout::Building);
  buildingCompletePanel->SetActive(state == Layout::BuildCompleted);
  firstOpenButton->SetActive(state == Layout::BuildCompleted);
  // Written at each change of state, telling a world that earns nothing from one that is still
  // collecting. ClaimButtonPressed puts its own text over this afterwards.
  claimedText->SetText(
      Say(World().moneyPerSec > 0 ? CopyEnum::MAP_OFFLINE_EARNING_COLLECTING : CopyEnum::MAP_OFFLINE_EARNING_NONE));
  // In these two states the page changes by itself; in the others OnFrame would have nothing to
  // do.
  WantFrames(state == Layout::Building || state == Layout::OfflineEarning);
}

void PopupPlanetDetail::ShowOfflineEarning() {
  const float bonus = game->permanentBoosterManager->GetPower(PermanentBoosterType::OfflineEarningUpgrade);
  // Without a booster the power is not above 0, and the whole container goes rather than showing a
  // bonus of nothing.
  permanentBoosterContainer->SetActive(bonus > 0);
  permanentBoosterEffectText->SetText(Say(CopyEnum::PERMANENTUPGRADE_EFFECT_BONUS, bonus));
  earningText->SetText(TextUtil::Coin2Formatter(
      Util::CurrencyToString(game->worldManager->GetWorldOfflineEarning(worldIndex)), game->IS_IN_EVENT_WORLD));
}

void PopupPlanetDetail::RefreshPrice() {
  static constexpr char kPayable[] = "#000000";
  const WorldsManager& worlds = *game->worldManager;
  const ActivityManager& wallet = *game->activityManager;
  const bool hasOffers = game->gemOfferManager->IsCrystalOfferFeatureUnlocked();
  const Cost cost = worlds.GetWorldCost(worldIndex);
  unlockPriceText->SetText(TextUtil::CurrencyColorFormatter(
      TextUtil::CoinFormatter(Util::CurrencyToString(cost.moneyCost), game->IS_IN_EVENT_WORLD),
      wallet.IsMoneySufficient(cost.moneyCost), hasOffers, kPayable));
  const ElementCounts& stones = cost.elementCost;
  unlockElementPriceText->SetText(wallet.GetElementPriceText(
      stones[ExplorationElement::Red], stones[ExplorationElement::Green], stones[ExplorationElement::Blue],
      stones[ExplorationElement::Yellow], !hasOffers, kPayable));
  // The build time comes in seconds, while TimeToString and the offer check below take
  // milliseconds.
  const int64_t buildTime = worlds.GetWorldBuildTime(worldIndex) * TimeUtil::secondMS;
  unlockTimeText->SetText(Say(CopyEnum::EXPAND_BUILDTIME, TimeUtil::TimeToString(buildTime, TimeUtil::kLettersNoDays)));

  const bool canPay = wallet.CanAfford(cost);
  // Missing money or stones do not block the button if an offer can make up for them. The pictures
  // tell the two cases apart: yellow when the cost can be paid as it is, orange when it cannot.
  unlockButton->SetInteractable(canPay || PriceTag::IsOffered(*game, cost, buildTime));
  if (canPay)
    unlockButton->SetPictures("button_yellow_2", "button_yellow_hit_2", "button_grey");
  else
    unlockButton->SetPictures("button_orange_2", "button_orange_2_hit", "button_grey");
}

void PopupPlanetDetail::OnUpdateMoney() {
  // The price is on show in this state only, so in the others a change of money needs no work
  // here.
  if (isShowing && currentDetailState == Layout::Unlockable) RefreshPrice();
}

// Runs in the two states that want frames. When the build timer reaches zero, the last branch
// derives the state anew, which leads to BuildCompleted and ends the frames.
void PopupPlanetDetail::OnFrame() {
  if (currentDetailState == Layout::OfflineEarning)
    ShowOfflineEarning();  // it grows while the player looks at it, and all of it is paid
  else if (World().buildTimer->remaining > 0)
    UpdateBuildingProgress();
  else
    RefreshLayout();
}

// Divides by the duration without a check of its own: both callers come here only while time
// remains. The gem price is worked out from the same timer, so it is renewed along with the bar.
void PopupPlanetDetail::UpdateBuildingProgress() {
  const Timer& build = *World().buildTimer;
  buildingProcessSlider->SetValue(float(double(build.remaining) / double(build.duration)));
  buildingProcessTimerText->SetText(TimeUtil::TimeToString(build.remaining));
  buttonFinishPriceText->SetText(TextUtil::GemFormatter(GemSkip::GetPrice(*game, build)));
}

// ---- what the player does

void PopupPlanetDetail::ClaimButtonPressed() {
  if (!TakesTaps()) return;
  game->worldManager->ClaimOfflineEarningOnWorld(worldIndex, claimButton->ScreenPosition());
  // The bubble on the map depends on the same earnings, so the map is refreshed along with this
  // page.
  map->RefreshAllWorldItems();
  RefreshLayout();
  // Has to follow RefreshLayout, which sets the text for collecting or for no earnings.
  claimedText->SetText(Say(CopyEnum::MAP_OFFLINE_EARNING_COLLECTED_BUTTON));
  game->soundManager->playSFX(SFX::BuyHit);
}

void PopupPlanetDetail::UnlockButtonPressed() {
  // The check for unlocked keeps a second tap from paying for the same world again.
  if (!TakesTaps() || World().unlocked) return;
  WorldsManager& worlds = *game->worldManager;
  InstantUpgradeInfoPopup& offer = *game->uiManager->popupInstantUpgrade;
  const Cost cost = worlds.GetWorldCost(worldIndex);
  const std::string detail = Format("Unlock {0}", worlds.GetWorldName(worldIndex));
  // Pays and reports in one step. On success the world is unlocked at once and any offer still
  // standing is withdrawn; on failure the player is offered a way to make up what is missing.
  if (game->activityManager->BuyWithOres(kSource, detail, cost)) {
    offer.Withdraw();
    worlds.UnlockWorld(worldIndex);
    map->RefreshAllWorldItems();
    RefreshLayout();
  } else {
    // The world's index goes into the callback, so the purchase still applies to this world if the
    // page has moved on to another by then.
    offer.ShowPopup(*unlockButton, cost, game->activityManager->GetRequiredCost(cost),
                    worlds.GetWorldBuildTime(worldIndex),
                    {this, &PopupPlanetDetail::OnUnlockWorldAutoFinish, worldIndex}, kSource, detail);
  }
  game->soundManager->playSFX(SFX::BuyHit);
}

// Unlocks the world it was given, which need not be the one on the page. RefreshLayout works on
// worldIndex and so redraws whichever world is shown.
void PopupPlanetDetail::OnUnlockWorldAutoFinish(int index) {
  game->worldManager->UnlockWorldAutoFinish(index);
  RefreshLayout();
}

void PopupPlanetDetail::FinishBuildPressed() {
  if (!TakesTaps()) return;
  // The question ends its own copy of the timer: the world's tells the analytics how much was skipped.
  GemSkip::Confirm(*game,
                   {.timer = std::make_shared<Timer>(*World().buildTimer),
                    .message = [](const std::string& price) { return Say(CopyEnum::FINISH_MARS_USE_GEM, price); },
                    .picture = planetImage->Picture(),
                    .onPaid = {this, &PopupPlanetDetail::BuyFinishBuildWithGem},
                    .source = "instant unlock world"});
  game->soundManager->playSFX(SFX::BuyHit);
}

void PopupPlanetDetail::BuyFinishBuildWithGem() {
  game->worldManager->FinishBuildingOnWorld(worldIndex);
  game->uiManager->ShowLostCrystalParticle(buttonFinishBuild->ScreenPosition());
  // Comes after the build is finished, so that the save already holds what the gems have bought.
  game->cloudSave->AutoSaveCloud();
  game->soundManager->playSFX(SFX::GetCrystal);
  // With the timer at its end and buildFinish not yet set, this leads to BuildCompleted and its
  // button for the first visit.
  RefreshLayout();
}

void PopupPlanetDetail::EnterButtonPressed() {
  // Serves both the normal button and the one for the first visit. While a change of world is
  // under way, a further tap must not start another.
  if (!TakesTaps() || game->isChangingWorld) return;
  // Ends the BuildCompleted state for good; from here on the world counts as owned. On later
  // visits it is already true.
  World().buildFinish = true;
  game->worldSwitch->SwitchWorld(worldIndex);
  // Closing the map is enough, as PopupMap::Hide takes this page down with it.
  map->ClosePopup(true);
  game->soundManager->playSFX(SFX::BuyHit);
}

void PopupPlanetDetail::OnYellowNotifClick() {
  constexpr float kPlace = 294, kSlide = 0.3f, kStay = 2.5f;  // canvas units, s
  // A tap while the message is out goes to its pending delay instead of sliding it in a second
  // time.
  if (notifMessage->IsActive()) return TweenUtil::KillDelay(*notifMessage);
  TweenUtil::SlideIn(*notifMessage, kPlace, kSlide);
  TweenUtil::Delay(
      *notifMessage, [this] { TweenUtil::SlideOut(*notifMessage, kPlace, kSlide); }, kStay);
}
