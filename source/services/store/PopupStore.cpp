#include "services/PopupStore.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Scroll.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupStore, Popup, titleText, titleElementText, descElementText, titleIAPText, descIAPText, titleBoosterText,
     descBoosterText, titleTimeWarpText, descTimeWarpText, buttonClose, buttonTitle, scrollRect, contentParent,
     contentElement, contentGem, contentIAPPack, dividerElement, dividerGem, contentBooster, contentTimeWarp,
     dividerBooster, dividerTimeWarp, prefabIAPItem, elementItemRow, starterPackRow, starterPack2Row,
     offlineEarningPackRow, marsPackRow, freeRewardItem, eventPack1Row, eventPack2Row, bannerContainer)
