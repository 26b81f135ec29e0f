#pragma once
#include "progression/StationName.h"

class Button;
class GameManager;
class SelectedManagerUI;

// The place for a manager on a station's panel: free, or taken by his card.
class ManagerSlot {
public:
  void Init(GameManager& game, StationName station, Button& hire, Button& hired, SelectedManagerUI& card);
  void Refresh(int slot, bool isAuto) const;  // only a station that needs no taps has one

private:
  GameManager* game = nullptr;
  StationName station = StationName::GateKeeper;
  Button *buttonHire = nullptr, *buttonHired = nullptr;
  SelectedManagerUI* selectedManager = nullptr;
};
