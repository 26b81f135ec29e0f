#pragma once
#include "engine/tree/Component.h"

class Button;
class Image;
class Text;

// A known profile.
class SheetProfileRow : public Component {
public:
  void Show(const std::string& name, bool isChosen);

  Button* rowButton = nullptr;

private:
  void Bind(Binder&) override;

  Image* picture = nullptr;
  Image* chosen = nullptr;
  Text* nameText = nullptr;
};
