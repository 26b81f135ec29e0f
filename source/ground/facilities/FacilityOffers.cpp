// The buttons on the empty lots that sell the three buildings.
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "framework/copy/Say.h"
#include "ground/facilities/BuyFacilityButton.h"
#include "ground/facilities/FacilityManager.h"
#include "ground/scene/AirportStation.h"
#include "progression/offers/GemOfferManager.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/InstantUpgradeInfoPopup.h"
#include "ui/panels/PriceTag.h"

// What differs between the three buttons, gathered so that the methods below can treat them alike.
// GetOffer builds it afresh on each call; the button and animator remain the station's own.
struct AirportStation::Offer {
  BuyFacilityButton* button;
  Animator* bounce;
  Feature::Type feature;  // that the building opens
  CopyEnum title;
  std::string info;
  const char* source;               // for the wallet
  int TrackingDataGamePlay::*taps;  // none: nobody counts them
};

AirportStation::Offer AirportStation::GetOffer(FacilityType type) const {
  if (type == FacilityType::HRStation)
    return {hrBuyButton,
            hrBuyAnimator,
            Feature::SpecialManager,
            CopyEnum::FACILITY_HR_BUILD_BUTTON_TITLE,
            "",
            "HRD Building",
            &TrackingDataGamePlay::user_ui_HRBuilding};
  if (type == FacilityType::Exploration)
    return {explorationBuyButton,
            explorationBuyAnimator,
            Feature::Exploration,
            CopyEnum::FACILITY_EXPLORATION_BUILD_BUTTON_TITLE,
            Say(CopyEnum::EXPEDITION_WORLD_ORES_DESC),
            "Exploration Building",
            nullptr};
  // Any type other than the two above ends up here, so a new facility needs its own branch.
  return {researchBuyButton,
          researchBuyAnimator,
          Feature::Research,
          CopyEnum::FACILITY_RESEARCH_BUILD_BUTTON_TITLE,
          "",
          "Research Building",
          &TrackingDataGamePlay::user_ui_researchBuilding};
}

// Prices and colours depend on the wallet, so each change of money or stones refreshes all the
// buttons.
void AirportStation::SetListener() {
  game->activityManager->onUpdateMoney.Add({this, &AirportStation::RefreshFacilityButtonState});
  game->activityManager->onUpdateStone.Add({this, &AirportStation::RefreshFacilityButtonState});
}

void AirportStation::InitFacilityBuyButton() {
  for (FacilityType type : kFacilities) {
    const Offer offer = GetOffer(type);
    // Needs the facility table to be loaded, as the lookup throws for a type without a row.
    const int64_t buildTime = game->facilityManager->GetFacilityData(type).buildTime;
    offer.button->Init(Say(offer.title),
                       Say(CopyEnum::EXPAND_BUILDTIME, TimeUtil::TimeToString(buildTime, TimeUtil::kLetters)),
                       {this, &AirportStation::OnClickBuy, type}, offer.info);
    ShowFacilityBuyButton(type, game->facilityManager->IsFacilityAvailable(type));
  }
}

void AirportStation::ShowFacilityBuyButton(FacilityType type, bool isShow) {
  const Offer offer = GetOffer(type);
  // A type that is for sale still gets no button away from Earth, or once its feature is open by
  // other means.
  offer.button->object->SetActive(isShow && game->IsIn(World::Earth) &&
                                  !game->featureManager->IsFeatureUnlocked(offer.feature));
  // Comes after SetActive, because RefreshOffer skips hidden buttons; the other way round, a
  // button just shown would keep an old price.
  RefreshOffer(type);
}

void AirportStation::RefreshFacilityButtonState() {
  for (FacilityType type : kFacilities) RefreshOffer(type);
}

// Green can be paid; orange can be paid with the help of gems.
void AirportStation::RefreshOffer(FacilityType type) {
  const Offer offer = GetOffer(type);
  // Wallet updates can be frequent, and a hidden button is refreshed anyway when it is shown.
  if (!offer.button->object->IsActive()) return;
  const ActivityManager& wallet = *game->activityManager;
  const FacilityData& facility = game->facilityManager->GetFacilityData(type);
  const bool isAffordable = wallet.CanAfford(facility.buildCost);
  const bool hasGemOffer = game->gemOfferManager->IsCrystalOfferFeatureUnlocked();

  const double money = facility.buildCost.moneyCost;
  // Judges the money alone, while isAffordable covers the stones too: with 500 of 500 money but
  // too few stones, the price counts as sufficient and the button still does not bounce.
  const std::string price = TextUtil::CurrencyColorFormatter(Util::CurrencyToString(money),
                                                             wallet.IsMoneySufficient(money), hasGemOffer, "#FFFFFF");
  offer.button->RefreshPriceText(TextUtil::CoinFormatter(price, false), PriceTag::Stones(*game, facility.buildCost));
  // Taps are accepted for a price that can be paid, or for a shortfall that PriceTag offers to
  // cover.
  offer.button->button->SetInteractable(isAffordable ||
                                        PriceTag::IsOffered(*game, facility.buildCost, facility.buildTime));
  // Orange needs both a shortfall and unlocked gem offers. Without those offers an unaffordable
  // button keeps the green paint, and SetInteractable alone decides whether it responds.
  PriceTag::Paint(*offer.button->button, isAffordable || !hasGemOffer, PriceTag::Shape::InPort);
  offer.bounce->SetEnabled(isAffordable);
}

// Pays and starts the construction when the wallet suffices, and otherwise opens the popup, whose
// callback finishes the building at once.
void AirportStation::OnClickBuy(FacilityType type) {
  const Offer offer = GetOffer(type);
  const FacilityData& facility = game->facilityManager->GetFacilityData(type);
  if (game->activityManager->CanAfford(facility.buildCost)) {
    // Payment comes before Buildfacility, which charges nothing itself. If it fails, the method
    // leaves with no building, no counted tap and no sound.
    if (!game->activityManager->BuyWithOres(offer.source, "NULL", facility.buildCost)) return;
    game->uiManager->popupInstantUpgrade->Withdraw();
    game->facilityManager->Buildfacility(type);
    offer.button->object->SetActive(false);
  } else {
    // The popup gets the full cost and the required cost, with the time turned from milliseconds
    // into seconds: 90,000 becomes 90.
    game->uiManager->popupInstantUpgrade->ShowPopup(
        *offer.button->button->Around(), facility.buildCost, game->activityManager->GetRequiredCost(facility.buildCost),
        facility.buildTime / TimeUtil::secondMS, {this, &AirportStation::OnAutoFinishBuildFacility, type}, offer.source,
        "NULL");
  }
  // Counts taps that led to a purchase or to the popup; the null pointer for expeditions must be
  // tested before it is applied.
  if (offer.taps) ++(GamePlayData(*game).*offer.taps);
  game->soundManager->playSFX(SoundManager::SFX::ButtonHit);
}

// Runs as the popup's callback, so the building skips both the timer and the box.
void AirportStation::OnAutoFinishBuildFacility(FacilityType type) {
  game->facilityManager->BuildFacilityAutoFinish(type);
  GetOffer(type).button->object->SetActive(false);
}
