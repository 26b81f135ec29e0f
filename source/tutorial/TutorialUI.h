#pragma once
#include "ui/BaseUI.h"

class Text;

// Leads the eye through a tutorial step: spotlight, hint arrow, and the guide who talks.
class TutorialUI : public BaseUI {
private:
  void Bind(Binder&) override;

  Component* tutorialBG = nullptr;
  Component* tutorialChat = nullptr;
  Text* tutorialText = nullptr;
  Text* tutorialChatText = nullptr;
  Component* guide = nullptr;
  Widget* tutorialChatObject = nullptr;
  Widget* fullCover = nullptr;
  Widget* handPos = nullptr;
  Widget* spotlightCover = nullptr;
  Widget* spotlight = nullptr;
  Widget* spotlightCircle = nullptr;
  Widget* blockOverlay = nullptr;
  Widget* hintArrow = nullptr;
};
