#pragma once
#include "engine/Record.h"

// All that balances the game and can be changed from afar.
struct GameConfig {
  RECORD(GameConfig)
};
