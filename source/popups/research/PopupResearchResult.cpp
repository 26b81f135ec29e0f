/*
 * Fills one of three layouts, by how many colours a research costs, and plays its animation. Show
 * stores the callback, then SetupPopup works out elementCount and fills in pictures and texts, and
 * only then does the popup appear. elementCount ties the parts together: it picks the layout, goes
 * to the animator as "Count" and names the idle state that AdvancePhase waits for. Closing hands
 * control back through the callback.
 */
#include "popups/research/PopupResearchResult.h"

#include <algorithm>
#include <vector>

#include "core/data/AssetManager.h"
#include "core/data/SoundManager.h"
#include "core/startup/GameManager.h"
#include "engine/base/Format.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "progression/event/CandyType.h"
#include "progression/research/ExplorationElement.h"
#include "progression/research/ResearchItem.h"

BIND(PopupResearchResult, Popup, buttonHit, glowColors, monoHeadlineText, monoDescriptionText, dualHeadlineText,
     dualDescriptionText, tripleHeadlineText, tripleDescriptionText, monoElementImage, monoElementGlow,
     monoResearchImage, monoResearchCategoryImage, dualElementImageLeft, dualElementGlowLeft, dualElementImageRight,
     dualElementGlowRight, dualElementResearchImage, dualResearchCategoryImage, tripleElementImageLeft,
     tripleElementGlowLeft, tripleElementImageRight, tripleElementGlowRight, tripleElementImageTop,
     tripleElementGlowTop, tripleElementResearchImage, tripleResearchCategoryImage)
OPERATIONS(PopupResearchResult, Popup, PlaySFX_ResearchScaleUp)

void PopupResearchResult::Init(UIManager& root) {
  Popup::Init(root);
  buttonHit->onClick.Set({this, &PopupResearchResult::AdvancePhase});
}

void PopupResearchResult::Show(const ResearchItem& item, Callback<> onClose) {
  onCloseCallback = std::move(onClose);
  SetupPopup(item);
  ShowPopup();
}

// Relies on elementCount from SetupPopup, so Show is the way in for a new research.
void PopupResearchResult::ShowPopup() {
  Popup::ShowPopup();
  anim->SetInteger("Count", elementCount);
}

void PopupResearchResult::SetupPopup(const ResearchItem& item) {
  struct Layout {
    std::vector<std::pair<Image*, Image*>> elements;  // with their glow
    Image *research, *category;
    Text *headline, *description;
  };
  // Ordered by number of colours: the layout for n of them is at n - 1, and has n pairs of element
  // and glow.
  const Layout layouts[] = {
      {{{monoElementImage, monoElementGlow}},
       monoResearchImage,
       monoResearchCategoryImage,
       monoHeadlineText,
       monoDescriptionText},
      {{{dualElementImageLeft, dualElementGlowLeft}, {dualElementImageRight, dualElementGlowRight}},
       dualElementResearchImage,
       dualResearchCategoryImage,
       dualHeadlineText,
       dualDescriptionText},
      {{{tripleElementImageLeft, tripleElementGlowLeft},
        {tripleElementImageRight, tripleElementGlowRight},
        {tripleElementImageTop, tripleElementGlowTop}},
       tripleElementResearchImage,
       tripleResearchCategoryImage,
       tripleHeadlineText,
       tripleDescriptionText}};

  const ResearchData& research = item.baseData;
  const AssetManager& pictures = *game->assetManager;
  // The order matters: the position also serves as ExplorationElement, as CandyType and as index
  // into glowColors.
  const int costs[] = {research.redStoneReq, research.greenStoneReq, research.blueStoneReq, research.yellowStoneReq};
  // Costs of {5, 0, 2, 0} give 2 and so the dual layout. The clamp keeps the index valid: a
  // research without a price uses the mono layout, and one with four colours the triple.
  elementCount = std::clamp(int(std::ranges::count_if(costs, [](int cost) { return cost > 0; })), 1, 3);
  const Layout& layout = layouts[elementCount - 1];
  auto next = layout.elements.begin();
  // Takes the next free slot for each colour in the price: with {5, 0, 2, 0} colour 0 goes left
  // and colour 2 right. It stops when the slots run out, so a fourth colour is not shown.
  for (int colour = 0; colour < 4 && next != layout.elements.end(); ++colour) {
    if (costs[colour] == 0) continue;
    const auto [element, glow] = *next++;
    // The same four cost fields stand for candies in the event world and for stones elsewhere.
    element->SetPicture(game->IS_IN_EVENT_WORLD ? pictures.GetCandyImage(CandyType(colour), false)
                                                : pictures.GetElementImage(ExplorationElement(colour), false));
    glow->SetColor(glowColors[colour]);
  }
  const Buff buff = research.GetBuff();
  layout.research->SetPicture(pictures.GetBuffIconSprite(buff.effect));
  layout.category->SetPicture(pictures.GetBuffIconSprite(buff.target));
  layout.headline->SetText(research.GetHeadline(*game));
  layout.description->SetText(research.GetDescription(*game));
}

void PopupResearchResult::AdvancePhase() {
  // With two colours the state is "Idle2". Until the animator gets there a tap only skips ahead,
  // so the result cannot be closed unseen.
  if (anim->IsInState(Format("Idle{0}", elementCount)))
    ClosePopup(true);
  else
    Play("Skip");
}

void PopupResearchResult::PlaySFX_ResearchScaleUp() { game->soundManager->playSFX(SoundManager::SFX::ResearchScaleUp); }

void PopupResearchResult::ClosePopup(bool withAnim) {
  Popup::ClosePopup(withAnim);
  // Emptied before the call, so a second close does not run it again, and a callback that shows
  // this popup anew keeps the one it passes in.
  const auto onClose = std::exchange(onCloseCallback, {});
  onClose();
}
