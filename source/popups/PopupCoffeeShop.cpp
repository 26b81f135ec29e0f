/*
 * Connects the fields of the coffee popup with the binder under their own names. The popup has no
 * behaviour of its own here and relies on Popup for the rest.
 */
#include "popups/PopupCoffeeShop.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"
#include "ui/EffectParticle.h"

// A field added to the header has to be listed here as well, or it stays null. The full types come
// from the includes above, because the header only declares most of them.
BIND(PopupCoffeeShop, Popup, titleText, descText, multiplierText, durationText, activeText, cooldownText, watchDescText,
     watchHeaderText, watchButtonText, videoLoadingText, videoLoadingDescText, gemPriceText, gemButtonText, gemMaxText,
     multiplierBlinkText, currentEarningAdsText, currentEarningGemsText, adsEarningResultText, gemsEarningResultText,
     watchButton, gemButton, closeButton, videoAvailable, videoLoading, iconWatchVideo, activeLayout, maxedLayout,
     gemMaxedLayout, iconInstantCoffee, customer, coffeeImage, coffeeProgressBar, coffeeBorder, barItemPrefab,
     smokeEffect, sparklingEffect, multiplierEffect, useGemsBurstParticle, effectMultiplierAnimator, boothAnimator)
