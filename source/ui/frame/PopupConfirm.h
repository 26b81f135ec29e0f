#pragma once
#include <string>

#include "engine/base/Callback.h"
#include "ui/frame/Popup.h"

class Button;
class Text;

// The one question of the game: a sentence, a picture, an answer. A new question takes the place of the open one.
class PopupConfirm : public Popup {
public:
  struct Question {
    std::string message;
    std::string sprite;
    Callback<> onClick;  // without one there is nothing to confirm
    std::string buttonSprite;
    std::string buttonText = "YES";
    bool showCloseButton = true;
    bool withAds = false;   // the answer waits until a video is there
    Callback<> onUpdate{};  // every frame while it is open
  };
  static Question Notice(std::string message, std::string sprite, std::string buttonText = "OK");  // nothing to choose

  void Init(UIManager& root) override;
  void Show(Question question);
  void SetMessageText(const std::string& message);
  void DoUpdate(float deltaTime) override;
  void ClosePopup() override;  // what cannot be closed is answered
  void ClosePopup(bool withAnim) override;
  void OnBackButton() override { ClosePopup(); }

  // Pictures that callers hand back as a question's.
  std::string trainDeliverySprite, rocketDeliverySprite, expandSprite, cloudLoad;

private:
  using Popup::Show;
  void ShowReady(bool ready);  // or that the video is still loading
  void OnConfirm();
  void Bind(Binder&) override;

  Text* textDesc = nullptr;
  Image* imageItem = nullptr;
  Button* buttonClose = nullptr;
  Button* buttonConfirm = nullptr;
  Image* onButtonIcon = nullptr;
  Text* onButtonText = nullptr;
  Widget* normalConfirm = nullptr;
  Widget* loadingConfirm = nullptr;

  Question open;
  int asked = 0;  // questions so far
};
