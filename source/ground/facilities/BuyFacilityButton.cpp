#include "ground/BuyFacilityButton.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"

BIND(BuyFacilityButton, Component, facilityIcon, buttonTitleText, cashPriceText, elementPriceText, buildDurationText,
     infoText, button)

void BuyFacilityButton::Init(const std::string& titleText, const std::string& buildDuration, Callback<> onClick,
                             const std::string& info) {
  buttonTitleText->SetText(titleText);
  buildDurationText->SetText(buildDuration);
  infoText->SetText(info);
  button->onClick.Set(onClick);
  button->onClickDisabled.Set(std::move(onClick));  // tells what is missing
}

void BuyFacilityButton::RefreshPriceText(const std::string& cashPrice, const std::string& elementPrice) {
  cashPriceText->SetText(cashPrice);
  elementPriceText->SetText(elementPrice);
  elementPriceText->SetActive(!elementPrice.empty());
}
