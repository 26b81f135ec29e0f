#pragma once
#include <string>

namespace Log {
std::string Recent();  // the last lines, for finding faults inside the game
}
