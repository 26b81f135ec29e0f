/*
 * Binds the parts of the gates panel and moves its list. ScrollToTop works in normalized
 * coordinates, so it does not depend on how many rows there are: x 0 with y 1 is the top.
 */
#include "ui/UpgradeCounterPopupNew.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Scroll.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(UpgradeCounterPopupNew, StationPanel, titleText, descText, servedPaxText, servedPaxCount, indicatorText,
     buttonOpenPlanetProgressDesc, researchIndicator, buttonOpenPlanetProgress, scrollRect, content, rowTemplate)

void UpgradeCounterPopupNew::ScrollToTop() { scrollRect->SetNormalized({0, 1}); }
