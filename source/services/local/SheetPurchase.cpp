/*
 * Fills the sheet from an offer and passes the player's yes or no to the callback. It neither
 * books nor grants anything itself; that is up to the one who asked.
 */
#include "services/local/SheetPurchase.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(SheetPurchase, DeviceSheet, titleText, contentText, priceText, itemImage, buyButton, cancelButton)

void SheetPurchase::OnCreate() {
  buyButton->onClick.Add({this, &SheetPurchase::OnAnswer, true});
  cancelButton->onClick.Add({this, &SheetPurchase::OnAnswer, false});
}

void SheetPurchase::Ask(const Offer& offer, Callback<bool> answered) {
  titleText->SetText(offer.title);
  contentText->SetText(offer.content);
  priceText->SetText(offer.price);
  itemImage->SetPicture(offer.picture);
  onAnswer = std::move(answered);
}

void SheetPurchase::OnAnswer(bool buy) {
  // The answer is given before the sheet closes, and the callback is emptied first so that it is
  // used once.
  std::exchange(onAnswer, {})(buy);
  Close();
}
