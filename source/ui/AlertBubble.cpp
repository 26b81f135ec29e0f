/*
 * Opens and closes a text bubble by scaling its width. A tap on the sign toggles it, and a tap on
 * the bubble or the end of the stay closes it. Both ways ignore a call while the bubble is still
 * moving.
 */
#include "ui/AlertBubble.h"

#include "engine/Button.h"
#include "engine/Engine.h"

static constexpr float kUnroll = 0.2f, kStay = 2.5f;  // s

void AlertBubble::Init(Button& sign, Button& text) {
  indicator = &sign;
  message = &text;
  message->SetActive(false);
  indicator->onClick.Set({this, &AlertBubble::Toggle});
  message->onClick.Set({this, &AlertBubble::Close});
}

void AlertBubble::Toggle() { message->IsActive() ? Close() : Open(); }

void AlertBubble::Open() {
  if (moving.IsPlaying()) return;
  message->SetActive(true);
  moving = Unroll(0, 1);
  // The stay is counted from the start of the opening: of 2.5 s, 0.2 s go to unrolling and 2.3 s
  // show the full text.
  closing = message->GetEngine().tweens.Start(*message).Wait(kStay).OnEnd({this, &AlertBubble::Close});
}

void AlertBubble::Close() {
  if (moving.IsPlaying()) return;
  // Without this, the old timer could close a bubble that was opened again in the meantime.
  closing.Kill();
  // Hidden only after it has rolled up, since Toggle reads the active state to choose the way.
  moving = Unroll(1, 0).OnEnd([text = message] { text->SetActive(false); });
}

Tween AlertBubble::Unroll(float from, float to) {
  const auto set = [text = message](float width) { text->SetScale({width, 1}); };
  set(from);
  return message->GetEngine().tweens.Start(*message).Change(from, to, kUnroll, set);
}
