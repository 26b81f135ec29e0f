#include "ui/UpgradeCounterPopupNew.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Scroll.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(UpgradeCounterPopupNew, Popup, titleText, descText, servedPaxText, servedPaxCount, indicatorText,
     buttonOpenPlanetProgressDesc, buttonClose, researchIndicator, buttonOpenPlanetProgress, scrollRect, content,
     rowTemplate)
