/*
 * Declares the row that PanelAssignManager makes for a station and fills through SetStaffData. The
 * widget pointers and colours are named in the BIND list of the source file, while the station,
 * its index and its manager come from the caller.
 */
#pragma once
#include "engine/tree/Component.h"
#include "popups/managers/StaffFacts.h"

class Animator;
class Button;
class Image;
class Text;
class Widget;
enum class StationName;

// A station with its figures, who works there, and the button that gives the post to somebody else.
class ItemLocationManagerStats : public Component {
public:
  void OnCreate() override;
  // Has to run before RefreshFigures or a press on the button, since game is null until then.
  // Staff may be null.
  void SetStaffData(GameManager& game, StationName station, StaffData* staff, int index);
  void RefreshFigures();  // of the station

private:
  void Bind(Binder&) override;
  void ShowStaff();
  void ShowGate();
  void ShowTrain();
  void ShowRocket();
  void OnAssign();
  Routine Replace(StaffData* newcomer);

  GameManager* game = nullptr;
  StationName stationName{};
  // Not owned, and null for an empty post. It changes 0.4 seconds after an assignment, when
  // Replace has waited.
  StaffData* staffData = nullptr;  // who works there
  int stationIndex = 0;

  Image* StationImage = nullptr;
  Text *StationLevel = nullptr, *StationNameText = nullptr, *StationTicketText = nullptr,
       *StationCapacityText = nullptr;
  Text *StationPassengerText = nullptr, *StationProcessText = nullptr;
  Widget *TicketPriceLayout = nullptr, *PassangerLayout = nullptr, *TitleCheckin = nullptr, *TitleProcessTime = nullptr;
  Button* ButtonAssign = nullptr;

  StaffFacts facts;
  Animator* ReplaceStaffAnim = nullptr;
  Widget *EmptyStaffRoot = nullptr, *AssignedStaffRoot = nullptr;
  Image *StaffImage = nullptr, *BlockManagerColor = nullptr, *BlockManagerColorDarker = nullptr,
        *LevelLayoutRoot = nullptr;
  // In each of these groups one colour is picked by the manager's rarity, through
  // StaffView::ByRarity.
  Color ColorRarityLighterN, ColorRarityLighterR, ColorRarityLighterSS;
  Color ColorRarityNormalN, ColorRarityNormalR, ColorRarityNormalSS;
  Color ColorRarityDarkerN, ColorRarityDarkerR, ColorRarityDarkerSS;
};
