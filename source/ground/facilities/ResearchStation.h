/*
 * Extends the common lot with a tap target for the laboratory and a notice of available research,
 * and makes the base's protected ShowBuilding public for outside callers.
 */
#pragma once
#include "ground/facilities/FacilityBuilding.h"

// The laboratory.
class ResearchStation : public FacilityBuilding {
public:
  void Init(GameManager& game);
  void OnClickResearchStation();
  void ShowResearchAvailableNotif(bool isShow);
  using FacilityBuilding::ShowBuilding;

private:
  void Bind(Binder&) override;

  Object *researchBuilding = nullptr, *researchConstruction = nullptr;
  WorldObjectClick *researchEmptyClick = nullptr, *researchClick = nullptr;
  Object* researchAvailableNotif = nullptr;
};
