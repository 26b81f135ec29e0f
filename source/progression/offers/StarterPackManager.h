#pragma once
#include "core/startup/Manager.h"

// Decides when the starter packs are offered.
class StarterPackManager : public Manager {
public:
  void Init() {}
  void ActivateMarsPack() {}
  bool ShouldOfferMarsPack() const { return false; }
  bool ShouldOfferStarterPack2() const { return false; }
};
