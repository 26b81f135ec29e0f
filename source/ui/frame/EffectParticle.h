#pragma once
#include <string_view>

#include "engine/motion/Tween.h"
#include "ui/frame/BaseUI.h"

class Animator;

// Pieces that burst where something is won or spent.
class EffectParticle : public BaseUI {
public:
  // Once; hides when the pieces are gone. A running one begins anew.
  void ShowGet(bool more = false) { Play(more ? "GetMore" : "Get"); }
  void ShowLost() { Play("Lost"); }
  void ShowGetElement(std::string_view type) { Play(type); }
  void ShowGetCandy(std::string_view type) { Play(type); }

  void Show(bool show);  // until it is hidden; a running one hides, whatever is asked for
  bool isShowing() const;

  Animator* animator = nullptr;

private:
  using BaseUI::Show;
  void Play(std::string_view trigger);
  void Bind(Binder&) override;

  Tween tween;  // hides it when it ends
};
