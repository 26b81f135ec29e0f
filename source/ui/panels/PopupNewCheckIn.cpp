/*
 * Shows a newly built item by name, value and picture, and runs the caller's callback once the
 * popup is closed. OnConfirm is the player's way out, with a sound and the menu closed too;
 * ClosePopupWithAnim leaves both out.
 */
#include "ui/panels/PopupNewCheckIn.h"

#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "core/util/TextUtil.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "ui/frame/MenuHandler.h"
#include "ui/frame/UIManager.h"

BIND(PopupNewCheckIn, Popup, titleText, nameText, valueText, itemImage, confirmButton)

void PopupNewCheckIn::Init(UIManager& root) {
  titleText->SetText(Say(CopyEnum::POPUP_NEW_CHECKIN_TITLE));
  confirmButton->onClick.Set({this, &PopupNewCheckIn::OnConfirm});
  Popup::Init(root);
}

void PopupNewCheckIn::Show(const std::string& name, const std::string& value, const std::string& sprite,
                           Callback<> afterwards) {
  nameText->SetText(TextUtil::ToUpper(name));
  valueText->SetText(value);
  itemImage->SetPicture(sprite);
  ShowPopup();
  // Replaced at every Show, so a call without a callback also clears the previous one.
  onClose = std::move(afterwards);
}

void PopupNewCheckIn::OnConfirm() {
  if (!isShowing) return;
  game->soundManager->playSFX(SoundManager::SFX::BuyHit);
  ClosePopup(true);
  uiManager->menuHandler->Close();
  // Runs from a copy, because the callback may call Show again and overwrite onClose while it is
  // still running.
  const auto afterwards = onClose;
  afterwards();
}

void PopupNewCheckIn::ClosePopupWithAnim() {
  if (!isShowing) return;
  ClosePopup(true);
  const auto afterwards = onClose;
  afterwards();
}
