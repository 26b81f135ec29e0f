#pragma once
#include "ui/frame/Popup.h"

class Button;
class Text;

// The missions of the port with their rewards.
class PopupMission : public Popup {
protected:
  void Bind(Binder&) override;

private:
  Button* closeButton = nullptr;
  Widget* scrollRectContainer = nullptr;
  Widget* itemTempContainer = nullptr;
  Widget* vlg = nullptr;
  Text* titleText = nullptr;
  Component* itemPrefab = nullptr;
};
