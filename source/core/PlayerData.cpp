#include "core/PlayerData.h"

#include <algorithm>

#include "core/World.h"

static std::shared_ptr<PlayerWorldData> Find(const PlayerData& data, int index) {
  const auto& slots = data.worldData;
  if (index != int(World::Event)) return index >= 0 && index < int(slots.size()) ? slots[index] : nullptr;
  const auto event = std::ranges::find_if(slots, [](auto& slot) { return slot && slot->IsEventWorld(); });
  return event == slots.end() ? nullptr : *event;
}

PlayerWorldData* PlayerData::GetWorldData(int index) const { return Find(*this, index).get(); }

void PlayerData::SwitchWorldData(int worldId) {
  const auto slot = Find(*this, worldId);
  if (!slot || slot == currentWorldData) return;
  currentWorldData = slot;
  currentWorld = worldId;
}

// On the way out of the event world the current slot is a planet's already: the event's money stays in its own.
double PlayerData::GetCurrentMoney(bool inEventWorld) const {
  if (!inEventWorld) return currentMoney;
  const PlayerWorldData* event = GetWorldData(int(World::Event));
  return event && event->eventData ? event->eventData->currentMoney : 0;
}
