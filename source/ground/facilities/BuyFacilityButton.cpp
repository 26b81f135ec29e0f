/*
 * Fills the offer with finished texts: Init sets what stays and the click handler, while
 * RefreshPriceText can follow each price change.
 */
#include "ground/facilities/BuyFacilityButton.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(BuyFacilityButton, Component, buttonTitleText, cashPriceText, elementPriceText, buildDurationText, infoText,
     button)

void BuyFacilityButton::Init(const std::string& titleText, const std::string& buildDuration, Callback<> onClick,
                             const std::string& info) {
  buttonTitleText->SetText(titleText);
  buildDurationText->SetText(buildDuration);
  infoText->SetText(info);
  // Copied here and moved only below; the other way round this button would get an emptied
  // callback.
  button->onClick.Set(onClick);
  button->onClickDisabled.Set(std::move(onClick));  // tells what is missing
}

void BuyFacilityButton::RefreshPriceText(const std::string& cashPrice, const std::string& elementPrice) {
  cashPriceText->SetText(cashPrice);
  elementPriceText->SetText(elementPrice);
  // A building without an element price shows no second price at all.
  elementPriceText->SetActive(!elementPrice.empty());
}
