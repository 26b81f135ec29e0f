/*
 * Binds the two texts and the button; no behaviour is added here.
 */
#include "services/PopupNoConnection.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"

BIND(PopupNoConnection, Popup, descText, reconnectText, reconnectButton)
