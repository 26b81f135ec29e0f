#pragma once
#include <map>

#include "core/data/BoosterConfigWrapper.h"
#include "core/data/DailyRewardConfig.h"
#include "core/data/EarningMultiplierConfig.h"
#include "core/data/ElementPackConfig.h"
#include "core/data/EventWorldConfig.h"
#include "core/data/ExplorationConfig.h"
#include "core/data/FlyingItemConfig.h"
#include "core/data/GeneralConfig.h"
#include "core/data/GoldenPassConfig.h"
#include "core/data/OfflineEarningConfig.h"
#include "core/data/SpeedUpConfig_deprecated.h"
#include "core/data/StoreConfig.h"
#include "core/data/TimedUpgradeConfig.h"
#include "core/data/VIPConfig.h"
#include "core/data/VendingMachineConfig.h"
#include "progression/managers/ManagerConfig.h"
#include "services/ads/AdsConfig.h"
#include "services/ads/StackingAdConfig.h"
#include "services/store/IAPConfig.h"

// The parts of the configuration that can be looked at one by one.
enum class ConfigType {
  Ads,
  IAP,
  OfflineEarning,
  SpeedUp,
  FlyingItem,
  General,
  Booster,
  Manager,
  Exploration,
  ElementPack,
  VIP,
  TimedUpgrade,
  Store,
  EventWorld,
  EarningMultiplier,
  GoldenPass,
  VendingMachine
};

// Everything that balances the game and can be changed remotely. The names of the fields are the keys of the remote
// configuration.
struct GameConfig {
  std::vector<IAPConfig> iapConfigs = IAPConfig::GetDefault();
  AdsConfig adsConfig = AdsConfig::GetDefault();
  std::vector<BoosterConfigWrapper> boosterWorldConfigs = BoosterConfigWrapper::GetDefault();
  OfflineEarningConfig offlineEarningConfig = OfflineEarningConfig::GetDefault();
  std::vector<FlyingItemConfig> flyingItemConfigs = FlyingItemConfig::GetDefault();
  std::vector<SpeedUpConfig_deprecated> speedUpConfigs_deprecated = SpeedUpConfig_deprecated::GetDefault();
  GeneralConfig generalConfig = GeneralConfig::GetDefault();
  ManagerConfig managerConfig = ManagerConfig::GetDefault();
  std::vector<ExplorationConfig> explorationConfigs = ExplorationConfig::GetDefault();  // by ExplorationLength
  std::vector<ElementPackConfig> elementPackConfigs = ElementPackConfig::GetDefault();
  std::vector<VIPConfig> vipConfigs = VIPConfig::GetDefault();
  TimedUpgradeConfig timedUpgradeConfig = TimedUpgradeConfig::GetDefault();
  std::vector<DailyRewardConfig> dailyRewardConfigs = DailyRewardConfig::GetDefault();
  std::vector<StackingAdConfig> stackingAdConfigs = StackingAdConfig::GetDefault();
  StoreConfig storeConfig = StoreConfig::GetDefault();
  EventWorldConfig eventWorldConfig = EventWorldConfig::GetDefault();
  GoldenPassConfig goldenPassConfig = GoldenPassConfig::GetDefault();
  std::vector<EarningMultiplierConfig> earningMultiplierConfigs = EarningMultiplierConfig::GetDefault();
  VendingMachineConfig vendingMachineConfig = VendingMachineConfig::GetDefault();

  RECORD(GameConfig, iapConfigs, adsConfig, boosterWorldConfigs, offlineEarningConfig, flyingItemConfigs,
         speedUpConfigs_deprecated, generalConfig, managerConfig, explorationConfigs, elementPackConfigs, vipConfigs,
         timedUpgradeConfig, dailyRewardConfigs, stackingAdConfigs, storeConfig, eventWorldConfig, goldenPassConfig,
         earningMultiplierConfigs, vendingMachineConfig)

  // What the remote configuration is told of ours: the records as JSON, the lists empty.
  std::map<std::string, std::string> Defaults() const;
  // Takes each record and list that has a remote value, whole. What cannot be used is left out, with a warning.
  void Take(const std::map<std::string, std::string>& remoteValues);
  std::string LogConfig(ConfigType t, int id) const;  // as JSON; of a list that entry, or "[NONE]"
};

// The entry of a list with one for each world. The event world takes the last one.
template <class T>
const T& ForWorld(const std::vector<T>& configs, int world) {
  return configs[std::min(configs.size() - 1, size_t(world))];
}
