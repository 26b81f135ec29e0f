/*
 * Brings loaded progress back within its bounds and finds a world's data by its number. Mend
 * limits times, cuts surplus worlds and repairs numbers, while switching worlds and reading the
 * event's money both go through GetWorldData.
 */
#include "core/save/PlayerData.h"

#include <algorithm>

#include "core/time/TimeUtil.h"
#include "core/worlds/World.h"
#include "engine/base/Enum.h"

// Sums of such times stay far from the ends of their type.
static void MendTime(int64_t& time) {
  constexpr int64_t kCentury = 36'525 * TimeUtil::dayMS;
  time = std::clamp(time, -kCentury, kCentury);
}

// Slots without a name are new, or were left out by the cloud.
void PlayerData::Mend() {
  constexpr auto& kWorlds = Enum::kMembers<World>;
  MendTime(lastPlayedTime);
  MendTime(bufferTime);
  if (!Enum::IsMember(World(currentWorld))) currentWorld = int(World::Earth);
  // Cuts slots beyond the known worlds but adds none, so the resize makes no null entries for the
  // loop to meet.
  worldData.resize(std::min(worldData.size(), kWorlds.size()));
  for (size_t i = 0; i < worldData.size(); ++i) {
    PlayerWorldData& world = *worldData[i];
    MendTime(world.lastClaimedTime);
    if (!world.worldName.empty()) world.worldName = kWorlds[i].name;
    world.airportLevelData->level = std::max(world.airportLevelData->level, 1);
    CounterStationProgress& hall = *world.counterStationProgress;
    if (hall.isBigCounterStation) hall.bigStationBuildState = BuildState::None;
  }
}

PlayerWorldData* PlayerData::GetWorldData(int index) const {
  if (index == int(World::Event)) {
    const auto event = std::ranges::find_if(worldData, [](const auto& world) { return world->IsEventWorld(); });
    return event == worldData.end() ? nullptr : event->get();
  }
  return index >= 0 && index < int(worldData.size()) ? worldData[size_t(index)].get() : nullptr;
}

void PlayerData::SwitchWorldData(int worldId) {
  const auto slot = std::ranges::find(worldData, GetWorldData(worldId), &std::shared_ptr<PlayerWorldData>::get);
  // Compares slots, not numbers: currentWorldData is not saved, so after loading currentWorld may
  // already equal worldId while the pointer is still null, and the switch must go through.
  if (slot == worldData.end() || *slot == currentWorldData) return;
  currentWorldData = *slot;
  currentWorld = worldId;
}

double PlayerData::GetCurrentMoney(bool inEventWorld) const {
  if (!inEventWorld) return currentMoney;
  const PlayerWorldData* event = GetWorldData(int(World::Event));
  return event ? event->eventData->currentMoney : 0;
}
