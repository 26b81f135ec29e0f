/*
 * Shows the stored items in a grid of slots, with an inner panel that explains what each kind
 * does. RefreshGrid fills the slots from the saved inventory, by position, on every opening;
 * DoUpdate and UpdateItemCount then touch timers and counts of the slots that are already there.
 * The rows of the inner panel are built once, during Init. ShowParticle chooses the toast that
 * tells what a used item has brought.
 */
#include "popups/boosts/PopupInventory.h"

#include <algorithm>

#include "core/data/AssetManager.h"
#include "core/data/TextConfig.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/util/TextUtil.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "popups/boosts/InventoryInfoSelector.h"
#include "popups/boosts/InventorySelector.h"
#include "progression/modifiers/BoosterItem.h"
#include "progression/modifiers/BoosterManager.h"
#include "ui/frame/Rows.h"
#include "ui/frame/Toast.h"
#include "ui/frame/UIManager.h"

BIND(PopupInventory, Popup, infoPanelAnim, titleText, descText, gridContent, inventoryScrollContent,
     inventorySelectorPrefab, inventoryInfoSelectorPrefab, closeButton, infoButton, infoPanelCloseButton,
     backgroundVariants, backgroundColorVariants, infoPanelScrollRect, infoPanel)

void PopupInventory::Init(UIManager& root) {
  // Panel and animator are tied together by hand, in both directions, so the links are in place
  // when infoPanel->Init runs.
  infoPanel->anim = infoPanelAnim;
  infoPanelAnim->owner = infoPanel;
  infoPanel->Init(root);
  Popup::Init(root);
  titleText->SetText(Say(CopyEnum::INVENTORY_TITLE));
  descText->SetText(Say(CopyEnum::INVENTORY_DESC));
  CreateBoosterInfoSelectorItems();
  closeButton->onClick.Set([this] { ClosePopup(true); });
  infoButton->onClick.Set({this, &PopupInventory::OnButtonInfoPressed});
  infoPanelCloseButton->onClick.Set([this] { infoPanel->ClosePopup(true); });
}

void PopupInventory::ShowPopup() {
  object->MoveToFront();
  // Filled before the base class opens the window, so it appears with the current stock.
  // RefreshGrid does not ask isShowing and works on a closed window too.
  RefreshGrid();
  Popup::ShowPopup();
}

void PopupInventory::DoUpdate(float) {
  if (!isShowing) return;
  for (InventorySelector* selector : selectors) selector->UpdateTimer();
}

// ---- what is there

void PopupInventory::RefreshGrid() {
  constexpr size_t kLeast = 9, kRow = 3;
  const auto& stacks = game->userData->gameplayData->inventory;
  // Rounds up to full rows of three by whole-number division, with nine slots at least: 10 stacks
  // give (10 + 2) / 3 * 3 = 12 slots, while 7 or none give 9.
  const size_t slots = std::max(kLeast, (stacks.size() + kRow - 1) / kRow * kRow);
  ShowRows(selectors, *inventorySelectorPrefab, slots, gridContent,
           [this](InventorySelector& slot) { slot.Init(*game, *this); });
  // Slots beyond the last stack are emptied explicitly, or a slot kept from an earlier call would
  // go on showing an item that is gone.
  for (size_t i = 0; i < selectors.size(); ++i)
    if (i < stacks.size())
      selectors[i]->SetItem(stacks[i]);
    else
      selectors[i]->SetEmpty();
}

void PopupInventory::UpdateItemCount() {
  for (InventorySelector* selector : selectors) selector->UpdateCount();
}

void PopupInventory::ShowParticle(vec2 position, BoosterType type, double amount) {
  // The time warp alone uses amount and position; other types get a toast with their name.
  if (type == BoosterType::TimeWarp) return uiManager->ShowToastCash(amount, position);
  if (type == BoosterType::StonePackMedium) return;  // its ores show themselves
  // The result is used at once, so type must be one that GetBooster can find.
  const std::string name = TextUtil::ToUpper(game->boosterManager->GetBooster(type)->copyName());
  uiManager->ShowToast(Format(TextConfig::BOOSTER_ACTIVATED, name), Toast::GREEN);
}

// ---- what is what

void PopupInventory::AddInfo(const std::string& title, const std::string& description, Color background,
                             const std::string& picture) {
  auto& row = inventoryInfoSelectorPrefab->object->Copy(inventoryScrollContent);
  row.Get<InventoryInfoSelector>()->Init(title, description, background, picture);
}

// All time warps share one row.
void PopupInventory::CreateBoosterInfoSelectorItems() {
  const AssetManager& pictures = *game->assetManager;
  // Taken by position: the first colour goes to time warps and the two fixed rows at the end, the
  // second to the other boosters. Swapping them in the bound data swaps the looks.
  const auto [violet, blue] = backgroundColorVariants;
  bool hasTimeWarp = false;
  for (auto& booster : game->boosterManager->GetBoosterList()) {
    const BoosterType type = booster->baseData.type;
    const bool isTimeWarp = type == BoosterType::TimeWarp;
    // exchange returns the old flag: the first time warp gets false and passes, later ones get
    // true and are skipped. The test on the left keeps other boosters from setting the flag.
    if (isTimeWarp && std::exchange(hasTimeWarp, true)) continue;
    AddInfo(booster->copyInfoHeader(), booster->copyInfo(), isTimeWarp ? violet : blue,
            isTimeWarp ? pictures.GetTimeWarpImage(1, false) : pictures.GetBoosterImage(type));
  }
  AddInfo(Say(CopyEnum::PERMANENTUPGRADE_INVENTORY_STONE_MEDIUM_TITLE),
          Say(CopyEnum::PERMANENTUPGRADE_INVENTORY_STONE_MEDIUM_DESC), violet,
          pictures.GetBoosterImage(BoosterType::StonePackMedium));
  AddInfo(Say(CopyEnum::PERMANENTUPGRADE_INVENTORY_GOLD_STAFF_TITLE),
          Say(CopyEnum::PERMANENTUPGRADE_INVENTORY_GOLD_STAFF_DESC), violet,
          pictures.GetInventoryImage(InventoryType::GoldStaff));
}

void PopupInventory::OnButtonInfoPressed() {
  // Set before the panel opens, so it does not start where the last reader left off.
  infoPanelScrollRect->SetNormalized({0, 1});
  infoPanel->ShowPopup();
}
