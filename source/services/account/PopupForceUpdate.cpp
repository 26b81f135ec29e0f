#include "services/PopupForceUpdate.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"

BIND(PopupForceUpdate, Popup, descText, updateText, updateButton)

void PopupForceUpdate::ShowPopup(Callback<> updateAction) {
  updateButton->onClick.Set(std::move(updateAction));
  ShowPopup();
}
