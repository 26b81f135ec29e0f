#include "ui/HUDEvent.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"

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
