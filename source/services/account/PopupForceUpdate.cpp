#include "services/account/PopupForceUpdate.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(PopupForceUpdate, Popup, descText, updateText, updateButton)

void PopupForceUpdate::ShowPopup(Callback<> updateAction) {
  updateButton->onClick.Set(std::move(updateAction));
  ShowPopup();
}
