#pragma once
#include "engine/tree/Component.h"

class GameManager;
class Widget;

// The kitchen where the event's research is cooked.
class ResearchCandyStation : public Component {
public:
  void Init(GameManager& game);
  void ShowResearchAvailableNotif(bool isShow);

private:
  void Bind(Binder&) override;
  void OnPointerClick(const Touch&) override;

  GameManager* game = nullptr;
  Widget* notifIcon = nullptr;
};
