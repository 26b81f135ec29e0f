/*
 * Shows the size of the last prize. The amount is written before the popup opens, so a number from
 * an earlier opening is not seen.
 */
#include "popups/missions/PopupGrandPrize.h"

#include "core/util/Util.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(PopupGrandPrize, Popup, closeButton, textGrandPrize)

void PopupGrandPrize::Init(UIManager& root) {
  Popup::Init(root);
  closeButton->onClick.Set([this] { ClosePopup(true); });
}

void PopupGrandPrize::ShowPopup(int value) {
  textGrandPrize->SetText(Util::CountToString(value));
  ShowPopup();
}
