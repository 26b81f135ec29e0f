/*
 * Turns the saved level of each kind into a permanent bonus in BuffManager and sells the next
 * level for gems. Reset sorts the table rows by kind, brings the save to one record per kind and
 * applies them; from then on the kind is the index into rows, saved levels and kPermanentBoosters
 * alike. A purchase goes from PurchasePermanentBooster, at times through a dialog, to Buy, which
 * pays, raises the level and applies it.
 */
#include "progression/modifiers/PermanentBoosterManager.h"

#include <algorithm>
#include <optional>

#include "core/data/AssetManager.h"
#include "core/data/DBManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/EarningManager.h"
#include "core/economy/FeatureManager.h"
#include "core/economy/GemSkip.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/util/TextUtil.h"
#include "engine/base/Enum.h"
#include "framework/copy/Say.h"
#include "progression/modifiers/BuffManager.h"
#include "progression/modifiers/PermanentBoosterData.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"

namespace {
// What a kind does and what it takes: an empty `needs` means that no feature has to be unlocked
// first.
struct Kind {
  Buff::Effect effect;
  Buff::Target target;
  std::optional<Feature::Type> needs;
  CopyEnum title;
};
}  // namespace

// By PermanentBoosterType.
static constexpr Kind kPermanentBoosters[] = {
    {Buff::Effect::IncreaseCashTruckReward, Buff::Target::All, Feature::CashTruck,
     CopyEnum::PERMANENTUPGRADE_REWARD_CASHTRUCK_TITLE},
    {Buff::Effect::IncreaseOfflineEarningMultiplier,
     Buff::Target::All,
     {},
     CopyEnum::PERMANENTUPGRADE_REWARD_OFFEARNING_TITLE},
    {Buff::Effect::IncreaseVipReward, Buff::Target::All, Feature::VIP, CopyEnum::PERMANENTUPGRADE_REWARD_VIP_TITLE},
    {Buff::Effect::IncreaseExplorationReward, Buff::Target::Exploration, Feature::Exploration,
     CopyEnum::PERMANENTUPGRADE_REWARD_EXPREWARD_TITLE},
    {Buff::Effect::ReduceProcessTime, Buff::Target::Exploration, Feature::Exploration,
     CopyEnum::PERMANENTUPGRADE_REWARD_EXPTIME_TITLE}};

PermanentBoosterManager::PermanentBoosterManager() = default;
PermanentBoosterManager::~PermanentBoosterManager() = default;

void PermanentBoosterManager::Reset() {
  // Emptied first, or a second Reset would add the same rows again.
  dbData = {};
  for (const PermanentBoosterData& row : game->dbManager->GetPermanentBoosterDB())
    dbData.at(size_t(row.boosterType)).push_back(row);
  // Must come before the loop, because Apply reads the level by using the kind as an index into
  // the save.
  NormaliseSave();
  for (const PermanentBoosterSaveData& owned : game->userData->gameplayData->permanentBoosterSaveData)
    Apply(owned.boosterType);
}

// One record for each kind, in their order.
void PermanentBoosterManager::NormaliseSave() {
  auto& saved = game->userData->gameplayData->permanentBoosterSaveData;
  // Starts from level 0 for each kind and copies over what the save knows. A save that holds just
  // VipReward at level 3 becomes five records with levels 0, 0, 3, 0, 0. Records of an unknown
  // kind are dropped, and of two for the same kind the later one counts.
  std::vector<PermanentBoosterSaveData> all(kKinds);
  for (size_t kind = 0; kind < kKinds; ++kind) all[kind].boosterType = PermanentBoosterType(kind);
  for (const PermanentBoosterSaveData& owned : saved)
    if (size_t(owned.boosterType) < kKinds) all[size_t(owned.boosterType)].level = owned.level;
  saved = std::move(all);
}

// The old bonus has to go first, since AddPermanentBuff ignores an id that is at work already and
// the old power would stay. With a power of 0 nothing is added back.
void PermanentBoosterManager::Apply(PermanentBoosterType type) {
  const Kind& kind = kPermanentBoosters[size_t(type)];
  const std::string id(Enum::Name(type));
  game->buffManager->RemovePermanentBuff(id);
  if (const float power = GetPower(type))
    game->buffManager->AddPermanentBuff(id, Buff(kind.effect, Buff::Scope::All, power, kind.target, 0));
  // Needs its own call: this bonus is for Target::All, for which BuffManager refreshes nobody.
  if (type == PermanentBoosterType::OfflineEarningUpgrade) game->earningManager->RefreshOfflineEarningMultiplier();
}

// ---- levels

const std::vector<PermanentBoosterData>& PermanentBoosterManager::GetPermanentBoosterDbDataListPerType(
    PermanentBoosterType type) const {
  return dbData.at(size_t(type));
}

// Searches by the level number in the row, not by position, and gives null when no row has it. The
// pointer leads into dbData, so it must not be kept across a Reset.
const PermanentBoosterData* PermanentBoosterManager::GetPermanentBoosterDbData(PermanentBoosterType type,
                                                                               int upgradeLevel) const {
  const auto& levels = GetPermanentBoosterDbDataListPerType(type);
  const auto found = std::ranges::find(levels, upgradeLevel, &PermanentBoosterData::level);
  return found == levels.end() ? nullptr : &*found;
}

const PermanentBoosterSaveData& PermanentBoosterManager::GetPermanentBoosterSaveData(PermanentBoosterType type) const {
  // Relies on NormaliseSave having put the records in the order of their kinds.
  return game->userData->gameplayData->permanentBoosterSaveData.at(size_t(type));
}

const PermanentBoosterData* PermanentBoosterManager::GetNextLevel(PermanentBoosterType type) const {
  return GetPermanentBoosterDbData(type, GetPermanentBoosterSaveData(type).level + 1);
}

float PermanentBoosterManager::GetPower(PermanentBoosterType type) const {
  // A level that has no row in the table counts as a power of 0.
  const PermanentBoosterData* owned = GetPermanentBoosterDbData(type, GetPermanentBoosterSaveData(type).level);
  return owned ? owned->power : 0;
}

std::string PermanentBoosterManager::GetPermanentBoosterNameString(PermanentBoosterType type) {
  // The check lets COUNT or a value beyond it yield a dash instead of reading past the table.
  return size_t(type) < kKinds ? Say(kPermanentBoosters[size_t(type)].title) : "-";
}

// ---- buying

bool PermanentBoosterManager::IsPermanentBoosterItemLocked(PermanentBoosterType type) const {
  const auto needed = kPermanentBoosters[size_t(type)].needs;
  return needed && !game->featureManager->IsFeatureUnlocked(*needed);
}

bool PermanentBoosterManager::IsAnyUpgradePurchasable() const {
  // One kind is enough, but it must meet all three conditions: a further level, its feature
  // unlocked and enough gems.
  return std::ranges::any_of(game->userData->gameplayData->permanentBoosterSaveData, [this](auto& owned) {
    const PermanentBoosterData* next = GetNextLevel(owned.boosterType);
    return next && !IsPermanentBoosterItemLocked(owned.boosterType) &&
           game->activityManager->IsGemsSufficient(next->price);
  });
}

void PermanentBoosterManager::PurchasePermanentBooster(PermanentBoosterType type, Callback<> onSuccess) {
  // At the last level nothing happens. Too few gems lead to the store, a price that calls for
  // confirmation leads to the dialog, and otherwise the purchase goes through at once.
  const PermanentBoosterData* next = GetNextLevel(type);
  if (!next) return;
  if (!game->activityManager->IsGemsSufficient(next->price)) return GemSkip::ShowStore(*game);
  if (!game->activityManager->UseConfirmation(next->price)) return Buy(type, onSuccess);
  game->uiManager->ShowConfirmDialog({Say(CopyEnum::PERMANENTUPGRADE_PURCHASE, GetPermanentBoosterNameString(type),
                                          TextUtil::GemFormatter(next->price)),
                                      game->assetManager->GetPermanentBoosterIcon(type),
                                      [this, type, onSuccess] { Buy(type, onSuccess); }});
}

void PermanentBoosterManager::Buy(PermanentBoosterType type, Callback<> onSuccess) {
  // Looked up afresh, because the dialog may be answered later, when the level could have changed.
  const PermanentBoosterData* next = GetNextLevel(type);
  if (!next) return;
  const std::string source = Format("Upgrade {0} Level {1}", Enum::Name(type), next->level);
  // Payment comes first; when it fails, level and bonus stay as they were.
  if (!game->activityManager->BuyWithGems(next->price, source)) return;
  // Has to be set before Apply, which takes the power from the saved level.
  game->userData->gameplayData->permanentBoosterSaveData[size_t(type)].level = next->level;
  Apply(type);
  game->uiManager->hud->RefreshPermanentBoosterNotif();
  onSuccess();
  // Comes last, so that the new level and whatever onSuccess changes are already in the data.
  game->cloudSave->AutoSaveCloud();
}

void PermanentBoosterManager::DebugResetAllPermanentUpgrade() {
  // Reset then applies the zero levels, which removes the old bonuses from BuffManager.
  for (PermanentBoosterSaveData& owned : game->userData->gameplayData->permanentBoosterSaveData) owned.level = 0;
  Reset();
}
