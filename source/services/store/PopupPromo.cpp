#include "services/PopupPromo.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupPromo, Popup, starterPack, eventPack, marsPack, starterPack1Row, timerText, starterPackHeader,
     starterPack2Row, oldStarterPackRow, offlineEarningPackRow, marsPackRow, eventItemStores, closeButtons)
