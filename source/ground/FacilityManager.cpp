/*
 * Tells which buildings are owned, which can be bought, and how far each has come. The answers
 * come from two lists and a lookup by type. The methods that build, finish and refresh have empty
 * bodies.
 */
#include "ground/FacilityManager.h"

#include <algorithm>

#include "ground/SpaceportFacilityProgress.h"

void FacilityManager::Init() {}
void FacilityManager::Reset() {}
void FacilityManager::CheckFacilitiesRequirement() {}
void FacilityManager::RefreshFacilities() {}
void FacilityManager::ContinueFacilityBuildProgress() {}
void FacilityManager::StopTimer() {}
void FacilityManager::Save() {}

bool FacilityManager::IsFacilityOwned(FacilityType type) const { return std::ranges::count(ownedFacilities, type); }
bool FacilityManager::IsFacilityAvailable(FacilityType type) const {
  // A building may stand in both lists; owning it takes it off the offer.
  return std::ranges::count(availableFacilities, type) && !IsFacilityOwned(type);
}

FacilitySaveData* FacilityManager::GetFacilityProgressData(FacilityType type) {
  const auto found = facilitiesProgressData.find(type);
  // Points at the stored entry itself, so changes through it reach the record; null when the type
  // has none.
  return found == facilitiesProgressData.end() ? nullptr : &found->second;
}

void FacilityManager::Buildfacility(FacilityType) {}
void FacilityManager::BuildFacilityAutoFinish(FacilityType) {}
void FacilityManager::FinishConstruction(FacilityType) {}
void FacilityManager::SkipWaitingConstruction(FacilityType) {}
void FacilityManager::ActivateFacility(FacilityType) {}
void FacilityManager::SetUnlocked() {}
void FacilityManager::RefreshBuildingState(FacilityType, BuildState) {}
void FacilityManager::ShowHUDNotification(FacilityType, bool, bool) {}
