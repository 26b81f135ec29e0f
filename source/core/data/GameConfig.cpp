/*
 * Turns the balance of the game into text and takes remote values back in. Defaults, LogConfig and
 * Take each walk the fields through Fields, with a visitor that gets the key and the member. A
 * remote value replaces its field once it has been parsed and has passed Works; until then the
 * field keeps what it had. Works and IsComplete are overload sets, so the type of a field decides
 * which check it gets.
 */
#include "core/data/GameConfig.h"

#include <algorithm>
#include <set>

#include "core/data/Wrapper.h"
#include "engine/base/Log.h"

namespace {
// Take skips these keys even when a value arrives for them.
const std::set<std::string> kNeverRemote = {"speedUpConfigs_deprecated", "stackingAdConfigs"};

struct DefaultsWriter {
  std::map<std::string, std::string>& defaults;

  // RemoteReader ignores empty values, so a list default that comes back unchanged does not
  // replace our own list.
  template <class T>
  void Member(const char* key, std::vector<T>&) {
    defaults[key] = "";
  }
  void Member(const char* key, auto& record) { defaults[key] = ToJson(record); }
};

// By ConfigType.
constexpr std::string_view kSections[] = {"adsConfig",
                                          "iapConfigs",
                                          "offlineEarningConfig",
                                          "speedUpConfigs_deprecated",
                                          "flyingItemConfigs",
                                          "generalConfig",
                                          "boosterWorldConfigs",
                                          "managerConfig",
                                          "explorationConfigs",
                                          "elementPackConfigs",
                                          "vipConfigs",
                                          "timedUpgradeConfig",
                                          "storeConfig",
                                          "eventWorldConfig",
                                          "earningMultiplierConfigs",
                                          "goldenPassConfig",
                                          "vendingMachineConfig"};
// This compares the counts but not the order, so a new section goes to the same place in the enum
// and in the names.
static_assert(std::size(kSections) == size_t(ConfigType::VendingMachine) + 1);

struct SectionWriter {
  const std::string_view section;
  const size_t id;
  std::string json;

  template <class T>
  void Member(const char* key, std::vector<T>& list) {
    // A negative id has become a huge size_t by now and ends at "[NONE]" too.
    if (key == section) json = id < list.size() ? ToJson(list[id]) : "[NONE]";
  }
  void Member(const char* key, auto& record) {
    if (key == section) json = ToJson(record);
  }
};

// ---- whether the game can be played with a record

bool Works(const auto&) { return true; }

bool Works(const OfflineEarningConfig& c) { return c.durationCap > 0 && c.multiplierWatchVideo >= 1; }
bool Works(const FlyingItemConfig& c) { return c.trigger > 0; }
bool Works(const GoldenPassConfig& c) { return c.capacityIncrease > 0 && c.cooldownTime > 0; }
bool Works(const TimedUpgradeConfig& c) { return c.multiplyFormulaValue > 0 && c.powerFormulaValue > 0; }
bool Works(const EventWorldConfig& c) {
  return c.initialMoney > 0 && !c.boosterCandyGeneratorCapacity.type.empty() &&
         !c.boosterCandyGeneratorSpeed.type.empty();
}
// Equal bounds pass, as in our own Tutorial entry with 3 to 3 stones and 0 to 0 gems.
bool Works(const ExplorationConfig& c) {
  return c.duration > 0 && c.rewardMin >= 0 && c.rewardMin <= c.rewardMax && c.crystalMin <= c.crystalMax;
}

// The player sees a mark for each video that fits in.
bool Works(const EarningMultiplierConfig& c) {
  constexpr int kMostVideos = 24;
  // The first test also guards the division below. Our own values give 14400000 / 3600000 = 4
  // marks, well under the limit.
  return c.durationPerVideo > 0 && c.maxDuration >= c.durationPerVideo &&
         c.maxDuration / c.durationPerVideo <= kMostVideos && c.adsMultiplierValue > 0 && c.gemsMultiplierValue > 0;
}

// The guide waits for the first guest, who may come before the port earns by itself or has any use for ores.
bool Works(const VIPConfig& c) {
  constexpr int kMostGifts = 100;
  // A slot count of 0 may have an empty cycle, but a positive one needs at least one value to
  // give.
  for (auto [slots, values] : {std::pair(c.rewardCashSlot, c.cashValueCycle.size()),
                               {c.rewardGemsSlot, c.gemsValueCycle.size()},
                               {c.rewardElementsSlot, c.elementsValueCycle.size()}})
    if (slots < 0 || slots > kMostGifts || (slots > 0 && values == 0)) return false;
  return c.rewardGemsSlot > 0 && c.afterDismissTrigger > 0;
}

bool Works(const VendingMachineConfig& c) {
  constexpr int kMostPrizes = 1000;
  // The test for an empty list is needed because all_of is true when there is nothing to look at.
  return !c.itemDatas.empty() && std::ranges::all_of(c.itemDatas, [](auto& prize) {
    return prize.quantity > 0 && prize.quantity <= kMostPrizes;
  });
}

// Gifts, packs and missions count on every kind, whatever the world.
bool Works(const BoosterConfigWrapper& world) {
  // The first world of our own defaults says which kinds are needed, and it is built once. Further
  // kinds and repeated ones pass; a missing one fails.
  static const auto offered = BoosterConfigWrapper::GetDefault()[0].boosterList;
  return std::ranges::all_of(offered, [&world](const BoosterConfig& ours) {
    return std::ranges::count(world.boosterList, ours.type, &BoosterConfig::type) > 0;
  });
}

bool Works(const ManagerConfig& c) {
  // Weights need no fixed sum: 0, 30, 70 passes, while 0, 0, 0 fails because nothing could be
  // drawn, and so does a negative weight.
  const auto draws = [](const int(&weights)[3]) {
    return std::ranges::min(weights) >= 0 && std::ranges::max(weights) > 0;
  };
  return !c.goldRecruitmentChance.empty() && !c.silverRecruitmentChance.empty() && !c.freeRecruitmentChance.empty() &&
         draws(c.lowGachaRate) && draws(c.normalGachaRate) && draws(c.highGachaRate) && draws(c.guaranteedGachaRate);
}

// Lists that hold one of each kind.
template <class T>
bool HasAllKinds(const std::vector<T>& list, std::string T::*kind) {
  // A multiset keeps repeats: a list with Short twice and no Long has the right length, yet fails.
  const auto kinds = [kind](const std::vector<T>& of) {
    std::multiset<std::string> names;
    for (const T& item : of) names.insert(item.*kind);
    return names;
  };
  return kinds(list) == kinds(T::GetDefault());
}

// By its id the store says what was paid for.
bool IsComplete(const std::vector<IAPConfig>& products) {
  // An id that is used twice makes the set smaller than the list, so the sizes differ.
  std::set<std::string> ids;
  for (const IAPConfig& product : products) ids.insert(product.defaultId);
  return HasAllKinds(products, &IAPConfig::iapType) && ids.size() == products.size();
}
bool IsComplete(const std::vector<ExplorationConfig>& kinds) { return HasAllKinds(kinds, &ExplorationConfig::type); }
bool IsComplete(const std::vector<ElementPackConfig>& packs) { return packs.size() >= 2; }
bool IsComplete(const auto& list) { return !list.empty(); }

// A Works or IsComplete for a new record must stand above this template. Declared below, it is not
// found from here, and the general one that accepts everything is taken without an error.
template <class T>
bool Works(const std::vector<T>& list) {
  return IsComplete(list) && std::ranges::all_of(list, [](const T& item) { return Works(item); });
}

// The entries of a list get no gaps filled from our defaults, so one entry that fails Works costs
// the whole list.
template <class T>
void Read(const std::string& json, std::optional<std::vector<T>>& list) {
  list = Wrapper<T>::FromList(json);
}

// What a record leaves out is 0 or empty. Where the game cannot be played with that, our own values fill the gaps.
template <class T>
void Read(const std::string& json, std::optional<T>& record) {
  // The same text is read a second time over our defaults, so what it names still wins. With
  // {"durationCap": 3600} the multiplier is 0 at first and fails; the second reading gives trigger
  // 30, durationCap 3600 and multiplier 2.
  record = FromJson<T>(json);
  if (!record || Works(*record)) return;
  record = T::GetDefault();
  ReadJson(json, [&record](Archive& archive) { archive.Value(*record); });
}

struct RemoteReader {
  const std::map<std::string, std::string>& values;

  template <class T>
  void Member(const char* key, T& field) {
    const auto value = values.find(key);
    if (value == values.end() || value->second.empty() || kNeverRemote.contains(key)) return;
    std::optional<T> read;
    Read(value->second, read);
    // Checked once more, since a bad value that the text does name survives the filling of gaps.
    if (read && Works(*read))
      field = std::move(*read);
    else
      Log::Warning(std::string("remote configuration: ") + key + " is left out, it cannot be used");
  }
};
}  // namespace

std::map<std::string, std::string> GameConfig::Defaults() const {
  std::map<std::string, std::string> defaults;
  DefaultsWriter writer{defaults};
  // The visitors take members that can be changed, so a const method walks a copy.
  GameConfig(*this).Fields(writer);
  return defaults;
}

std::string GameConfig::LogConfig(ConfigType t, int id) const {
  // A negative type also becomes a large number here and gives an empty text.
  if (size_t(t) >= std::size(kSections)) return {};
  SectionWriter writer{kSections[size_t(t)], size_t(id), {}};
  GameConfig(*this).Fields(writer);
  return writer.json;
}

void GameConfig::Take(const std::map<std::string, std::string>& remoteValues) {
  RemoteReader reader{remoteValues};
  // Each key is judged by itself: one that is refused does not hold back the others.
  Fields(reader);
}
