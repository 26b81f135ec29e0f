#pragma once
#include <string>

namespace Log {
std::string Recent();  // the last lines, for who looks for a fault inside the game
}
