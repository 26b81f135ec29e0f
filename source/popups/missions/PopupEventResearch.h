/*
 * Declares a popup with a title, three candy counts and a research page; the inherited ShowPopup
 * stays callable beside its own overload.
 */
#pragma once
#include "ui/frame/Popup.h"

class Button;
class Text;
struct ResearchItem;

// The event's own research, paid in sweets.
class PopupEventResearch : public Popup {
public:
  using Popup::ShowPopup;
  void ShowPopup(const ResearchItem* /*item*/) {}

private:
  void Bind(Binder&) override;

  Text* titleText = nullptr;
  Text* redCandyCountText = nullptr;
  Text* greenCandyCountText = nullptr;
  Text* blueCandyCountText = nullptr;
  Button* closeButton = nullptr;
  Component* researchPage = nullptr;
};
