#pragma once
#include "engine/base/Callback.h"
#include "progression/managers/StationName.h"

class Binder;
class Button;
class GameManager;
class SelectedManagerUI;

// The place for a manager on a station's panel: free, or taken by his card.
class ManagerSlot {
public:
  void Init(GameManager& game, StationName station, Callback<> onTap);
  void Refresh(int slot, bool isAuto) const;  // only a station that needs no taps has one
  void Bind(Binder&);

private:
  GameManager* game = nullptr;
  StationName station = StationName::GateKeeper;

  Button *buttonHire = nullptr, *buttonHired = nullptr;
  SelectedManagerUI* selectedManager = nullptr;
};
