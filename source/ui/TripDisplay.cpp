/*
 * Shows a trip in three phases: ready to depart, away, or loading. Show sets the values on each
 * call, but starts an animation only when the visible parts do not fit the phase yet, so it can be
 * called again and again. Depart fills the gap until the next Show.
 */
#include "ui/TripDisplay.h"

#include "core/Timer.h"
#include "engine/Button.h"
#include "engine/Text.h"
#include "ui/TweenUtil.h"

void TripDisplay::Init(Button& depart, Widget& cooldownLayout, Ring& cooldownImage, Text& cooldownText,
                       Text& cooldownAltText) {
  button = &depart;
  cooldown = &cooldownLayout;
  ring = &cooldownImage;
  time = &cooldownText;
  next = &cooldownAltText;
  TweenUtil::PopPunch(*button, {}, 1, -1, true, 1.05f);
}

void TripDisplay::Show(Phase phase, const Timer& timer, const std::string& departed, const std::string& nextTrip) {
  const bool isAway = phase == Phase::Away;
  button->SetInteractable(phase == Phase::Ready);
  button->SetActive(phase == Phase::Ready);
  // Away shows a full ring; otherwise the ring follows the timer.
  ring->SetValue(isAway ? 1 : timer.completion);
  time->SetText(isAway ? departed : timer.GetString());
  next->SetText(isAway ? nextTrip : "");

  // The cooldown leaves first and the text for the next trip comes in when it is gone, so they do
  // not overlap.
  if (isAway && cooldown->IsActive()) {
    TweenUtil::PopOut(*cooldown, 0.4f, [text = next] { TweenUtil::PopIn(*text); });
  } else if (phase == Phase::Loading && !cooldown->IsActive()) {
    next->SetActive(false);
    TweenUtil::PopIn(*cooldown);
  } else if (isAway && !next->IsActive()) {
    // Reached when the cooldown is already hidden, so the text need not wait for it.
    TweenUtil::PopIn(*next);
  }
}

void TripDisplay::Depart() {
  button->SetActive(false);
  ring->SetValue(0);
  time->SetText("Departing...");
}
