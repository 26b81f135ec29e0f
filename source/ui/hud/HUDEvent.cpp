#include "ui/hud/HUDEvent.h"

#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(HUDEvent, BaseUI, objEventWorldButtonNotif, objEventWorldButtonIndicatorOpen, objEventDetail, objEventProgress,
     objTotalPassengersSent, objEventMilestoneNotif, rtEventDetail, rtEventBackToWorldDetail, imageLastWorld,
     buttonEventShowDetail, buttonEventHideDetail, buttonBackToEarthShowDetail, buttonBackToEarthHideDetail,
     buttonVisit, buttonGoToEarth, buttonEventMilestone, textEventWorldButton, textEventDetailSubtitle,
     textEventCountdownSubtitle, textEventStartsIn, textEventEndsIn, textEventProgress, textTotalPassengerSent,
     textEventProgressInButtonMilestone, textEventTimerInEventWorld, textEventGoBackToPlanet,
     textEventGoBackToPlanetButton, sliderEventProgressBar, sliderEventProgressInButtonMilestone)

void HUDEvent::Init(UIManager& root) {
  BaseUI::Init(root);
  Hide();
}
