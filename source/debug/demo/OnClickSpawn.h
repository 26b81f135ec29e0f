#pragma once
#include "engine/tree/Component.h"

class CapsuleDemo;
class LineWayPoints;

// A thing that feeds two lines in turn with each tap; nobody leaves them.
class OnClickSpawn : public Component {
private:
  void Bind(Binder&) override;
  void OnCreate() override;
  void OnPointerClick(const Touch&) override;

  CapsuleDemo *capsulePrefab123 = nullptr, *capsulePrefabABC = nullptr;
  LineWayPoints *lineWayPoints123 = nullptr, *lineWayPointsABC = nullptr;
  static inline int mod = 0;  // taps on all of them
};
