/*
 * Copies a capsule on each tap and sets it walking, on the two lines by turns.
 */
#include "debug/demo/OnClickSpawn.h"

#include "debug/demo/WalkerDemo.h"
#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"
#include "ground/lines/LineWayPoints.h"

BIND(OnClickSpawn, Component, capsulePrefab123, capsulePrefabABC, lineWayPoints123, lineWayPointsABC)

void OnClickSpawn::OnCreate() {
  // False keeps a capsule in its line when it reaches the end.
  for (LineWayPoints* line : {lineWayPoints123, lineWayPointsABC}) line->onCustomerExit = [](auto&) { return false; };
}

void OnClickSpawn::OnPointerClick(const Touch&) {
  // The count before the tap decides: 0 goes to ABC, 1 to 123, 2 to ABC again.
  const bool isABC = mod++ % 2 == 0;
  auto& capsule = static_cast<SceneObject&>((isABC ? capsulePrefabABC : capsulePrefab123)->object->Copy());
  capsule.name = "capsule" + std::to_string(capsule.id) + (isABC ? "ABC" : "123");
  capsule.SetWorldPosition(static_cast<SceneObject&>(*object).WorldPosition() + vec3(0, 0.6f, 0));
  capsule.Get<CapsuleDemo>()->WalkOn(isABC ? *lineWayPointsABC : *lineWayPoints123);
}
