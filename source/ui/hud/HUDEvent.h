#pragma once
#include "ui/frame/BaseUI.h"

class Bar;
class Button;
class Image;
class Text;
enum class EventWorldState;

// The event in the heads-up display: its countdown, its progress, and the way there and back.
class HUDEvent : public BaseUI {
public:
  void Init(UIManager& root) override;
  void SetEventHUD(EventWorldState /*state*/) {}
  void ShowMilestoneNotif(bool /*show*/) {}

private:
  void Bind(Binder&) override;

  Widget* objEventWorldButtonNotif = nullptr;
  Widget* objEventWorldButtonIndicatorOpen = nullptr;
  Widget* objEventDetail = nullptr;
  Widget* objEventProgress = nullptr;
  Widget* objTotalPassengersSent = nullptr;
  Widget* objEventMilestoneNotif = nullptr;
  Widget* rtEventDetail = nullptr;
  Widget* rtEventBackToWorldDetail = nullptr;
  Image* imageLastWorld = nullptr;
  Button* buttonEventShowDetail = nullptr;
  Button* buttonEventHideDetail = nullptr;
  Button* buttonBackToEarthShowDetail = nullptr;
  Button* buttonBackToEarthHideDetail = nullptr;
  Button* buttonVisit = nullptr;
  Button* buttonGoToEarth = nullptr;
  Button* buttonEventMilestone = nullptr;
  Text* textEventWorldButton = nullptr;
  Text* textEventDetailSubtitle = nullptr;
  Text* textEventCountdownSubtitle = nullptr;
  Text* textEventStartsIn = nullptr;
  Text* textEventEndsIn = nullptr;
  Text* textEventProgress = nullptr;
  Text* textTotalPassengerSent = nullptr;
  Text* textEventProgressInButtonMilestone = nullptr;
  Text* textEventTimerInEventWorld = nullptr;
  Text* textEventGoBackToPlanet = nullptr;
  Text* textEventGoBackToPlanetButton = nullptr;
  Bar* sliderEventProgressBar = nullptr;
  Bar* sliderEventProgressInButtonMilestone = nullptr;
};
