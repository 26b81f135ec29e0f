#pragma once
#include "engine/tree/Component.h"

class Text;
class Widget;
class WorldObjectClick;

// An empty lot that only tells what will stand there: the laboratory.
class ResearchEmpty : public Component {
public:
  void Init();
  void OnClickSignage();

private:
  void Bind(Binder&) override;

  WorldObjectClick* researchEmptyClick = nullptr;
  Widget* signageInfo = nullptr;
  Text* infoText = nullptr;
};
