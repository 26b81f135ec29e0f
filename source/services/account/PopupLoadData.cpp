#include "services/PopupLoadData.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupLoadData, Popup, popupTitle, popupDesc, googleNotLoginDesc, fbNotLoginDesc, buttonLoginGoogleText,
     buttonLoadGoogleText, buttonLoginFbText, buttonLoadFbText, moneyTextPreviewGooglePlay, gemTextPreviewGooglePlay,
     playTimeTextPreviewGooglePlay, saveTimeDayTextPreviewGooglePlay, saveTimeHourTextPreviewGooglePlay,
     moneyTextPreviewFb, gemTextPreviewFb, playTimeTextPreviewFb, saveTimeDayTextPreviewFb, saveTimeHourTextPreviewFb,
     googlePlaySaveDataRoot, fbSaveDataRoot, stateConnectedGooglePlay, stateDisconnectedGooglePlay, stateConnectedFb,
     stateDisconnectedFb, buttonClose, buttonLoadGooglePlay, buttonLoadFb, buttonLoginGooglePlay, buttonLoginFb)
