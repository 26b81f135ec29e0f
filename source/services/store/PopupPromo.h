/*
 * Declares the window that offers packs outside the store. ShowPopup(pack) chooses the part to
 * show and fills its rows, while the purchase itself runs through PopupStore.
 */
#pragma once
#include <vector>

#include "engine/base/Callback.h"
#include "ui/frame/Popup.h"

class Button;
class EventItemStore;
class ItemStore;
class Text;
enum class IAPType;
struct IAPDataItem;

// Offers a pack in a window of its own; for the event, both packs side by side.
class PopupPromo : public Popup {
public:
  void Init(UIManager& root) override;
  using Popup::ShowPopup;
  void ShowPopup(IAPType pack);
  void OnAnimationExit() override;

private:
  void Bind(Binder&) override;
  void OnFrame() override;
  void ShowStarterPacks(IAPType pack);
  void ShowEventPacks();
  const IAPDataItem& Item(IAPType pack) const;
  Callback<> Buying(IAPType pack) const;

  Widget* starterPack = nullptr;
  Widget* eventPack = nullptr;
  Widget* marsPack = nullptr;
  // Only switched on and off: the first pack's offer is written into starterPackHeader.
  Widget* starterPack1Row = nullptr;
  Text* timerText = nullptr;
  ItemStore* starterPackHeader = nullptr;
  ItemStore* starterPack2Row = nullptr;
  ItemStore* oldStarterPackRow = nullptr;
  ItemStore* offlineEarningPackRow = nullptr;
  ItemStore* marsPackRow = nullptr;
  // Filled by index, so the layout has to supply both.
  EventItemStore* eventItemStores[2] = {};
  std::vector<Button*> closeButtons;
};
