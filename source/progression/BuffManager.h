#pragma once
#include "core/Manager.h"

// Knows every bonus that is at work, and what they come to together.
class BuffManager : public Manager {
public:
  void Init() {}
};
