/*
 * Both buttons lead to OnAnswer with their own answer, which goes to the callback from Ask.
 */
#include "services/local/SheetAccount.h"

#include "engine/screen/Button.h"
#include "engine/tree/Binder.h"

BIND(SheetAccount, DeviceSheet, connectButton, cancelButton)

void SheetAccount::OnCreate() {
  connectButton->onClick.Add({this, &SheetAccount::OnAnswer, true});
  cancelButton->onClick.Add({this, &SheetAccount::OnAnswer, false});
}

void SheetAccount::Ask(Callback<bool> answered) { onAnswer = std::move(answered); }

void SheetAccount::OnAnswer(bool connect) {
  // Emptied before the call, so a callback stored meanwhile is not lost.
  std::exchange(onAnswer, {})(connect);
  Close();
}
