#pragma once
#include <string>

#include "engine/Callback.h"

class Engine;

// Speaks to the game's backend. Every answer comes in a later frame.
class FirebaseManager {
public:
  explicit FirebaseManager(Engine& engine) : engine(engine) {}

  void PreInit() {}
  // Whether the player lives where consent is the law: {"GDPRstatus":"True","countryResult":"True"}.
  void CheckGDPR(Callback<bool, const std::string&> callback, const std::string& forceCountry);

  bool onlineConfigRetrieved = true;

private:
  Engine& engine;
};
