#pragma once
#include "engine/tree/Component.h"

class Button;
class GameManager;
class Image;
class Text;
class Widget;
struct VendingMachineItemData;

// A prize behind the glass of the vending machine, and the button that gets it for a video.
class VendingMachineUIItem : public Component {
public:
  void Refresh(const GameManager& game, const VendingMachineItemData& prize);
  void DoUpdate(bool adsAvailable);

  Image *bgColor = nullptr, *imageItem = nullptr;
  Text *textItemName = nullptr, *textItemPower = nullptr;
  Button* buttonGet = nullptr;
  bool isClaimed = false;

private:
  void Bind(Binder&) override;

  Widget *objVideoAvailable = nullptr, *objVideoLoading = nullptr;
  Text *textButtonGet = nullptr, *textPower = nullptr;
  Image *imagePower = nullptr, *buttonGetImage = nullptr;
};
