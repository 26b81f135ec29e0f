/*
 * Shows one banner at a time, with its neighbours waiting left and right. SetPreviousCurrentNext
 * builds this state of rest; the timer or a finger leads to Turn, which slides the container,
 * moves currentIdx and builds it again.
 */
#include "services/store/BannerContainer.h"

#include "engine/screen/Image.h"
#include "engine/screen/Scroll.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "services/store/ItemStore.h"

BIND(BannerContainer, BaseUI, ItemIndicatorParent, ItemContainer, Indicator, _scrollRect, INDICATOR_SPRITE,
     INDICATOR_ACTIVE_SPRITE)

void BannerContainer::Init(const std::vector<ItemStore*>& banners) {
  Item.clear();
  for (const ItemStore* banner : banners) Item.push_back(banner->rectTransform);
  currentIdx = 0;
  SetPreviousCurrentNext();
}

float BannerContainer::Width() const { return _scrollRect->Size().x; }

Widget& BannerContainer::Neighbour(int by) const {
  const int count = int(Item.size());
  // Adding count keeps the sum from going negative: of 3 banners, -1 from index 0 gives 2. Item
  // must not be empty.
  return *Item[(currentIdx + by + count) % count];
}

// The banner in the middle, and one on each side for the way there.
void BannerContainer::SetPreviousCurrentNext() {
  constexpr float AUTO_BANNER_DELAY = 5;  // s
  // Both are stopped first, so an old slide or timer cannot act on the new arrangement.
  sliding.Kill();
  autoNextBanner.Kill();
  ItemContainer->SetPosition(vec2(0));
  const bool isScrollable = Item.size() > 1;
  _scrollRect->enabled = isScrollable;
  ItemIndicatorParent->SetActive(isScrollable);
  if (Item.empty()) return;

  for (Widget* banner : Item) banner->SetActive(false);
  // The middle comes last: a single banner is its own neighbour and must end at 0.
  for (const int side : {-1, 1, 0}) {
    Neighbour(side).SetPosition({float(side) * Width(), 0});
    Neighbour(side).SetActive(true);
  }
  for (size_t i = 0; i < Indicator.size(); ++i) {
    Indicator[i]->SetActive(i < Item.size());
    Indicator[i]->SetColor(int(i) == currentIdx ? INDICATOR_ACTIVE_SPRITE : INDICATOR_SPRITE);
  }
  if (isScrollable)
    autoNextBanner = GetEngine().tweens.Call(AUTO_BANNER_DELAY, {this, &BannerContainer::AutoNextBanner});
}

void BannerContainer::AutoNextBanner() {
  // While a finger pulls, the timer does nothing; the Turn that follows sets a new one.
  const bool isAtRest = ItemContainer->Position().x == 0;
  if (isAtRest && object->IsActiveInTree()) NextBanner();
}

void BannerContainer::Turn(int by) {
  constexpr float BANNER_MOVE_DURATION = 0.3f;  // s
  _scrollRect->LetGo();
  // Keeps fingers off during the slide; the rebuild at its end allows scrolling again.
  _scrollRect->enabled = false;
  sliding =
      GetEngine().tweens.Start(*ItemContainer).MoveX(-float(by) * Width(), BANNER_MOVE_DURATION).OnEnd([this, by] {
        const int count = int(Item.size());
        currentIdx = (currentIdx + by + count) % count;
        SetPreviousCurrentNext();
      });
}

// ---- under a finger

// Of two banners the other one comes from both sides.
void BannerContainer::OnDrag(const Touch&) {
  const float pulled = ItemContainer->Position().x;
  // Pulled to the right, the gap opens on the left, so the other banner goes there.
  if (Item.size() == 2 && pulled != 0) Neighbour(1).SetPosition({pulled > 0 ? -Width() : Width(), 0});
}

void BannerContainer::OnPointerUp(const Touch&) {
  const float pulled = ItemContainer->Position().x;
  if (pulled != 0 && !sliding.IsPlaying()) Turn(pulled > 0 ? -1 : 1);
}
