/*
 * Declares a sheet that shows an offer and answers with true for buying, and with false for
 * cancelling or going back.
 */
#pragma once
#include "engine/base/Callback.h"
#include "services/local/DeviceSheet.h"

class Button;
class Image;
class Text;

// Asks whether to buy, and says that no money is charged.
class SheetPurchase : public DeviceSheet {
public:
  static constexpr char kFile[] = "SheetPurchase";

  // Ready to be shown: the price is a text with its currency already in it, and nothing here
  // calculates with it.
  struct Offer {
    std::string title, content, picture, price;
  };
  void Ask(const Offer& offer, Callback<bool> onAnswer);
  void OnBack() override { OnAnswer(false); }

private:
  void Bind(Binder&) override;
  void OnCreate() override;
  void OnAnswer(bool buy);

  Text* titleText = nullptr;
  Text* contentText = nullptr;
  Text* priceText = nullptr;
  Image* itemImage = nullptr;
  Button* buyButton = nullptr;
  Button* cancelButton = nullptr;

  Callback<bool> onAnswer;
};
