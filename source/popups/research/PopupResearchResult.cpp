#include "popups/research/PopupResearchResult.h"

#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(PopupResearchResult, Popup, buttonHit, glowColors, monoHeadlineText, monoDescriptionText, dualHeadlineText,
     dualDescriptionText, tripleHeadlineText, tripleDescriptionText, monoElementImage, monoElementGlow,
     monoResearchImage, monoResearchCategoryImage, dualElementImageLeft, dualElementGlowLeft, dualElementImageRight,
     dualElementGlowRight, dualElementResearchImage, dualResearchCategoryImage, tripleElementImageLeft,
     tripleElementGlowLeft, tripleElementImageRight, tripleElementGlowRight, tripleElementImageTop,
     tripleElementGlowTop, tripleElementResearchImage, tripleResearchCategoryImage)
