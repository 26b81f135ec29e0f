#pragma once
#include "engine/tree/Component.h"

class Animator;

// Tavi, who shows new players around.
class Guide : public Component {
public:
  Animator* anim = nullptr;  // a clip for each mood

private:
  void Bind(Binder&) override;
};
