#include "services/local/SheetAccount.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"

BIND(SheetAccount, DeviceSheet, titleText, nameText, descText, connectText, picture, connectButton, cancelButton)

void SheetAccount::OnCreate() {
  connectButton->onClick.Add({this, &SheetAccount::OnAnswer, true});
  cancelButton->onClick.Add({this, &SheetAccount::OnAnswer, false});
}

void SheetAccount::Ask(Callback<bool> answered) { onAnswer = std::move(answered); }

void SheetAccount::OnAnswer(bool connect) {
  std::exchange(onAnswer, {})(connect);
  Close();
}
