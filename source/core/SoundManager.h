#pragma once
#include "core/Manager.h"

// Music of the worlds and the sounds of the port, by name.
class SoundManager : public Manager {
public:
  void Init() {}
};
