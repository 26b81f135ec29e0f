#pragma once
#include "ui/frame/BaseUI.h"

class Image;

// The picture that covers the game until it is there.
class SplashScreen : public BaseUI {
public:
  void FadeOut();

private:
  void Bind(Binder&) override;

  Image* image = nullptr;
  Color toColor{0, 0, 0, 0};
};
