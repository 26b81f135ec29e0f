#pragma once

// The worlds in the order of their slots in the save. The numbers are saved.
enum class World { Earth = 0, Mars = 1, Event = 99 };
