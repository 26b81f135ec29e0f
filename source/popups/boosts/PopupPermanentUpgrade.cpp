/*
 * Shows one row for each PermanentBoosterType; LateInit copies the rows from a prefab, and
 * RefreshAllItem redraws them before every opening.
 */
#include "popups/boosts/PopupPermanentUpgrade.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "popups/boosts/PermanentUpgradeItem.h"

BIND(PopupPermanentUpgrade, Popup, closeButton, scrollRectContainer, particleContainer, titleText, descText, itemPrefab)

void PopupPermanentUpgrade::Init(UIManager& root) {
  closeButton->onClick.Set([this] { ClosePopup(true); });
  titleText->SetText(Say(CopyEnum::PERMANENTUPGRADE_TITLE));
  descText->SetText(Say(CopyEnum::PERMANENTUPGRADE_DESC));
  Popup::Init(root);
  object->MoveToFront();
}

void PopupPermanentUpgrade::LateInit() {
  // Walks the enum from 0 up to COUNT, so its values must have no gaps; a row's place in itemList
  // then equals its type.
  for (int type = 0; type < int(PermanentBoosterType::COUNT); ++type) {
    auto& row = itemPrefab->object->Copy(scrollRectContainer);
    itemList.push_back(row.Get<PermanentUpgradeItem>());
    itemList.back()->Initialize(*game, PermanentBoosterType(type), *particleContainer);
  }
}

void PopupPermanentUpgrade::ShowPopup() {
  RefreshAllItem();
  Popup::ShowPopup();
}

void PopupPermanentUpgrade::RefreshAllItem() {
  for (PermanentUpgradeItem* item : itemList) item->RefreshLayout();
}
