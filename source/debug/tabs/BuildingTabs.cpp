/*
 * Fills two tabs, one that takes a chosen building through its stages and one that plays the
 * effects for gains. The dropdown writes `_facility`, and the building buttons read it when
 * pressed, so one choice serves them all. Building includes the offer, while skipping and
 * activating go straight to the facility manager.
 */
#include "core/startup/GameManager.h"
#include "core/time/TimeManager.h"
#include "debug/DebugHandler.h"
#include "debug/overlay/DebugTab.h"
#include "engine/base/Enum.h"
#include "engine/tree/Engine.h"
#include "ground/facilities/FacilityManager.h"
#include "ground/scene/AirportStation.h"
#include "progression/research/ExplorationElement.h"
#include "ui/frame/UIManager.h"

// The last entry of the list is no building.
void DebugHandler::InitFacility() {
  // Makes a button's action out of a method. The entry's index is cast to the type, so the members
  // must be numbered from 0 in the order listed. An index equal to Count does nothing.
  const auto onBuilding = [this](void (DebugHandler::*act)(FacilityType)) {
    return [=, this] {
      if (_facility < int(FacilityType::Count)) (this->*act)(FacilityType(_facility));
    };
  };
  Tab("FACILITY")
      .Dropdown<FacilityType>("Facility Type", _facility)
      .Button("Available", onBuilding(&DebugHandler::OfferFacility))
      .Button("Build", onBuilding(&DebugHandler::BuildFacility))
      .Button("Skip Build Time", onBuilding(&DebugHandler::SkipFacility))
      .Button("Activate", onBuilding(&DebugHandler::ActivateFacility));
}

void DebugHandler::OfferFacility(FacilityType type) {
  FacilityManager& buildings = *game->facilityManager;
  // A type that is on offer, owned or under construction is left alone; otherwise it would enter
  // the list a second time.
  if (buildings.IsFacilityAvailable(type) || buildings.IsFacilityOwned(type) || buildings.GetFacilityProgressData(type))
    return;
  // The list grows before the save, so that the offer is part of what is saved.
  buildings.availableFacilities.push_back(type);
  buildings.Save();
  buildings.ShowHUDNotification(type, true, false);
  game->airportStation->ShowFacilityBuyButton(type, true);
}

void DebugHandler::BuildFacility(FacilityType type) {
  // Construction that is under way is not begun again. The offer comes first because the type may
  // not be on the list yet; if it is, OfferFacility changes nothing.
  if (game->facilityManager->GetFacilityProgressData(type)) return;
  OfferFacility(type);
  game->facilityManager->Buildfacility(type);
}

void DebugHandler::SkipFacility(FacilityType type) { game->facilityManager->SkipWaitingConstruction(type); }
void DebugHandler::ActivateFacility(FacilityType type) { game->facilityManager->ActivateFacility(type); }

void DebugHandler::InitParticle() {
  Tab("PARTICLE")
      .Button("Get Coin", [this] { game->uiManager->ShowGetCoinParticle(vec2(0)); })
      .Button("Get Crystal", [this] { game->uiManager->ShowGetCrystalParticle(vec2(0)); })
      .Button("Get Element", [this] {
        constexpr auto& kElements = Enum::kMembers<ExplorationElement>;
        // Draws a position in the table of members, not a value, so the values themselves may have
        // gaps.
        const int any = game->GetEngine().random.Below(int(kElements.size()));
        game->uiManager->ShowGetElementParticle(vec2(0), kElements[size_t(any)].value);
      });
}
