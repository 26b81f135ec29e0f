#pragma once
#include "engine/motion/Tween.h"

class Bar;
class Scroll;
class Widget;

// The movements that all screens share. Most leave a target alone that is still moving, and answer an empty tween.
namespace TweenUtil {

bool isAnimating(const Widget& target);
bool isAnimatingValue(const Widget& target, float value);  // a bar that is on its way to this value

// The last movement that was stored for the target; each does nothing when there is none.
void Kill(Widget& target, bool complete = false);  // its end comes now
void Pause(Widget& target, bool pause = true);

Tween Delay(Widget& target, Callback<> callback, float delay);
void KillDelay(Widget& target);  // its action comes now

// Shows the target for a moment, then it rises and fades. A caller with a callback has to put it back.
Tween PopInFlyOut(Widget& target, bool inPort = false, float stay = 0.5f, float flyOutSpeed = 1, float delay = 0,
                  Callback<> callBack = {});

Tween SlideIn(Widget& target, float startingX, float speed = 0.3f, Callback<> onComplete = {});
Tween SlideOut(Widget& target, float startingX, float speed = 0.3f, Callback<> onComplete = {});

// `repeat` -1: for ever.
Tween PopPunch(Widget& target, Callback<> callBack = {}, float delay = 0, int repeat = 0, bool yoyoEffect = false,
               float size = 1.05f);
Tween PopPunch(Widget& target, float size);
Tween PopIn(Widget& target, float delay = 0, Callback<> callBack = {});
Tween PopOut(Widget& target, float delay = 0, Callback<> callBack = {});

Tween ScrollVertical(Scroll& scrollRect, float endValue, float speed = 0.2f, Callback<> onComplete = {});
Tween Progress(Bar& slider, float endValue, Callback<> onComplete = {});

Tween BlinkColor(Widget& image, Color blinkColor, int repeat = 0, Callback<> onComplete = {}, float speed = 0.4f);
Tween PunchFadeInOut(Widget& image, float speed = 0.2f, Callback<> onMiddle = {}, Callback<> onComplete = {});

}  // namespace TweenUtil
