#pragma once
#include "engine/base/Callback.h"
#include "ground/facilities/FacilityBuilding.h"

class Button;
class Image;

// The recruitment office.
class HRStation : public FacilityBuilding {
public:
  void Init(GameManager& game);
  void Reset();  // for another world or save
  void OnClick();

  void SetBuildingUpgradeState(bool isUpgrade);  // its grand look
  void ShowBuilding(bool isShow);                // for the tutorial
  void SetToTutorial(bool tutorial);             // the button for free recruits leads into the office

  // A button for a free recruit; gold goes before silver.
  void ShowFreeGoldGacha(bool isShow);
  void ShowFreeSilverGacha(bool isShow);

private:
  void Bind(Binder&) override;
  void OnPointerClick(const Touch&) override { OnClick(); }
  void ShowFreeGacha(const char* picture, Callback<> onClick);  // no picture: no button

  Object *hrBuilding = nullptr, *hrConstruction = nullptr, *basicBuilding = nullptr, *upgradedBuilding = nullptr;
  WorldObjectClick* hrEmptyClick = nullptr;
  Button* ButtonFreeGacha = nullptr;
  Image* iconFreeGacha = nullptr;
};
