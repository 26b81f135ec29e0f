#pragma once
#include "ui/frame/Popup.h"

class Button;
class Text;
struct ResearchItem;

// Expeditions for element stones, and the research that they pay for.
class PopupExplorationResearch : public Popup {
public:
  using Popup::ShowPopup;
  void ShowPopup(bool /*isShowResearchPage*/, const ResearchItem* /*item*/) {}

private:
  void Bind(Binder&) override;

  Text* titleText = nullptr;
  Text* expeditionTabText = nullptr;
  Text* researchTabText = nullptr;
  Text* redStoneCounter = nullptr;
  Text* greenStoneCounter = nullptr;
  Text* blueStoneCounter = nullptr;
  Text* yellowStoneCounter = nullptr;
  Button* explorationTabButton = nullptr;
  Button* researchTabButton = nullptr;
  Button* closeButton = nullptr;
  Widget* researchNotification = nullptr;
  Component* explorationPage = nullptr;
  Component* researchPage = nullptr;
  Color activeTabColor;
  Color inactiveTabColor;
};
