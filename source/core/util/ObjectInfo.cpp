/*
 * Loops a tween that takes the object from where it stands to toPos, then to startPos.
 */
#include "core/util/ObjectInfo.h"

#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(ObjectInfo, Component, duration, startPos, toPos)

void ObjectInfo::OnStart() {
  const auto place = [](const float(&at)[3]) { return vec3(at[0], at[1], at[2]); };
  GetEngine().tweens.Start(*object).MoveTo(place(toPos), duration).MoveTo(place(startPos), duration).Loop(-1);
}
