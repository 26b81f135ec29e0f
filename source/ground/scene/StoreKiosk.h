#pragma once
#include "engine/tree/Component.h"

class GameManager;
class Widget;

// The store's building in the port, with a sign while the gift of the day waits.
class StoreKiosk : public Component {
public:
  void Init(GameManager& game);
  void ShowFreeIndicator(bool show);

private:
  void Bind(Binder&) override;
  void OnPointerClick(const Touch&) override { OnClick(); }
  void OnClick();

  Widget* freeIndicator = nullptr;
  GameManager* game = nullptr;
};
