#pragma once
#include "engine/tree/Component.h"

class Bar;
class Button;
class Image;
class Text;
class Widget;

// What hangs over the place of a manager: his skill's button, the bars of skill and rest, and the video that cuts it.
class StaffCanvas : public Component {
public:
  void OnPointerClick(const Touch&) override;  // on the sign that somebody is wanted

  Object* staffSilhouette = nullptr;
  Button *buttonSkill = nullptr, *buttonReduceCooldown = nullptr;
  Widget *loadingBarGO = nullptr, *cooldownLoadingBarGO = nullptr;
  Bar *loadingFill = nullptr, *loadingFillCD = nullptr;
  Text *loadingText = nullptr, *loadingTextCD = nullptr, *reduceAmmountText = nullptr, *StationRocketText = nullptr;
  Image *BuffImage1 = nullptr, *IconSkill1 = nullptr, *IconSkill1CD = nullptr;
  Image *BuffImage2 = nullptr, *IconSkill2 = nullptr, *IconSkill2CD = nullptr;

private:
  void Bind(Binder&) override;
};
