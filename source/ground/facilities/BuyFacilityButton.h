/*
 * Declares the offer's texts and button, with prices kept out of Init so that they can be
 * refreshed alone.
 */
#pragma once
#include <string>

#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class Button;
class Text;

// Offers a building on its empty lot.
class BuyFacilityButton : public Component {
public:
  // The callback also hears taps on the disabled button, so it must check for itself whether
  // buying is possible.
  void Init(const std::string& titleText, const std::string& buildDuration, Callback<> onClick,
            const std::string& info = {});
  void RefreshPriceText(const std::string& cashPrice, const std::string& elementPrice);

  Button* button = nullptr;

private:
  void Bind(Binder&) override;

  Text *buttonTitleText = nullptr, *cashPriceText = nullptr, *elementPriceText = nullptr;
  Text *buildDurationText = nullptr, *infoText = nullptr;
};
