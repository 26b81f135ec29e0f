/*
 * Turns the phase of a trip into the launch button, the ring and two texts. Show may be called
 * repeatedly, and Init must come first because it stores the button that the other methods use.
 */
#include "ui/panels/TripDisplay.h"

#include "core/time/Timer.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "ui/frame/TweenUtil.h"

BIND_PART(TripDisplay, cooldownLayout, cooldownImage, cooldownText, cooldownAltText)

void TripDisplay::Init(Button& depart) {
  button = &depart;
  TweenUtil::PopPunch(*button, {}, 1, -1, true, 1.05f);
}

void TripDisplay::Show(Phase phase, const Timer& timer, const std::string& departed, const std::string& nextTrip) {
  const bool isAway = phase == Phase::Away;
  button->SetInteractable(phase == Phase::Ready);
  button->SetActive(phase == Phase::Ready);
  // While away the ring stays full; otherwise it follows the timer.
  cooldownImage->SetValue(isAway ? 1 : timer.completion);
  cooldownText->SetText(isAway ? departed : timer.GetString());
  cooldownAltText->SetText(isAway ? nextTrip : "");

  // Whether the layout is active tells what was shown before, so the pop animations run on a
  // change of phase and not on each update.
  if (isAway && cooldownLayout->IsActive()) {
    TweenUtil::PopOut(*cooldownLayout, 0.4f, [text = cooldownAltText] { TweenUtil::PopIn(*text); });
  } else if (phase == Phase::Loading && !cooldownLayout->IsActive()) {
    // Hidden at once, so that the text about the next trip can pop in again on the next departure.
    cooldownAltText->SetActive(false);
    TweenUtil::PopIn(*cooldownLayout);
  } else if (isAway && !cooldownAltText->IsActive()) {
    TweenUtil::PopIn(*cooldownAltText);
  }
}

void TripDisplay::Depart() {
  button->SetActive(false);
  cooldownImage->SetValue(0);
  cooldownText->SetText("Departing...");
}
