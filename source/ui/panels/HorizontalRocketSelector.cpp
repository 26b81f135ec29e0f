/*
 * Shows one rocket as locked or unlocked, with badges when something can be bought, and reports a
 * tap on either button to the popup together with its own index. It doesn't resize itself when
 * tapped: the size comes from outside through UpdateScale.
 */
#include "ui/panels/HorizontalRocketSelector.h"

#include "engine/screen/Button.h"
#include "engine/tree/Binder.h"
#include "ui/panels/UpgradeRocketPopupNew.h"

BIND(HorizontalRocketSelector, Component, lockedLayout, unlockedLayout, notificationUpgrade, notificationBuy, parent,
     unlockedNotif, lockedNotif, lockedCircle, rocketImage, lockedButton, unlockedButton)

void HorizontalRocketSelector::Init(UpgradeRocketPopupNew& panel, int index) {
  popup = &panel;
  rocketIndex = index;
  lockedButton->onClick.Set({this, &HorizontalRocketSelector::OnClick});
  unlockedButton->onClick.Set({this, &HorizontalRocketSelector::OnClick});
}

void HorizontalRocketSelector::OnClick() { popup->SetRocketItem(rocketIndex); }

void HorizontalRocketSelector::UpdateRocket(const std::string& sprite, bool isActive) {
  lockedLayout->SetActive(!isActive);
  unlockedLayout->SetActive(isActive);
  rocketImage->SetPicture(sprite);
}

void HorizontalRocketSelector::UpdateNotification(bool canBuy) {
  notificationUpgrade->SetActive(canBuy);
  notificationBuy->SetActive(canBuy);
}

// Works from the full-size constants on each call, so repeated calls during a slide do not add up.
// At 0.5 the frame is 100 by 150, and the badges and the lock are 45 by 45 with their offsets
// halved.
void HorizontalRocketSelector::UpdateScale(float scale) {
  constexpr vec2 kFrame{200, 300}, kBadge{90, 90};
  constexpr vec2 kUnlockedBadgeAt{-20, -30}, kLockedBadgeAt{-20, -90}, kLockAt{0, -16};
  const auto put = [scale, badgeSize = kBadge * scale](Widget& badge, vec2 at) {
    badge.SetSize(badgeSize);
    badge.SetPosition(at * scale);
  };
  parent->SetSize(kFrame * scale);
  put(*unlockedNotif, kUnlockedBadgeAt);
  put(*lockedNotif, kLockedBadgeAt);
  put(*lockedCircle, kLockAt);
}
