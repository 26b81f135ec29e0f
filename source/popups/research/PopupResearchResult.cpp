#include "popups/PopupResearchResult.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"

BIND(PopupResearchResult, Popup, buttonHit, glowColors, monoHeadlineText, monoDescriptionText, dualHeadlineText,
     dualDescriptionText, tripleHeadlineText, tripleDescriptionText, monoElementImage, monoElementGlow,
     monoResearchImage, monoResearchCategoryImage, dualElementImageLeft, dualElementGlowLeft, dualElementImageRight,
     dualElementGlowRight, dualElementResearchImage, dualResearchCategoryImage, tripleElementImageLeft,
     tripleElementGlowLeft, tripleElementImageRight, tripleElementGlowRight, tripleElementImageTop,
     tripleElementGlowTop, tripleElementResearchImage, tripleResearchCategoryImage)
