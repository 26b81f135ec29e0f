/*
 * Binds the parts of the map popup and makes its close button work.
 */
#include "popups/PopupMap.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Scroll.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupMap, Popup, closeButton, scrollRect, mapTransform, titleText, marsPath, selectors, detailsPage)

void PopupMap::Init(UIManager& root) {
  // The button is used at once, so binding must have happened before Init.
  closeButton->onClick.Set([this] { ClosePopup(true); });
  Popup::Init(root);
}
