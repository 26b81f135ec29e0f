/*
 * Unfolds a warning's message sideways on a tap and folds it again after 2.5 s or at the next tap.
 * Open and Close do nothing while `moving` runs, so the direction can't turn halfway.
 */
#include "ui/hud/AlertBubble.h"

#include "engine/screen/Button.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND_PART(AlertBubble, alertObject, alertIndicator, alertMessage)

static constexpr float kUnroll = 0.2f, kStay = 2.5f;  // s

void AlertBubble::Init() {
  alertMessage->SetActive(false);
  alertIndicator->onClick.Set({this, &AlertBubble::Toggle});
  alertMessage->onClick.Set({this, &AlertBubble::Close});
}

void AlertBubble::Show(bool isShown) { alertObject->SetActive(isShown); }

void AlertBubble::Toggle() { alertMessage->IsActive() ? Close() : Open(); }

void AlertBubble::Open() {
  if (moving.IsPlaying()) return;
  alertMessage->SetActive(true);
  moving = Unroll(0, 1);
  closing = alertMessage->GetEngine().tweens.Start(*alertMessage).Wait(kStay).OnEnd({this, &AlertBubble::Close});
}

// After a tap, the wait begun by Open must be killed, or it would cut short a message opened again
// soon after.
void AlertBubble::Close() {
  if (moving.IsPlaying()) return;
  closing.Kill();
  moving = Unroll(1, 0).OnEnd([text = alertMessage] { text->SetActive(false); });
}

Tween AlertBubble::Unroll(float from, float to) {
  const auto set = [text = alertMessage](float width) { text->SetScale({width, 1}); };
  set(from);
  return alertMessage->GetEngine().tweens.Start(*alertMessage).Change(from, to, kUnroll, set);
}
