/*
 * Slides a row of rockets until the chosen one stands in the middle, and scales each by its
 * distance from there. SetRocketCount has to come before SetSelectedRocket, whose target depends
 * on count. The steps of the slide call UpdateSelectorSize, and its end calls Settle for the exact
 * sizes.
 */
#include "ui/panels/HorizontalRocketLayout.h"

#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "ui/panels/HorizontalRocketSelector.h"

BIND(HorizontalRocketLayout, Component, selectors, scrollable, minDist, maxDist, horizontalPositions, animationDur)

static constexpr float kSmall = 0.5f;  // of a rocket that is not chosen

void HorizontalRocketLayout::SetRocketCount(int rockets) {
  count = std::min(rockets, kPlaces);
  for (int i = 0; i < kPlaces; ++i) selectors[i]->object->SetActive(i < count);
}

void HorizontalRocketLayout::SetSelectedRocket(int index, bool withAnim) {
  if (index == currentIndex) return;
  currentIndex = index;
  sliding.Kill();
  constexpr float kHalfPlace = 58;  // an empty place moves the middle of the strip
  // With the default positions, 3 rockets and index 1 give 55 - 58 * 1 = -3. The index must be
  // from 0 to kPlaces - 1.
  const float to = horizontalPositions[index] - kHalfPlace * float(kPlaces - count);
  sliding = GetEngine()
                .tweens.Start(*scrollable)
                .MoveX(to, animationDur)
                .OnStep({this, &HorizontalRocketLayout::UpdateSelectorSize})
                .OnEnd({this, &HorizontalRocketLayout::Settle});
  if (!withAnim) sliding.Complete();
}

void HorizontalRocketLayout::Settle() {
  for (int i = 0; i < kPlaces; ++i) selectors[i]->UpdateScale(i == currentIndex ? 1 : kSmall);
}

void HorizontalRocketLayout::UpdateSelectorSize() {
  const Widget& window = *scrollable->Around();
  float scales[kPlaces];
  for (int i = 0; i < kPlaces; ++i) {
    const float middle = scrollable->InParent().low.x + selectors[i]->parent->InParent().Middle().x;
    const float away = std::abs(middle - window.Size().x / 2);
    // With the defaults of 20 and 100, a rocket 60 away is halfway between and gets 0.75. maxDist
    // must be greater than minDist.
    scales[i] = glm::mix(1.f, kSmall, glm::clamp((away - minDist) / (maxDist - minDist), 0.f, 1.f));
  }
  // Applied after all are measured, because a new size for one parent could shift the others in
  // the row.
  for (int i = 0; i < kPlaces; ++i) selectors[i]->UpdateScale(scales[i]);
}
