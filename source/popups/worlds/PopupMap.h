#pragma once
#include "ui/frame/Popup.h"

class Button;
class Image;
class MapNodeSelector;
class PopupPlanetDetail;
class Scroll;

// The star map: every world with what is going on there. A tap on one opens its page, which leads there.
class PopupMap : public Popup {
public:
  void Init(UIManager& root) override;
  void ShowPopup() override;
  void Reset() override { RefreshAllWorldItems(); }

  void ShowDetails(int planetIndex);
  bool IsShowingDetails() const;
  void HoldStill(bool on);  // at the place where the guide points at the second world
  void RefreshAllWorldItems();
  void RefreshAllItemNotifs();  // nothing while it is hidden

  MapNodeSelector* selectors[2] = {};  // in the order of the worlds
  PopupPlanetDetail* detailsPage = nullptr;

private:
  void Hide() override;
  void OnUpdateMoney();
  void Bind(Binder&) override;

  Button* closeButton = nullptr;
  Scroll* scrollRect = nullptr;
  Widget* mapTransform = nullptr;
  Image* marsPath = nullptr;
};
