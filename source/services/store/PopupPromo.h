#pragma once
#include <vector>

#include "ui/frame/Popup.h"

class Button;
class Text;
enum class IAPType;

// Offers a pack that is for sale for a short time.
class PopupPromo : public Popup {
public:
  using Popup::ShowPopup;
  void ShowPopup(IAPType /*pack*/) {}  // and sells it

private:
  void Bind(Binder&) override;

  Widget* starterPack = nullptr;
  Widget* eventPack = nullptr;
  Widget* marsPack = nullptr;
  Widget* starterPack1Row = nullptr;
  Text* timerText = nullptr;
  Component* starterPackHeader = nullptr;
  Component* starterPack2Row = nullptr;
  Component* oldStarterPackRow = nullptr;
  Component* offlineEarningPackRow = nullptr;
  Component* marsPackRow = nullptr;
  Component* eventItemStores[2] = {};
  std::vector<Button*> closeButtons;
};
