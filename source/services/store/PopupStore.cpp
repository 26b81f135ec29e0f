#include "services/store/PopupStore.h"

#include "engine/screen/Button.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupStore, Popup, titleText, titleElementText, descElementText, titleIAPText, descIAPText, titleBoosterText,
     descBoosterText, titleTimeWarpText, descTimeWarpText, buttonClose, buttonTitle, scrollRect, contentParent,
     contentElement, contentGem, contentIAPPack, dividerElement, dividerGem, contentBooster, contentTimeWarp,
     dividerBooster, dividerTimeWarp, prefabIAPItem, elementItemRow, starterPackRow, starterPack2Row,
     offlineEarningPackRow, marsPackRow, freeRewardItem, eventPack1Row, eventPack2Row, bannerContainer)
