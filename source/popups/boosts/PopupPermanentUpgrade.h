/*
 * Declares the window of permanent upgrades, which redraws its rows on opening and on Reset.
 */
#pragma once
#include <vector>

#include "ui/frame/Popup.h"

class Button;
class PermanentUpgradeItem;
class Text;

// Upgrades that stay for ever, for gems.
class PopupPermanentUpgrade : public Popup {
public:
  void Init(UIManager& root) override;
  void LateInit() override;
  // Keeps the rows and redraws them; before LateInit the list is empty and nothing happens.
  void Reset() override { RefreshAllItem(); }
  void ShowPopup() override;

private:
  void Bind(Binder&) override;
  void RefreshAllItem();

  std::vector<PermanentUpgradeItem*> itemList;  // by PermanentBoosterType

  Button* closeButton = nullptr;
  Widget *scrollRectContainer = nullptr, *particleContainer = nullptr;
  Text *titleText = nullptr, *descText = nullptr;
  PermanentUpgradeItem* itemPrefab = nullptr;
};
