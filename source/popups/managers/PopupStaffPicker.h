#pragma once
#include <string>
#include <vector>

#include "popups/managers/RecruitButtons.h"
#include "popups/managers/StaffCard.h"
#include "progression/managers/StationName.h"
#include "ui/frame/Popup.h"

class Bar;
class Button;
class Image;
class OtherStationItem;
class StaffSelectorItem;
class Text;
struct StaffData;

// Who runs a gate, the train or a rocket: the manager at work, those without a post, and recruitment.
class PopupStaffPicker : public Popup {
public:
  void Init(UIManager& root) override;
  void LateInit() override;
  void Reset() override;
  void DoUpdate(float deltaTime) override;

  void ShowTicketingStaffPicker(int counterId) { ShowPicker(StationName::GateKeeper, counterId); }
  void ShowTrainStaffPicker() { ShowPicker(StationName::TrainOperator, 0); }
  void ShowAirTrafficStaffPicker(int rocketId) { ShowPicker(StationName::AirTrafficOperator, rocketId); }
  void Assign(StaffData& staff);  // in place of who works there
  void RefreshItemLayout();       // managers have come or grown
  void RefreshButtonGachaLayout() { recruit.Refresh(*game); }

  std::vector<StaffSelectorItem*> ItemList;  // managers without a post

private:
  void Bind(Binder&) override;
  void ShowPicker(StationName station, int id);
  void ShowTitle();
  void ShowStation();
  void ListFreeManagers();
  void ListOtherStations();
  void SetSelectedManagerLayout(StaffData* staff);
  void RefreshSkill();

  void RemoveManager();
  void ActivateManagerEffect();
  void ButtonReduceCooldownPressed();
  void OnOtherStationSelected(int id);
  Routine ShowOtherStation();

  StationName CurrentStationName = StationName::GateKeeper;
  int SelectedID = 0;                  // of the gate or rocket; 0 for the train
  StaffData* SelectedStaff = nullptr;  // who works there
  RoutineHandle switching;             // to another station
  std::vector<OtherStationItem*> OtherObjectItemList;

  Image* PopupTitleImage = nullptr;
  Text *PopupTitleText = nullptr, *AssignInfo = nullptr;
  Image* StationImage = nullptr;
  Button* ButtonClose = nullptr;
  std::string iconTicketSprite, iconTrainSprite, iconRocketSprite;

  // The manager at work.
  Widget *ManagerSelected = nullptr, *ManagerNotSelected = nullptr;
  StaffCard card;
  Button* ButtonRemoveManager = nullptr;

  // His skill.
  Text *TimerText = nullptr, *TextSkillActive = nullptr;
  Bar *SkillActiveSlider = nullptr, *SkillCooldownSlider = nullptr;
  Widget *ImageTimerActiveGlow = nullptr, *TextSkillCooldown = nullptr;
  Button *ButtonActivateManagerEffect = nullptr, *ButtonReduceCooldown = nullptr;
  Text* ButtonReduceCooldownText = nullptr;

  // Other stations, other managers.
  Widget* ScrollRectContainer = nullptr;
  StaffSelectorItem* ItemPrefab = nullptr;
  Widget* OtherStationContainer = nullptr;
  OtherStationItem* OtherStationItemPrefab = nullptr;
  Widget* NoManagerCopy = nullptr;

  RecruitButtons recruit;
  Widget *NoManagerLeftText = nullptr, *ArrowLayout = nullptr, *PurpleBgLayout = nullptr, *GachaButtons = nullptr;
};
