/*
 * Shows the three candy counts of the event world above its research page. Init wires the page and
 * the close button, and UpdateCandy keeps the counts and the page's buyable state in step.
 */
#include "popups/research/PopupEventResearch.h"

#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/util/Util.h"
#include "core/worlds/World.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "popups/research/EventResearchPage.h"

BIND(PopupEventResearch, Popup, redCandyCountText, greenCandyCountText, blueCandyCountText, closeButton, researchPage)

void PopupEventResearch::Init(UIManager& root) {
  Popup::Init(root);
  researchPage->Init(*game);
  closeButton->onClick.Set([this] { ClosePopup(true); });
}

// The page is pointed at the item last, once the counts are set and the popup is up.
void PopupEventResearch::ShowPopup(const ResearchItem* item) {
  UpdateCandy();
  ShowPopup();
  researchPage->Show(item);
}

void PopupEventResearch::UpdateCandy() {
  const EventWorldData& event = *game->userData->gameplayData->GetWorldData(int(World::Event))->eventData;
  redCandyCountText->SetText(Util::CountToString(event.candyA));
  greenCandyCountText->SetText(Util::CountToString(event.candyB));
  blueCandyCountText->SetText(Util::CountToString(event.candyC));
  // A closed popup only gets new numbers; the page is left alone.
  if (isShowing) researchPage->RefreshBuyableState();
}
