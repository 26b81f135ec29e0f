#pragma once
#include <string>

#include "engine/motion/Tween.h"
#include "ui/frame/BaseUI.h"

class EffectParticle;
class Image;
class Text;

// A short message that pops up, stays a moment, rises and fades. A new one takes the place of the last; that of an
// event milestone stands for itself.
class Toast : public BaseUI {
public:
  static constexpr Color RED{212, 19, 19}, GREEN{46, 160, 0}, BLACK{0, 0, 0};
  static constexpr float SMALL = 20, MEDIUM = 35, NORMAL = 50, LARGE = 60, BIG = 80, BIGGER = 90, BIGGEST = 120;
  static constexpr float DEFAULT = BIG;

  void Init(UIManager& root) override;

  struct Looks {
    float size = DEFAULT;
    Color color = BLACK;
    std::string sprite;  // above the text
    bool useParticle = false;
    float permanentBoosterValue = 0;  // percent that permanent upgrades have added
  };
  void Show(const std::string& message, const Looks& looks, vec2 targetPos);
  void ShowToastEvent(const std::string& milestoneTarget);

  vec2 DefaultPlace() const;  // pixel of the screen

private:
  using BaseUI::Show;
  void KeepInSight();
  void Stop();
  void onFloatingTextFinish();
  void Bind(Binder&) override;

  Text* textToast = nullptr;
  Image* toastImage = nullptr;
  Widget* PermanentBoosterRoot = nullptr;
  Text* PermanentBoosterValueText = nullptr;
  Widget* eventToastGroup = nullptr;
  Text* textEventMilestone = nullptr;
  EffectParticle* particle = nullptr;

  vec2 initialPos{0}, initialEventToastPos{0};
  Tween tween, tween2, tween4, tweenEvent;  // of text, picture, bonus line and event milestone
};
