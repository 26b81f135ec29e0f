#include "services/account/PopupLoadData.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupLoadData, Popup, popupTitle, popupDesc, googleNotLoginDesc, fbNotLoginDesc, buttonLoginGoogleText,
     buttonLoadGoogleText, buttonLoginFbText, buttonLoadFbText, moneyTextPreviewGooglePlay, gemTextPreviewGooglePlay,
     playTimeTextPreviewGooglePlay, saveTimeDayTextPreviewGooglePlay, saveTimeHourTextPreviewGooglePlay,
     moneyTextPreviewFb, gemTextPreviewFb, playTimeTextPreviewFb, saveTimeDayTextPreviewFb, saveTimeHourTextPreviewFb,
     googlePlaySaveDataRoot, fbSaveDataRoot, stateConnectedGooglePlay, stateDisconnectedGooglePlay, stateConnectedFb,
     stateDisconnectedFb, buttonClose, buttonLoadGooglePlay, buttonLoadFb, buttonLoginGooglePlay, buttonLoginFb)
