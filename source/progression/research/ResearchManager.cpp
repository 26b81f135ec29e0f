/*
 * Lists the research of the current world, tells what can be bought and buys it. Reset joins the
 * table's rows with the saved statuses and links each row to its predecessor; isResearchBuyable
 * combines that link with GetMissing. Both kinds of purchase start at FindBuyable and end in
 * Complete. Items, chains and successors share the same status objects, so setting unlocked on one
 * opens the next without a rebuild. Reset has to run again after a change of world or save.
 */
#include "progression/research/ResearchManager.h"

#include <algorithm>

#include "core/data/DBManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/base/Format.h"
#include "ground/facilities/ResearchStation.h"
#include "ground/scene/AirportStation.h"
#include "popups/research/PopupEventResearch.h"
#include "progression/event/ResearchCandyStation.h"
#include "progression/modifiers/BuffManager.h"
#include "progression/research/ResearchItem.h"
#include "services/analytics/TrackingHandler.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

void ResearchManager::Init() {
  Reset();
  // Added here and not in Reset, which runs again for other worlds and saves and would add it each
  // time.
  game->activityManager->onUpdateStone.Add({this, &ResearchManager::ShowAvailable});
}

static std::shared_ptr<ResearchStatus> FindStatus(const ResearchProgress& saved, const std::string& id) {
  const auto found = std::ranges::find_if(saved.researchStatus, [&id](auto& status) { return status->id == id; });
  return found == saved.researchStatus.end() ? nullptr : *found;
}

void ResearchManager::Reset() {
  allResearch.clear();
  chains.clear();
  const ResearchProgress& saved = *game->userData->gameplayData->currentWorldData->researchProgress;
  for (const ResearchData& row : game->dbManager->GetResearchDB()) {
    auto progress = FindStatus(saved, row.id);
    // A row the save does not know gets a new status, which enters the save only with the next
    // Save.
    if (!progress) progress = std::make_shared<ResearchStatus>(ResearchStatus{row.id});
    // Only the row directly above is compared, so rows of one target must stand together: with
    // targets A, A, B, A the last row would have no predecessor and be open from the start.
    const bool continues = !allResearch.empty() && allResearch.back()->baseData.buffTarget == row.buffTarget;
    const auto before = continues ? allResearch.back()->progress : nullptr;
    allResearch.push_back(std::make_shared<ResearchItem>(ResearchItem{row.id, row, progress, before}));
    chains[row.GetBuff().target].push_back(allResearch.back());
    // Research bought earlier has to take effect again after loading.
    if (progress->unlocked) game->buffManager->AddPermanentBuff(row.id, row.GetBuff());
  }
  ShowAvailable();
}

void ResearchManager::Save() const {
  auto& saved = game->userData->gameplayData->currentWorldData->researchProgress->researchStatus;
  // The statuses survive the clearing because the items own them too. Entries whose id is no
  // longer in the table drop out.
  saved.clear();
  for (auto& item : allResearch) saved.push_back(item->progress);
}

// ---- what can be bought

bool ResearchManager::isResearchUnlockable(const ResearchItem& item) const {
  return !item.before || item.before->unlocked;
}

bool ResearchManager::isResearchBuyable(const ResearchItem& item) const {
  // Equality with an empty count means that no colour is lacking.
  return !item.progress->unlocked && isResearchUnlockable(item) && GetMissing(item.baseData) == ElementCounts();
}

ElementCounts ResearchManager::GetMissing(const ResearchData& research) const {
  const int red = research.redStoneReq, green = research.greenStoneReq, blue = research.blueStoneReq;
  if (!game->IS_IN_EVENT_WORLD)
    return game->activityManager->GetRequiredCost({0, red, blue, green, research.yellowStoneReq}).elementCost;
  const EventWorldData& candies = *game->userData->gameplayData->currentWorldData->eventData;
  ElementCounts missing;
  // A surplus counts as 0, so it cannot hide a lack elsewhere: a price of 30 with 12 in hand
  // leaves 18 missing, with 40 in hand none. Yellow is not asked for in the event world.
  missing[ExplorationElement::Red] = std::max(red - candies.candyA, 0);
  missing[ExplorationElement::Green] = std::max(green - candies.candyB, 0);
  missing[ExplorationElement::Blue] = std::max(blue - candies.candyC, 0);
  return missing;
}

bool ResearchManager::anyResearchAvailable() const {
  return std::ranges::any_of(allResearch, [this](auto& item) { return isResearchBuyable(*item); });
}

bool ResearchManager::IsAvailable(Buff::Target target) const {
  return game->featureManager->IsFeatureUnlocked(Feature::Research) && SelectResearch(target);
}

const ResearchItem* ResearchManager::SelectResearch(Buff::Target target) const {
  const ResearchItem* last = nullptr;
  for (auto& item : GetResearchList(target))
    if (isResearchBuyable(*item)) last = item.get();
  // The lists own the item, so the pointer must not be kept beyond the next Reset.
  return last;
}

const ResearchManager::List& ResearchManager::GetResearchList(Buff::Target target) const {
  // Gives targets without research something lasting to refer to.
  static const List none;
  const auto found = chains.find(target);
  return found == chains.end() ? none : found->second;
}

int ResearchManager::GetResearchLevel(const ResearchData& research) const {
  const List& chain = GetResearchList(research.GetBuff().target);
  const auto found = std::ranges::find(chain, research.id, &ResearchItem::id);
  return found == chain.end() ? 0 : int(found - chain.begin()) + 1;
}

// All worlds have research of the same names.
int ResearchManager::GetActiveResearchIndexForType(Buff::Target target, int worldId) const {
  const PlayerData& player = *game->userData->gameplayData;
  const PlayerWorldData* world = worldId < 0 ? player.currentWorldData.get() : player.GetWorldData(worldId);
  if (!world) return 0;
  return int(std::ranges::count_if(GetResearchList(target), [world](auto& item) {
    // The progress in the items belongs to the current world, so the status is looked up by id in
    // the world asked for. Research without a status there counts as not bought.
    const auto status = FindStatus(*world->researchProgress, item->id);
    return status && status->unlocked;
  }));
}

// ---- buying

std::shared_ptr<ResearchItem> ResearchManager::FindBuyable(const std::string& id) const {
  // Checks the price and the predecessor again at the moment of buying, so a repeated call for the
  // same id finds nothing and spends nothing.
  const auto found =
      std::ranges::find_if(allResearch, [this, &id](auto& item) { return item->id == id && isResearchBuyable(*item); });
  return found == allResearch.end() ? nullptr : *found;
}

void ResearchManager::ActivateResearch(const std::string& id) {
  const auto item = FindBuyable(id);
  if (!item) return;
  const ResearchData& price = item->baseData;
  // Set before the stones are spent: when the stone update runs ShowAvailable, this research no
  // longer counts as buyable and the next in its chain already can.
  item->progress->unlocked = true;
  game->activityManager->UseStone("Research", Format("Research id {0}", id), price.redStoneReq, price.greenStoneReq,
                                  price.blueStoneReq, price.yellowStoneReq);
  TrackingDataGamePlay& counted = GamePlayData(*game);
  counted.user_stoneRSpend += price.redStoneReq;
  counted.user_stoneGSpend += price.greenStoneReq;
  counted.user_stoneBSpend += price.blueStoneReq;
  counted.user_stoneYSpend += price.yellowStoneReq;
  Complete(*item);
}

void ResearchManager::ActivateEventResearch(const std::string& id) {
  const auto item = FindBuyable(id);
  if (!item) return;
  EventWorldData& candies = *game->userData->gameplayData->currentWorldData->eventData;
  candies.candyA -= item->baseData.redStoneReq;
  candies.candyB -= item->baseData.greenStoneReq;
  candies.candyC -= item->baseData.blueStoneReq;
  item->progress->unlocked = true;
  // The candies are changed directly, without onUpdateStone, so the marks are refreshed by hand,
  // after both candies and status are final.
  ShowAvailable();
  Complete(*item);
}

// Expects unlocked to be set already. Save also brings statuses that Reset created into the
// record.
void ResearchManager::Complete(const ResearchItem& item) {
  Save();
  game->buffManager->AddPermanentBuff(item.id, item.baseData.GetBuff());
  game->activityManager->RefreshOffers();
  game->main->gameSupport->trackingHandler->TrackResearchSpend(item.baseData);
}

void ResearchManager::ShowAvailable() {
  const bool isAny = anyResearchAvailable();
  // In the port the mark also needs the Research feature to be unlocked; the event world shows its
  // marks without that condition.
  if (!game->IS_IN_EVENT_WORLD)
    return game->airportStation->researchStation->ShowResearchAvailableNotif(
        isAny && game->featureManager->IsFeatureUnlocked(Feature::Research));
  game->airportStation->researchCandyStation->ShowResearchAvailableNotif(isAny);
  game->uiManager->hud->ShowEventResearchNotif(isAny);
  game->uiManager->popupEventResearch->UpdateCandy();
}
