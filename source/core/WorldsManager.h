#pragma once
#include <memory>
#include <string>

#include "core/Manager.h"
#include "engine/Component.h"

struct PlayerWorldData;

// The worlds that the player owns, and the dress of the current one.
class WorldsManager : public Component, public Manager {
public:
  void Init();  // leads the player back into the world of the save
  void LateInit() {}
  // Completes the slots of an old save, and keeps the given event world in place of a nameless one.
  void UpdateWorldDataWithNewWorld(std::shared_ptr<PlayerWorldData> eventSlot = {});

  int GetCurrentActiveWorld() const;
  bool IsProgressCompleteOnAnotherWorld() const { return false; }
  std::string GetWorldName(int world) const;  // in capitals

private:
  void Bind(Binder&) override;

  Object* environmentMesh = nullptr;
  Object* sateliteMesh = nullptr;
  Object* carContainer = nullptr;
  std::vector<Object*> car001;
  std::vector<Object*> car002;
  std::vector<Object*> car003;
  std::vector<Object*> car004;
  std::vector<Object*> car005;
  std::vector<Object*> car006;
  std::vector<Object*> bus;
  Object* peopleWalking[9] = {};
  Object* airportShape = nullptr;
};
