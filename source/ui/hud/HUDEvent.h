#pragma once
#include <string>

#include "engine/base/Easing.h"
#include "engine/motion/Tween.h"
#include "ui/frame/BaseUI.h"

class Bar;
class Button;
class Image;
class Text;
enum class EventWorldState;
enum class World;
struct Timer;

// The event in the heads-up display. At home: its countdown, then its progress, and the way there; in the event world:
// the next prize and the way back. Both ways stand on panels behind the left edge, which close by themselves.
class HUDEvent : public BaseUI {
public:
  void Init(UIManager& root) override;
  void SetEventHUD(EventWorldState state);
  void DoUpdate(float deltaTime) override;  // while it is to be shown
  void ShowMilestoneNotif(bool show);

  void ButtonGoToEarthOnClick();  // to the world from which the player came
  void HideEventDetail();         // and the way back
  bool IsShowingEventDetail() const { return eventDetail.isOpen; }

  static bool IsNear(const Timer& timer);           // within three days
  static std::string TimeLeft(const Timer& timer);  // "5 days", then a running clock
  static std::string Percent(float progress);       // "100%" is all

  Button* buttonEventShowDetail = nullptr;
  Button* buttonVisit = nullptr;
  Button* buttonEventMilestone = nullptr;

private:
  void Bind(Binder&) override;

  struct Panel {
    Widget* sheet = nullptr;
    Button *show = nullptr, *hide = nullptr;
    bool isOpen = false;
    Tween slide, closing;
  };
  void Open(Panel& panel);
  void Close(Panel& panel);
  void Slide(Panel& panel, float x, Easing easing);

  void ShowEventDetail();
  void ButtonVisitOnClick();
  void ShowBackToEarthDetail();

  void ShowAtHome(EventWorldState state);
  void ShowInEventWorld();
  World LastWorld() const;
  void UpdateTimer();
  void UpdateTotalPassengerSent();
  void UpdateProgress();

  Panel eventDetail, wayBack;

  Widget* objEventWorldButtonNotif = nullptr;
  Widget* objEventWorldButtonIndicatorOpen = nullptr;
  Widget* objEventDetail = nullptr;
  Widget* objEventProgress = nullptr;
  Widget* objTotalPassengersSent = nullptr;
  Widget* objEventMilestoneNotif = nullptr;
  Widget* rtEventDetail = nullptr;
  Widget* rtEventBackToWorldDetail = nullptr;
  Image* imageLastWorld[2] = {};  // on the button and in its panel
  Button* buttonEventHideDetail = nullptr;
  Button* buttonBackToEarthShowDetail = nullptr;
  Button* buttonBackToEarthHideDetail = nullptr;
  Button* buttonGoToEarth = nullptr;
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
  Bar* sliderEventProgressBar = nullptr;
  Bar* sliderEventProgressInButtonMilestone = nullptr;
};
