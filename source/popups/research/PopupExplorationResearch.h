#pragma once
#include "ui/frame/Popup.h"

class Button;
class ExplorationPage;
class ResearchPage;
class Text;
struct ResearchItem;

// Expeditions for element stones, and the research that they pay for.
class PopupExplorationResearch : public Popup {
public:
  void Init(UIManager& root) override;
  void DoUpdate(float deltaTime) override;
  void ShowPopup() override { ShowPopup(false, nullptr); }
  void ShowPopup(bool isShowResearchPage, const ResearchItem* item);

  void RefreshExplorationPage();
  bool IsOnExplorationPage() const;

  ExplorationPage* explorationPage = nullptr;
  ResearchPage* researchPage = nullptr;

private:
  void Bind(Binder&) override;
  void ShowExplorationPage();
  void ShowResearchPage(const ResearchItem* item);
  void UpdateButtonTab();  // a page has a tab once its feature is open; the guide's first trip has one page
  void MarkTab(bool isResearch);
  void UpdateStones();

  Text *redStoneCounter = nullptr, *greenStoneCounter = nullptr, *blueStoneCounter = nullptr,
       *yellowStoneCounter = nullptr;
  Button *explorationTabButton = nullptr, *researchTabButton = nullptr, *closeButton = nullptr;
  Widget* researchNotification = nullptr;
  Color activeTabColor, inactiveTabColor;
};
