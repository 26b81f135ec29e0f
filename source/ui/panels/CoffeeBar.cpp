/*
 * Eases a bar towards the share of coffee time left, and sets it at once when no multiplier is
 * active.
 */
#include "ui/panels/CoffeeBar.h"

#include <algorithm>

#include "core/economy/EarningMultiplierManager.h"
#include "engine/screen/Image.h"

void CoffeeBar::Set(Bar& bar, const EarningMultiplierManager& coffee) {
  shown = coffee.GetRemainingShare();
  bar.SetValue(shown);
}

// It climbs five times as fast as it sinks.
void CoffeeBar::Move(Bar& bar, const EarningMultiplierManager& coffee, float deltaTime) {
  if (!coffee.IsMultiplierActive()) return Set(bar, coffee);
  const float target = coffee.GetRemainingShare();
  if (shown == target) return;
  const float away = target - shown, value = bar.Value();
  // The step shrinks with the distance: from 0.5 to 1 in 0.1 s adds 0.1 * 5 * 0.5 = 0.25. The
  // clamp stops a long frame from overshooting.
  shown = away > 0 ? std::min(value + deltaTime * 5 * away, target) : std::max(value + deltaTime * away, target);
  bar.SetValue(shown);
}

void CoffeeBar::ShowMarks(const Image& model, int count) {
  while (int(marks.size()) < count) marks.push_back(static_cast<Image*>(&model.Copy()));
  for (int i = 0; i < int(marks.size()); ++i) {
    // Later marks are more opaque: four get an alpha of 0, 63, 127 and 191. Surplus marks are
    // hidden and kept.
    if (i < count) marks[i]->SetColor({77, 77, 77, uint8_t(255 * i / count)});
    marks[i]->SetActive(i < count);
  }
}
