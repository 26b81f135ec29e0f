/*
 * Lays out one chain of researches as a row of nodes joined by a line that is filled up to the
 * last unlocked one. Init builds the row from the saved progress, and taps on nodes go to the
 * page. After a purchase ActivateItem grows the line, and only when it has arrived does
 * OnLineGrown bounce the node and have the page refresh what can be bought.
 */
#include "popups/research/ResearchCategoryItem.h"

#include <algorithm>

#include "engine/screen/Button.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "popups/research/ResearchPage.h"
#include "popups/research/ResearchUIItem.h"
#include "progression/research/ResearchItem.h"
#include "ui/frame/Rows.h"

BIND(ResearchCategoryItem, Component, prefab, categoryButton, activeLine, bgLine, selectedStateObject)

static constexpr float LINE_WIDTH = 280, LINE_HEIGHT = 10;  // from one node to the next

void ResearchCategoryItem::Init(GameManager& game, ResearchPage& newPage,
                                const std::vector<std::shared_ptr<ResearchItem>>& chain) {
  page = &newPage;
  count = int(chain.size());
  lastActiveIndex = -1;
  ShowRows(itemList, *prefab, chain.size());
  for (int i = 0; i < count; ++i) {
    ResearchUIItem& node = *itemList[i];
    node.Init(
        game, chain[i], [this, &node] { page->SelectItem(node); },
        [this, &node] { page->OnDirectPurchaseButtonClick(node); });
    // The last unlocked node wins; with none, the index stays -1 and the line gets length 0.
    if (chain[i]->progress->unlocked) lastActiveIndex = i;
  }
  categoryButton->onClick.Set([this] { page->onCategoryButtonClick(*this); });
  // A line still growing from before would go on to overwrite the length set below.
  GetEngine().tweens.KillAll(*activeLine);
  bgLine->SetSize({float(count) * LINE_WIDTH, LINE_HEIGHT});
  UpdateLineProgress(float(lastActiveIndex + 1) * LINE_WIDTH);
  SetSelected(false);
}

// For lastActiveIndex 1 the length is 2 * 280 = 560. At 0 the line is hidden.
void ResearchCategoryItem::UpdateLineProgress(float length) {
  activeLine->SetActive(length > 0);
  activeLine->SetSize({length, LINE_HEIGHT});
}

// The node must belong to this row. The line grows from the length it has now, so unlocking the
// second node takes it from 280 to 560, after a short wait.
void ResearchCategoryItem::ActivateItem(ResearchUIItem& node) {
  lastActiveIndex = int(std::ranges::find(itemList, &node) - itemList.begin());
  GetEngine()
      .tweens.Start(*activeLine)
      .Wait(0.3f)
      .Change(activeLine->GetPlace().size.x, float(lastActiveIndex + 1) * LINE_WIDTH, 0.3f,
              [this](float length) { UpdateLineProgress(length); })
      .OnEnd({this, &ResearchCategoryItem::OnLineGrown, &node});
}

void ResearchCategoryItem::OnLineGrown(ResearchUIItem* node) {
  node->Bounce();
  page->RefreshBuyableState();
}

// Only the next one can be bought.
void ResearchCategoryItem::RefreshBuyableState() {
  // With five nodes and lastActiveIndex 1 this is node 2. When all are unlocked, the min stays on
  // the last node instead of running past the end.
  if (count > 0) itemList[std::min(count - 1, lastActiveIndex + 1)]->RefreshBuyableState();
}

void ResearchCategoryItem::SetSelected(bool isSelected) { selectedStateObject->SetActive(isSelected); }

// Compares addresses, so it finds only the very object given to Init, and looks no further than
// the first count rows.
ResearchUIItem* ResearchCategoryItem::Find(const ResearchItem& item) const {
  const auto end = itemList.begin() + count;
  const auto found = std::find_if(itemList.begin(), end, [&](auto* node) { return node->itemData.get() == &item; });
  return found == end ? nullptr : *found;
}

// Node 0 sits one LINE_WIDTH from the line's left end, node 2 at 840: just where the active line
// ends once that node is unlocked.
float ResearchCategoryItem::PlaceOf(const ResearchUIItem& node) const {
  const auto index = std::ranges::find(itemList, &node) - itemList.begin();
  return bgLine->InParent().low.x + float(index + 1) * LINE_WIDTH;
}
