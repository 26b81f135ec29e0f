#include "services/PopupNoConnection.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"
#include "engine/Widget.h"
#include "framework/Say.h"

BIND(PopupNoConnection, Popup, descText, reconnectText, reconnectButton)

void PopupNoConnection::ShowPopup(Callback<> onReconnect) {
  descText->SetText(Say(CopyEnum::NOINTERNET_POPUP));
  reconnectText->SetText(Say(CopyEnum::NOINTERNET_POPUP_BUTTON));
  reconnectButton->onClick.Set([this, onReconnect] {
    ClosePopup(false);
    onReconnect();
  });
  object->MoveToFront();
  ShowPopup();
}
