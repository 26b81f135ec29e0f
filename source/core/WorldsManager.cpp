/*
 * Brings the list of world slots in the save into a fixed shape and points the player at the slot
 * of the current world. Completion comes first, because the lookup of the current world and the
 * loading of its tables rely on it. Later calls read the current slot without a null check, so
 * Init must come before them.
 */
#include "core/WorldsManager.h"

#include "core/DBManager.h"
#include "core/GameManager.h"
#include "core/TextUtil.h"
#include "core/UserData.h"
#include "core/World.h"
#include "core/WorldSettingData.h"
#include "engine/Binder.h"

BIND(WorldsManager, Component, environmentMesh, sateliteMesh, carContainer, car001, car002, car003, car004, car005,
     car006, bus, peopleWalking, airportShape)

static constexpr struct {
  // The position in this table is the position in the save's list. The event world must stay last,
  // as the code below takes the last entry for it.
  World world;
  const char* name;
} kSlots[] = {{World::Earth, "Earth"}, {World::Mars, "Mars"}, {World::Event, "Event"}};

void WorldsManager::Init() {
  UpdateWorldDataWithNewWorld();
  PlayerData& player = *game->userData->gameplayData;
  // A saved world without a slot falls back to Earth before its tables are loaded.
  if (!player.GetWorldData(player.currentWorld)) player.currentWorld = int(World::Earth);
  game->dbManager->LoadWorldDB(player.currentWorld, false);
  for (auto& slot : player.worldData)
    if (slot->id == player.currentWorld) player.currentWorldData = slot;
}

void WorldsManager::UpdateWorldDataWithNewWorld(std::shared_ptr<PlayerWorldData> eventSlot) {
  auto& slots = game->userData->gameplayData->worldData;
  // A new save starts with its first world owned and built; slots added below keep their defaults.
  if (slots.empty()) {
    slots.push_back(std::make_shared<PlayerWorldData>());
    slots[0]->unlocked = slots[0]->buildFinish = true;
    slots[0]->firstTimeOpen = false;
  }
  while (slots.size() < std::size(kSlots)) slots.push_back(std::make_shared<PlayerWorldData>());

  for (size_t i = 0; i < std::size(kSlots); ++i) {
    const auto& [world, name] = kSlots[i];
    // The given event world only replaces a slot without a name, so an event already named is
    // kept. Id and name are filled in afterwards, so they reach the replacement too.
    if (slots[i]->worldName.empty() && world == World::Event && eventSlot) slots[i] = eventSlot;
    slots[i]->id = int(world);
    if (slots[i]->worldName.empty()) slots[i]->worldName = name;
  }
  PlayerWorldData& event = *slots[std::size(kSlots) - 1];
  if (!event.eventData) event.eventData = std::make_shared<EventWorldData>();
  // Set on every call, because the slot may just have been replaced and the pointer must lead to
  // the one now in the list.
  event.eventData->owner = &event;
}

int WorldsManager::GetCurrentActiveWorld() const { return game->userData->gameplayData->currentWorldData->id; }

std::string WorldsManager::GetWorldName(int world) const {
  if (World(world) == World::Event) return "EVENT";
  return TextUtil::ToUpper(game->dbManager->GetWorldSettingDB().at(world).worldName);
}
