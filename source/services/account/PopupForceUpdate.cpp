/*
 * Shows the update popup; its button runs the action and does not close it.
 */
#include "services/account/PopupForceUpdate.h"

#include "engine/screen/Button.h"
#include "engine/tree/Binder.h"

BIND(PopupForceUpdate, Popup, updateButton)

void PopupForceUpdate::ShowPopup(Callback<> updateAction) {
  updateButton->onClick.Set(std::move(updateAction));
  ShowPopup();
}
