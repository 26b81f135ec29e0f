#include "core/save/PlayerData.h"

#include <algorithm>

#include "core/worlds/World.h"

PlayerWorldData* PlayerData::GetWorldData(int index) const {
  if (index == int(World::Event)) {
    const auto event = std::ranges::find_if(worldData, [](const auto& world) { return world->IsEventWorld(); });
    return event == worldData.end() ? nullptr : event->get();
  }
  return index >= 0 && index < int(worldData.size()) ? worldData[size_t(index)].get() : nullptr;
}

void PlayerData::SwitchWorldData(int worldId) {
  const auto slot = std::ranges::find(worldData, GetWorldData(worldId), &std::shared_ptr<PlayerWorldData>::get);
  if (slot == worldData.end() || *slot == currentWorldData) return;
  currentWorldData = *slot;
  currentWorld = worldId;
}

double PlayerData::GetCurrentMoney(bool inEventWorld) const {
  if (!inEventWorld) return currentMoney;
  const PlayerWorldData* event = GetWorldData(int(World::Event));
  return event ? event->eventData->currentMoney : 0;
}
