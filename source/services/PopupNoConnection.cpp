#include "services/PopupNoConnection.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"
#include "framework/CopyManager.h"
#include "framework/KVX.h"

BIND(PopupNoConnection, Popup, descText, reconnectText, reconnectButton)

void PopupNoConnection::ShowPopup(Callback<> onReconnect) {
  reconnect = std::move(onReconnect);
  descText->SetText(KVX.Copy->GetCopy(CopyEnum::NOINTERNET_POPUP));
  reconnectText->SetText(KVX.Copy->GetCopy(CopyEnum::NOINTERNET_POPUP_BUTTON));
  reconnectButton->onClick.Set({this, &PopupNoConnection::OnReconnect});
  object->MoveToFront();
  Popup::ShowPopup();
}

// What fails again shows the popup again.
void PopupNoConnection::OnReconnect() {
  ClosePopup(false);
  std::exchange(reconnect, {})();
}
