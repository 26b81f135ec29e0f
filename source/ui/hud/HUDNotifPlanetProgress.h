#pragma once
#include <string>

#include "ui/frame/BaseUI.h"

class Animator;
class Button;
class Image;
class Text;

// Tells that the port is ready for its next level, and leads there.
class HUDNotifPlanetProgress : public BaseUI {
public:
  void Init(UIManager& root) override;
  void Show() override;  // it leaves by itself
  void Leave();          // before its time
  void Wait(bool wait);  // until later, also when it is there already; it comes back if it still holds
  void SetPlanetLevelLayout(int planetLevel);
  void SetPlanetSpriteLayout(const std::string& planetSprite);

private:
  void Bind(Binder&) override;
  void OnButtonOpenPlanetProgressPressed();

  Animator* anim = nullptr;
  Image* planetImage = nullptr;
  Text* planetLevelText = nullptr;
  Text* descText = nullptr;
  Button* buttonOpenPlanetProgress = nullptr;

  bool isButtonOpenPlanetProgressPressed = false;  // since it was shown
};
