#pragma once
#include "ui/BaseUI.h"

class Animator;
class Button;
class Image;
class Text;

// Tells that the port is ready for its next level.
class HUDNotifPlanetProgress : public BaseUI {
public:
  void Init(UIManager& root) override {
    BaseUI::Init(root);
    Hide();
  }

private:
  void Bind(Binder&) override;

  Animator* anim = nullptr;
  Image* planetImage = nullptr;
  Text* planetLevelText = nullptr;
  Text* descText = nullptr;
  Button* buttonOpenPlanetProgress = nullptr;
};
