#pragma once
#include "ui/frame/Popup.h"

class Button;
class EventResearchPage;
class Text;
struct ResearchItem;

// The event's own research, paid in sweets.
class PopupEventResearch : public Popup {
public:
  void Init(UIManager& root) override;
  using Popup::ShowPopup;
  void ShowPopup(const ResearchItem* item);  // points at it, if given
  void UpdateCandy();

  EventResearchPage* researchPage = nullptr;

private:
  void Bind(Binder&) override;

  Text* redCandyCountText = nullptr;
  Text* greenCandyCountText = nullptr;
  Text* blueCandyCountText = nullptr;
  Button* closeButton = nullptr;
};
