/*
 * Declares a view that does not know whether it is chosen: HorizontalRocketLayout gives it its
 * scale, and its taps go to the panel passed to Init.
 */
#pragma once
#include <string>

#include "engine/tree/Component.h"

class Button;
class Image;
class UpgradeRocketPopupNew;
class Widget;

// One rocket of the strip, large when it is chosen. A tap chooses it.
class HorizontalRocketSelector : public Component {
public:
  void Init(UpgradeRocketPopupNew& panel, int index);
  void UpdateRocket(const std::string& sprite, bool isActive);
  void UpdateNotification(bool canBuy);
  void UpdateScale(float scale);

  // Public because HorizontalRocketLayout measures its middle to find the scale, which UpdateScale
  // then applies to this same widget.
  Widget* parent = nullptr;

private:
  void OnClick();
  void Bind(Binder&) override;

  // Set by Init, which must run before a tap can arrive.
  UpgradeRocketPopupNew* popup = nullptr;
  int rocketIndex = 0;

  Widget* lockedLayout = nullptr;
  Widget* unlockedLayout = nullptr;
  Widget* notificationUpgrade = nullptr;
  Widget* notificationBuy = nullptr;
  Widget* unlockedNotif = nullptr;
  Widget* lockedNotif = nullptr;
  Widget* lockedCircle = nullptr;
  Image* rocketImage = nullptr;
  Button* lockedButton = nullptr;
  Button* unlockedButton = nullptr;
};
