/*
 * Tints the picture to toColor within one second, transparent by default, then hides the screen.
 */
#include "ui/frame/SplashScreen.h"

#include "engine/screen/Image.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(SplashScreen, BaseUI, image, toColor)

void SplashScreen::FadeOut() {
  constexpr float kFade = 1;  // s
  GetEngine().tweens.Start(*image).TintTo(toColor, kFade).OnEnd({this, &SplashScreen::Hide});
}
