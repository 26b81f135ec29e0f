#pragma once
#include "engine/tree/Component.h"

class Animator;
class Widget;

// Tavi, who shows new players around.
class Guide : public Component {
public:
  Animator* anim = nullptr;  // a clip for each mood
  Widget* handPos = nullptr;

private:
  void Bind(Binder&) override;
};
