#pragma once
#include "engine/tree/Component.h"

// Turns its object so that the player always sees its face, however the things around it are turned.
class BillboardScript : public Component {
private:
  void Bind(Binder&) override;
  void OnFrame() override;
};
