#pragma once
#include <string_view>

#include "engine/motion/Tween.h"
#include "ui/frame/BaseUI.h"

class Animator;

// Pieces that burst where something is won or spent.
class EffectParticle : public BaseUI {
public:
  // A single burst, which hides when its pieces are gone. A running one starts again.
  void ShowGet(bool more = false) { Play(more ? "GetMore" : "Get"); }
  void ShowLost() { Play("Lost"); }
  void ShowGetElement(std::string_view type) { Play(type); }
  void ShowGetCandy(std::string_view type) { Play(type); }

  void Show(bool show);  // goes on until it is hidden; a running one always hides
  bool isShowing() const;

  Animator* animator = nullptr;

private:
  using BaseUI::Show;
  void Play(std::string_view trigger);
  void Bind(Binder&) override;

  Tween tween;  // hides it when it ends
};
