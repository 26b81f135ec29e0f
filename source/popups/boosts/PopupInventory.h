#pragma once
#include <string>
#include <vector>

#include "ui/frame/Popup.h"

class Animator;
class Button;
class InventoryInfoSelector;
class InventorySelector;
class Scroll;
class Text;
enum class BoosterType;

// Boosters and tickets that wait for their use.
class PopupInventory : public Popup {
public:
  void Init(UIManager& root) override;
  void DoUpdate(float deltaTime) override;
  void ShowPopup() override;

  void RefreshGrid();
  void UpdateItemCount();
  void ShowParticle(vec2 position, BoosterType type, double amount);  // what a used item has brought

  std::string backgroundVariants[2];  // of slots: time warps, others

private:
  void Bind(Binder&) override;
  void CreateBoosterInfoSelectorItems();
  void AddInfo(const std::string& title, const std::string& description, Color background, const std::string& picture);
  void OnButtonInfoPressed();

  std::vector<InventorySelector*> selectors;

  Animator* infoPanelAnim = nullptr;
  Text *titleText = nullptr, *descText = nullptr;
  Widget *gridContent = nullptr, *inventoryScrollContent = nullptr;
  InventorySelector* inventorySelectorPrefab = nullptr;
  InventoryInfoSelector* inventoryInfoSelectorPrefab = nullptr;
  Button *closeButton = nullptr, *infoButton = nullptr, *infoPanelCloseButton = nullptr;
  Color backgroundColorVariants[2];  // behind the icons of what is what
  Scroll* infoPanelScrollRect = nullptr;
  Popup* infoPanel = nullptr;
};
