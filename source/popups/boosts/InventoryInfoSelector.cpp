/*
 * Fills one entry that explains a kind of item: two texts, a background colour and a picture.
 */
#include "popups/boosts/InventoryInfoSelector.h"

#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(InventoryInfoSelector, Component, buffIconBackground, buffIcon, titleText, descriptionText)

void InventoryInfoSelector::Init(const std::string& title, const std::string& description, Color background,
                                 const std::string& picture) {
  // The values go straight to the bound parts and no copy stays here.
  titleText->SetText(title);
  descriptionText->SetText(description);
  buffIconBackground->SetColor(background);
  buffIcon->SetPicture(picture);
}
