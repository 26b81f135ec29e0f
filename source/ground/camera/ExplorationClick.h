#pragma once
#include "ground/camera/WorldObjectClick.h"

class GameManager;

// Leads to the expeditions from anything in the port, besides their tower.
class ExplorationClick : public WorldObjectClick {
public:
  void Init(GameManager& game);

private:
  void Bind(Binder&) override;
};
