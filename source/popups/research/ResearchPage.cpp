/*
 * Fills the three research chains and answers the taps on them: choosing a node, choosing a
 * category, and buying. Show builds the chains and can lead straight to one research. At most one
 * node or one category is chosen at a time, because both ways of choosing go through
 * ClearSelection first. A purchase is paid at once and then the result popup opens; the node
 * lights up and the missions are told when that popup closes. CategoryText, Activate and
 * OnNotEnough are virtual, so a derived page can replace these steps and keep the flow.
 */
#include "popups/research/ResearchPage.h"

#include <algorithm>

#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Image.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "popups/research/ResearchCategoryItem.h"
#include "popups/research/ResearchUIItem.h"
#include "progression/missions/MissionManager.h"
#include "progression/research/ResearchItem.h"
#include "progression/research/ResearchManager.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/Toast.h"
#include "ui/frame/UIManager.h"

BIND(ResearchPage, Component, scrollRect, categoryContainer, selectedCategoryRect, selectedItemRect,
     researchCategoryItems, selectedCategoryDesc, selectedItemName, selectedItemDesc, selectedItemIcon)

void ResearchPage::Show(const ResearchItem* item) {
  constexpr float CATEGORY_WIDTH = 335, CATEGORY_HEIGHT = 1222;
  constexpr Buff::Target kTargets[] = {Buff::Target::Counter, Buff::Target::Train, Buff::Target::Rocket};
  size_t longest = 0;
  for (int i = 0; i < 3; ++i) {
    const auto& chain = game->researchManager->GetResearchList(kTargets[i]);
    researchCategoryItems[i]->Init(*game, *this, chain);
    longest = std::max(longest, chain.size());
  }
  // The longest chain sets the width for all three: 10 nodes give 3350. This has to come before
  // the search below, since CenterOnUiItem works out its scroll range from this size.
  categoryContainer->SetSize({float(longest) * CATEGORY_WIDTH, CATEGORY_HEIGHT});
  object->SetActive(true);
  selectedItem = nullptr;
  selectedCategory = nullptr;
  // A panel may still be shrinking from the last showing, so its tweens are stopped before it is
  // switched off.
  for (Widget* panel : {selectedItemRect, selectedCategoryRect}) {
    GetEngine().tweens.KillAll(*panel);
    panel->SetActive(false);
  }
  if (item) SearchResearchUiItem(*item);
}

// The guide wants the first of each chain in sight.
void ResearchPage::OnFrame() {
  if (game) scrollRect->enabled = !game->tutorialManager->running || game->IS_IN_EVENT_WORLD;
}

void ResearchPage::RefreshBuyableState() {
  for (ResearchCategoryItem* category : researchCategoryItems) category->RefreshBuyableState();
}

// ---- what is chosen

void ResearchPage::SearchResearchUiItem(const ResearchItem& item) {
  for (ResearchCategoryItem* category : researchCategoryItems) {
    ResearchUIItem* node = category->Find(item);
    if (!node) continue;
    SelectItem(*node);
    CenterOnUiItem(category->PlaceOf(*node));
  }
}

// Puts the place in the middle of the view. With a container of 3350 and a view of 1000, a place
// of 1500 gives (1500 - 500) / 2350, about 0.43. The clamp keeps nodes near either end from asking
// for less than 0 or more than 1, and without spare width there is nothing to scroll or to divide
// by.
void ResearchPage::CenterOnUiItem(float place) {
  const float view = scrollRect->Size().x, spare = categoryContainer->Size().x - view;
  if (spare > 0) scrollRect->SetNormalized({std::clamp((place - view / 2) / spare, 0.f, 1.f), 0});
}

void ResearchPage::SelectItem(ResearchUIItem& node) {
  // A purchase marks its node through SetSelectedItem without opening the panel. So a tap counts
  // as the second one only if the panel is up as well; otherwise it opens the panel.
  if (selectedItem == &node && selectedItemRect->IsActive()) return ClearSelection();
  SetSelectedItem(node);
  ShowInfoAnimation(*selectedItemRect);
}

void ResearchPage::SetSelectedItem(ResearchUIItem& node) {
  ClearSelection();
  const ResearchData& research = node.itemData->baseData;
  selectedItemIcon->SetPicture(game->assetManager->GetBuffIconSprite(research.GetBuff().effect));
  selectedItemName->SetText(research.GetHeadline(*game));
  selectedItemDesc->SetText(research.GetDescription(*game));
  selectedItem = &node;
  node.SetSelected(true);
}

void ResearchPage::onCategoryButtonClick(ResearchCategoryItem& category) {
  // Must be read before ClearSelection, which sets selectedCategory to null.
  const bool wasSelected = selectedCategory == &category;
  ClearSelection();
  if (wasSelected) return;
  selectedCategory = &category;
  category.SetSelected(true);
  // The place in the array is the category number: the second entry gives 1, the train text. The
  // targets in Show and the texts in CategoryText have to keep this same order.
  selectedCategoryDesc->SetText(
      Say(CategoryText(int(std::ranges::find(researchCategoryItems, &category) - researchCategoryItems))));
  ShowInfoAnimation(*selectedCategoryRect);
}

CopyEnum ResearchPage::CategoryText(int category) const {
  constexpr CopyEnum categoryDesc[] = {CopyEnum::RESEARCH_CHECKIN_DESC, CopyEnum::RESEARCH_TRAIN_DESC,
                                       CopyEnum::RESEARCH_ROCKET_DESC};
  return categoryDesc[category];
}

void ResearchPage::ClearSelection() {
  if (selectedItem) selectedItem->SetSelected(false);
  if (selectedCategory) selectedCategory->SetSelected(false);
  selectedItem = nullptr;
  selectedCategory = nullptr;
  HideInfoAnimation(*selectedItemRect);
  HideInfoAnimation(*selectedCategoryRect);
}

static constexpr float kSwell = 1.05f, kLong = 0.12f, kShort = 0.06f;  // s

void ResearchPage::ShowInfoAnimation(Widget& panel) {
  // On a change of choice, ClearSelection has just started to shrink this panel. That tween must
  // go, or its end would switch the panel off again.
  GetEngine().tweens.KillAll(panel);
  panel.SetScale(vec2(panel.SetActive(true) ? 0 : 1));
  GetEngine().tweens.Start(panel).ScaleTo(kSwell, kLong, Easing::InOutQuad).ScaleTo(1, kShort, Easing::InOutQuad);
}

// The panel stays active for the 0.18 s of the shrink and goes off at its end. ClearSelection
// calls this for both panels, so one that is already off is left alone.
void ResearchPage::HideInfoAnimation(Widget& panel) {
  if (!panel.IsActive()) return;
  GetEngine().tweens.KillAll(panel);
  GetEngine()
      .tweens.Start(panel)
      .ScaleTo(kSwell, kShort, Easing::InOutQuad)
      .ScaleTo(0, kLong, Easing::InOutQuad)
      .OnEnd([&panel] { panel.SetActive(false); });
}

// ---- buying

void ResearchPage::OnDirectPurchaseButtonClick(ResearchUIItem& node) {
  const ResearchItem& research = *node.itemData;
  if (research.progress->unlocked) return;
  const bool isBuyable = game->researchManager->isResearchBuyable(research);
  // Marks the node whether or not it can be paid for, so it is clear which research the answer is
  // about.
  SetSelectedItem(node);
  if (!isBuyable) return OnNotEnough();
  game->soundManager->playSFX(SoundManager::SFX::PushExplorationReward);
  Activate(research);
  // The research is already active by now. The node travels with the callback, so that
  // OnResultClose knows which one to light up.
  game->uiManager->ShowResearchResult(research, {this, &ResearchPage::OnResultClose, &node});
}

void ResearchPage::Activate(const ResearchItem& item) { game->researchManager->ActivateResearch(item.id); }

void ResearchPage::OnNotEnough() {
  game->uiManager->ShowToast(Say(CopyEnum::NOT_ENOUGH_ORES), Toast::RED);
  game->uiManager->ShowStoreAtElement();
}

void ResearchPage::OnResultClose(ResearchUIItem* node) {
  node->object->GetAround<ResearchCategoryItem>()->ActivateItem(*node);
  ClearSelection();
  game->missionManager->UpdateMissionRequirement(MissionRequirementType::BuyResearch);
}
