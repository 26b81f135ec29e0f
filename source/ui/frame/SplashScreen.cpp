#include "ui/SplashScreen.h"

#include "engine/Binder.h"
#include "engine/Engine.h"
#include "engine/Image.h"

BIND(SplashScreen, BaseUI, image, toColor)

void SplashScreen::FadeOut() {
  constexpr float kFade = 1;  // s
  GetEngine().tweens.Start(*image).TintTo(toColor, kFade).OnEnd({this, &SplashScreen::Hide});
}
