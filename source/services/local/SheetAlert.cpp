/*
 * Shows a title and a message, and reports the click on the one button.
 */
#include "services/local/SheetAlert.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(SheetAlert, DeviceSheet, titleText, messageText, okButton)

void SheetAlert::OnCreate() { okButton->onClick.Add({this, &SheetAlert::OnOk}); }

void SheetAlert::Show(const std::string& title, const std::string& message, Callback<> clicked) {
  titleText->SetText(title);
  messageText->SetText(message);
  onClick = std::move(clicked);
}

void SheetAlert::OnOk() {
  // The callback is taken out first, so it runs once, and the sheet closes after it.
  std::exchange(onClick, {})();
  Close();
}
