/*
 * Offers to finish a purchase with gems when money or stones are short, in a bubble placed at the
 * button that was tapped. ShowPopup stores the terms in offer and starts timeToClose; DoUpdate
 * counts it down and also closes the bubble for a touch outside. AcceptOffer takes the gems,
 * settles the cost and then runs the caller's callback. While isAnimating is set, ClosePopup and
 * AcceptOffer do nothing, so code that must close the bubble regardless clears it first.
 */
#include "ui/panels/InstantUpgradeInfoPopup.h"

#include <algorithm>
#include <cmath>

#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/GemSkip.h"
#include "core/save/CloudSave.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Careful.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "progression/offers/GemOfferManager.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"

BIND(InstantUpgradeInfoPopup, BaseUI, anim, popupRect, popupRoot, bubble, tail, featureLockedLayout,
     featureUnlockedLayout, costText, oreText, timeText, gemText, buttonClose, buttonAcceptOffer)
OPERATIONS(InstantUpgradeInfoPopup, BaseUI, OnAnimIdle, OnAnimHide)

static constexpr float AUTO_CLOSE_TIME = 3;  // s

void InstantUpgradeInfoPopup::Init(UIManager& root) {
  BaseUI::Init(root);
  buttonClose->onClick.Set({this, &InstantUpgradeInfoPopup::ClosePopup});
  buttonAcceptOffer->onClick.Set({this, &InstantUpgradeInfoPopup::AcceptOffer});
  anim->SetTrigger("hide");
}

void InstantUpgradeInfoPopup::ShowPopup(const Widget& button, const Cost& cost, const Cost& missing, int64_t buildTime,
                                        Callback<> onGemOfferAccepted, const std::string& source,
                                        const std::string& detail) {
  // Without the feature the popup still opens, with the locked layout and a price of 0.
  const bool isUnlocked = game->gemOfferManager->IsCrystalOfferFeatureUnlocked();
  const int price = isUnlocked ? game->gemOfferManager->GetCrystalPriceToFinishProcess(missing, buildTime) : 0;
  if (price == -1) return;  // an open offer stays as it is

  const vec2 at = button.ScreenPosition();
  // Worked out before offer and timeToClose are overwritten. A repeated tap on the same button
  // then renews the terms and the time without playing the opening again.
  const bool isSame = timeToClose > 0 && offer.at == at;
  offer = {at, cost, missing, buildTime, price, std::move(onGemOfferAccepted), source, detail};
  timeToClose = AUTO_CLOSE_TIME;
  Careful::Restart(*buttonAcceptOffer);
  featureLockedLayout->SetActive(!isUnlocked);
  featureUnlockedLayout->SetActive(isUnlocked);
  ShowCost();
  if (isSame) return;

  isShow = isAnimating = true;
  object->MoveToFront();
  PlaceOver(button);
  anim->SetTrigger("in");
  ++GamePlayData(*game).user_ui_instantupg_popup;
}

// Over the button, or below it where the screen ends: the price in gems never comes under the finger. A wide button has
// it nearer to the middle, away from the close button of the panel.
void InstantUpgradeInfoPopup::PlaceOver(const Widget& button) {
  constexpr float kEdge = 30;   // its close button reaches over its own edge
  constexpr float kTail = 100;  // from the button's ends
  const Widget& screen = *popupRoot->Around();
  const auto onScreen = [&](vec2 corner) { return screen.FromScreen(button.ToScreen() * vec3(corner, 1)); };
  const Rect covered{onScreen(vec2(0)), onScreen(button.Size())};
  // Measured from the anchor of popupRoot, since that is what SetPosition below counts from.
  const vec2 middle = covered.Middle() - screen.Size() * popupRoot->GetPlace().at, half = covered.Size() / 2.f;
  vec2 place = middle;
  const float reach = std::max(0.f, half.x - kTail);
  // Moves the popup towards 0 by at most reach. For a button 400 wide reach is 100, so a middle at
  // 250 becomes 150 and one at 60 becomes 0.
  place.x -= glm::clamp(place.x, -reach, reach);
  const vec2 room = glm::max(vec2(0), screen.Size() / 2.f - kEdge);
  // On a screen 1080 wide, a popup 600 wide may stand up to 210 to either side: 540 - 30 - 300.
  // One wider than the room gets 0.
  const float side = std::max(0.f, room.x - popupRoot->Size().x / 2);
  place.x = glm::clamp(place.x, -side, side);
  popupRoot->SetPosition(place);
  popupRoot->SetSize({popupRoot->Size().x, covered.Size().y});

  const float height = covered.Size().y + std::abs(bubble->Position().y) + bubble->Size().y;
  const float aside = middle.x - place.x, edge = popupRoot->Size().x / 2;
  // popupRect spans the button as well as the popup, because CheckTouches closes for a touch
  // outside it and a finger still on the button must not count as one.
  const float left = std::min(-edge, aside - half.x), right = std::max(edge, aside + half.x);
  popupRect->SetPosition({(left + right) / 2, popupRect->Position().y});
  popupRect->SetSize({right - left, height});
  const bool isBelow = bubble->Position().y < 0, fitsAbove = place.y - half.y + height <= room.y;
  // Equal flags mean the wrong side: below although it fits above, or above although it doesn't
  // fit.
  if (isBelow == fitsAbove) TurnOver();
}

// Mirrors the parts vertically: an anchor or pivot of 0 becomes 1 and an offset of 80 becomes -80,
// so a second call restores the first layout. The sign of the bubble's offset is also how
// PlaceOver knows which side it is on.
void InstantUpgradeInfoPopup::TurnOver() {
  for (Widget* part : {popupRect, bubble, tail}) {
    Place place = part->GetPlace();
    place.at.y = 1 - place.at.y;
    place.pivot.y = 1 - place.pivot.y;
    place.xy.y = -place.xy.y;
    part->SetPlace(place);
  }
  tail->SetScale(tail->Scale() * vec2(1, -1));
}

// Lists the missing part, not the whole cost. Money or stones that are not short are hidden.
void InstantUpgradeInfoPopup::ShowCost() {
  const double money = offer.insufficientCost.moneyCost;
  costText->SetActive(money > 0);
  costText->SetText(TextUtil::Coin3Formatter(Util::CurrencyToString(money), game->IS_IN_EVENT_WORLD));
  const ElementCounts& stones = offer.insufficientCost.elementCost;
  oreText->SetActive(offer.insufficientCost.HasStones());
  oreText->SetText(game->activityManager->GetElementPriceText(
      stones[ExplorationElement::Red], stones[ExplorationElement::Green], stones[ExplorationElement::Blue],
      stones[ExplorationElement::Yellow], true, "#FFFFFF"));

  std::string time = Say(CopyEnum::INSTUPGR_DESC_2);
  // An upgrade comes with 0 and gets no line about time.
  if (offer.buildTime > 0) {
    const std::string span = TimeUtil::TimeToString(offer.buildTime * TimeUtil::secondMS, TimeUtil::kLettersNoDays);
    time += "\n" + Say(CopyEnum::INSTUPGR_DESC_3, "(" + span + ")");
  }
  timeText->SetText(time);
  gemText->SetText(TextUtil::Gem2Formatter(offer.gemPrice));
}

void InstantUpgradeInfoPopup::DoUpdate(float deltaTime) {
  if (timeToClose <= 0) return;
  CheckTouches();
  timeToClose -= deltaTime;
  if (timeToClose > 0) return;
  // ClosePopup refuses while this is set, and the end of the time must count even then.
  isAnimating = false;
  ClosePopup();
}

// A finger that rests or moves outside closes the popup too, as each phase but Ended counts.
void InstantUpgradeInfoPopup::CheckTouches() {
  for (const Touch& touch : GetEngine().input.Touches())
    if (touch.phase != Touch::Ended && !popupRect->Covers(touch.at)) ClosePopup();
}

// Zeroing the time stops DoUpdate and makes the next ShowPopup play the opening, even at the same
// button.
void InstantUpgradeInfoPopup::ClosePopup() {
  if (isAnimating || !isShow) return;
  isAnimating = true;
  timeToClose = 0;
  anim->SetTrigger("out");
}

// Closes the popup from outside, even during its opening, when the purchase has been made in
// another way.
void InstantUpgradeInfoPopup::Withdraw() {
  if (timeToClose <= 0) return;  // it is not open, or about to go
  isAnimating = false;
  ClosePopup();
}

void InstantUpgradeInfoPopup::AcceptOffer() {
  if (isAnimating || !isShow) return;
  ++GamePlayData(*game).user_ui_instantupg_tap;
  // A copy, because the callback may lead to another ShowPopup, which overwrites offer.
  const Offer accepted = offer;
  // Closing before paying sets isAnimating, so a second tap returns above and cannot pay again.
  ClosePopup();
  // If the gems are not paid, nothing is bought, though the popup still closes.
  if (!GemSkip::Pay(*game, accepted.gemPrice, "Instant Upgrade")) return;

  // Settles the cost before the callback, which for a gate charges nothing itself.
  game->gemOfferManager->SpendOfferCostCurrency(accepted.totalCost, accepted.insufficientCost, accepted.source,
                                                accepted.sourceDetail);
  accepted.onAccept();
  game->main->gameSupport->trackingHandler->TrackInstantUpgrade(
      accepted.source, accepted.sourceDetail, accepted.gemPrice, accepted.insufficientCost, accepted.buildTime);
  uiManager->ShowLostCrystalParticle(buttonAcceptOffer->ScreenPosition());
  game->soundManager->playSFX(SoundManager::SFX::GetCrystal);
  // Comes last, so that the save takes in both the payment and what was bought.
  game->cloudSave->AutoSaveCloud();
}
