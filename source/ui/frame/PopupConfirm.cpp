/*
 * Asks one question at a time and runs its action on confirmation. Show stores the question in
 * open and raises asked; OnConfirm uses that count to tell whether the action has asked another
 * one. Questions with withAds have their button checked on each DoUpdate. Callbacks are copied
 * before they run, because they may replace the stored question.
 */
#include "ui/frame/PopupConfirm.h"

#include "core/startup/GameManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "services/ads/AdsHandler.h"
#include "ui/frame/Toast.h"

BIND(PopupConfirm, Popup, textDesc, imageItem, buttonClose, buttonConfirm, onButtonIcon, onButtonText, normalConfirm,
     loadingConfirm, trainDeliverySprite, rocketDeliverySprite, expandSprite, cloudLoad)

PopupConfirm::Question PopupConfirm::Notice(std::string message, std::string sprite, std::string buttonText) {
  // The empty action is needed: OnConfirm ignores a question without one, and the button would do
  // nothing.
  return {.message = std::move(message),
          .sprite = std::move(sprite),
          .onClick = [] {},
          .buttonText = std::move(buttonText),
          .showCloseButton = false};
}

void PopupConfirm::Init(UIManager& root) {
  // ClosePopup is overloaded, and the lambda picks the animated one, while the back key takes the
  // version without arguments.
  buttonClose->onClick.Set([this] { ClosePopup(true); });
  buttonConfirm->onClick.Set({this, &PopupConfirm::OnConfirm});
  Popup::Init(root);
}

void PopupConfirm::Show(Question question) {
  open = std::move(question);
  ++asked;
  GetEngine().pointer.Drop(*object);  // a finger on the last question does not answer this one

  textDesc->SetText(open.message);
  imageItem->SetActive(!open.sprite.empty());
  imageItem->SetPicture(open.sprite);
  imageItem->SetColor(open.sprite == expandSprite ? Toast::GREEN : Color());
  onButtonIcon->SetActive(!open.buttonSprite.empty());
  onButtonIcon->SetPicture(open.buttonSprite);
  onButtonText->SetText(open.buttonText);
  buttonClose->SetActive(open.showCloseButton);
  // Undoes a disabled button left by an earlier question that was waiting for a video; DoUpdate
  // disables it again if this one waits too.
  ShowReady(true);

  // ShowPopup returns early for an open window without raising it, so a follow-up question has to
  // be brought forward here.
  object->MoveToFront();
  ShowPopup();
}

void PopupConfirm::SetMessageText(const std::string& message) { textDesc->SetText(message); }

void PopupConfirm::DoUpdate(float) {
  if (!isShowing) return;
  if (open.withAds) ShowReady(HasVideo(*game));
  // A copy, since the callback may close the popup or ask anew, and both overwrite open.onUpdate
  // while it runs.
  const auto update = open.onUpdate;
  update();
}

void PopupConfirm::ShowReady(bool ready) {
  buttonConfirm->SetInteractable(ready);
  normalConfirm->SetActive(ready);
  loadingConfirm->SetActive(!ready);
}

void PopupConfirm::OnConfirm() {
  if (!isShowing || !open.onClick) return;
  // If asked is 4 and the action calls Show, it becomes 5; the two differ and the new question
  // stays. If it is still 4, the popup closes.
  const int answered = asked;
  const auto action = open.onClick;
  action();
  if (asked == answered) ClosePopup(true);  // else the action has asked the next one
}

void PopupConfirm::ClosePopup() {
  // Without a close button this confirms instead of closing. While the button waits for a video
  // nothing happens, so the back key cannot skip the wait.
  if (open.showCloseButton || !open.onClick)
    ClosePopup(true);
  else if (buttonConfirm->IsInteractable())
    OnConfirm();
}

void PopupConfirm::ClosePopup(bool withAnim) {
  // Lets go of the callback, and of what it captured, as soon as the question ends.
  open.onUpdate = {};
  Popup::ClosePopup(withAnim);
}
