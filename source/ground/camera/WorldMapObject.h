#pragma once
#include "engine/tree/Component.h"

class GameManager;
class WorldObjectClick;

// The building that leads to the other worlds.
class WorldMapObject : public Component {
public:
  void Init(GameManager& game);
  void OnClickWorldMap();

private:
  void Bind(Binder&) override;

  GameManager* game = nullptr;
  WorldObjectClick* worldMapClick = nullptr;
};
