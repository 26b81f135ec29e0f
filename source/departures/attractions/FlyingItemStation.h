#pragma once
#include <vector>

#include "engine/tree/Component.h"

class Effect;
class FlyingItem;
class GameManager;
class SceneObject;
class Text;
class Widget;

// The bays of the cash trucks.
class FlyingItemStation : public Component {
public:
  void Init(GameManager& game, int maxCap);
  void AddItem();
  void Claim(int id, double value, float permanentBoosterVal);  // percent added by permanent upgrades
  void PutItem(FlyingItem& item, bool useAnimate);
  void PutAllShownCashTruck();

  Widget* arrowTutorial = nullptr;

private:
  static constexpr int kBays = 4;
  void Bind(Binder&) override;
  FlyingItem& GetFreeItem();

  GameManager* game = nullptr;
  int bays = 0;  // that are in use
  FlyingItem* showedItem[kBays] = {};
  std::vector<FlyingItem*> flyingObjectList;  // those that are away

  SceneObject* spawnPosition[kBays] = {};
  Text *moneyTexts[kBays] = {}, *permanentBoosterTexts[kBays] = {};
  Effect* coinParticles[kBays] = {};
  FlyingItem* flyingItemPrefabs = nullptr;
};
