/*
 * Declares the panel that gives a manager his post. Callers open it with a manager; the rows then
 * ask it whether a choice is allowed and who was chosen, and report the station back.
 */
#pragma once
#include <string>
#include <vector>

#include "popups/managers/StaffFacts.h"
#include "ui/frame/Popup.h"

class Button;
class Image;
class ItemLocationManagerStats;
class Text;
struct StaffData;

// Gives the chosen manager one of the stations of his kind that need no taps, in place of who works there.
class PanelAssignManager : public Popup {
public:
  void Init(UIManager& root) override;
  // Keeps the address of staff, so he must outlive his time in the panel. The base's own ShowPopup
  // is private here, so that this class can't be opened without a manager.
  void ShowPopup(StaffData& staff);
  StaffData* GetSelectedStaff() const { return currStaffData; }
  // False during the opening animation, so an early tap on a row does nothing.
  bool IsReady() const { return isShowing && !isAnimatingShow; }  // for a choice
  void AssignStaff(StaffData* assignedStaff, int stationIndex);

private:
  using Popup::ShowPopup;
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;
  void OnAnimatingShowEnd() { isAnimatingShow = false; }
  void OnButtonClose();
  void ShowStaff();
  void RefreshPickerItem();
  void RefreshFigures();

  bool isAnimatingShow = false;
  // Null until the first ShowPopup and kept after closing, since the detail popup is opened from
  // it.
  StaffData* currStaffData = nullptr;
  // Passed to ShowRows together with the number of stations. Inactive rows are skipped when
  // figures are refreshed.
  std::vector<ItemLocationManagerStats*> pickerItems;

  Text* TitleText = nullptr;
  Button* ButtonClose = nullptr;
  Widget* ItemScrollContainer = nullptr;
  ItemLocationManagerStats* PickerItemPrefab = nullptr;

  StaffFacts facts;
  Image *StaffImage = nullptr, *BlockManagerColor = nullptr, *LevelBox = nullptr;
  Text *StaffName = nullptr, *StaffRarity = nullptr;
  Widget* RarityHighlight = nullptr;
  std::string spriteManagerColorNormal, spriteManagerColorRare, spriteManagerColorSpecial;
  Color ColorRarityLighterN, ColorRarityLighterR, ColorRarityLighterSS;
};
