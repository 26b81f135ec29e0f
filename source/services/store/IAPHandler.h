#pragma once
#include <string>

#include "core/startup/Manager.h"

enum class IAPType;
struct GameConfig;

// Sells the store's products and hands out what was paid for.
class IAPHandler : public Manager {
public:
  void Init() {}
  void InitIAP() {}
  void InitWithOnlineConfig(const GameConfig&) {}
  void Update(float /*dt*/) {}
  bool IsProcessingIAP() const { return false; }
  bool IsPurchased(IAPType) const { return false; }  // for good
  void SetSource(IAPType, const std::string& /*source*/) {}

  bool iapInitialized = false;  // the shop has told its prices
};
