#include "services/store/PopupPromo.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupPromo, Popup, starterPack, eventPack, marsPack, starterPack1Row, timerText, starterPackHeader,
     starterPack2Row, oldStarterPackRow, offlineEarningPackRow, marsPackRow, eventItemStores, closeButtons)
