#pragma once
#include <map>
#include <memory>
#include <vector>

#include "core/startup/Manager.h"
#include "ground/facilities/FacilityData.h"
#include "ground/facilities/FacilitySaveData.h"

struct SpaceportFacilityProgress;

// The three buildings that the port can add: recruitment, expeditions, research. Gates on Earth open them for sale;
// callers pay before they buy one.
class FacilityManager : public Manager {
public:
  void Init();
  void Reset();                       // for another save, after StopTimer
  void CheckFacilitiesRequirement();  // after anything that changes the gates
  void RefreshFacilities();           // shows what stands
  void ContinueFacilityBuildProgress();
  void StopTimer();
  void Save();

  bool IsFacilityAvailable(FacilityType type) const;  // for sale
  bool IsFacilityOwned(FacilityType type) const;
  const FacilityData& GetFacilityData(FacilityType type) const { return facilitiesDB.at(type); }
  const Cost& GetFacilityBuildCost(FacilityType type) const { return GetFacilityData(type).buildCost; }
  FacilitySaveData* GetFacilityProgressData(FacilityType type);  // while it is built, and until its box is opened

  void Buildfacility(FacilityType type);
  void BuildFacilityAutoFinish(FacilityType type);  // its time was paid, too
  void FinishConstruction(FacilityType type);
  void SkipWaitingConstruction(FacilityType type);
  void ActivateFacility(FacilityType type);  // the tap on its box
  void SetUnlocked();                        // owns all whose features are open

  void RefreshBuildingState(FacilityType type, BuildState state);
  void ShowHUDNotification(FacilityType type, bool isShow, bool isReady);

  std::map<FacilityType, FacilityData> facilitiesDB;
  std::vector<FacilityType> availableFacilities, ownedFacilities;
  std::map<FacilityType, FacilitySaveData> facilitiesProgressData;
  bool isInit = false;

private:
  void Refresh(FacilityType type);
  void TakeOver(FacilityType type);  // the player owns it
  void Open(FacilityType type);      // and sees it

  std::shared_ptr<SpaceportFacilityProgress> progress;
};
