/*
 * Shared drawing and lookup for the screens that show managers, kept as free functions without
 * state. The drawing half writes into widgets the caller owns. The lookup half finds station
 * pictures in any world's save data, but automatic stations through the managers of the current
 * world.
 */
#include "popups/managers/StaffView.h"

#include "core/data/AssetManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStationManager.h"
#include "engine/base/Format.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "ground/hall/CounterManager.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/TrackingHandler.h"

void StaffView::ShowOwned(Image& portrait, const StaffData& staff) {
  constexpr Color kShadow{0, 0, 0};
  // Three looks result: unlocked is plain, a locked Super is black without the grey effect, any
  // other locked manager is grey. Both properties are set on each call, so a reused portrait loses
  // its former look.
  const bool isShadow = !staff.Unlocked() && staff.DBData.rarity == ManagerRarity::Super;
  portrait.SetColor(isShadow ? kShadow : Color());
  portrait.SetGray(!staff.Unlocked() && !isShadow);
}

void StaffView::ShowExp(const StaffLevelData& level, Text& text, Bar& bar) {
  text.SetText(level.ExpText());
  bar.SetValue(level.ExpShare());
}

void StaffView::ShowLevel(const StaffData& staff, Text& level, Text& exp, Bar& bar) {
  level.SetText(Format("LVL {0}", staff.SaveData->level));
  ShowExp(staff.GetLevelData(), exp, bar);
}

void StaffView::ShowSkill(const GameManager& game, ManagerEffect effect, const std::string& words, Widget* root,
                          Image& icon, Text& text) {
  const bool has = effect != ManagerEffect::None;
  if (root) root->SetActive(has);
  if (!has) return;
  icon.SetPicture(game.assetManager->GetBuffIconSprite(effect));
  text.SetText(words);
}

void StaffView::ShowSkillTime(const StaffData& staff, Text& time, Bar& active, Bar& cooldown) {
  const StaffState state = staff.SaveData->state;
  const bool isActive = state == StaffState::SkillActive, isResting = state == StaffState::SkillCooldown;
  // Without a running or resting skill, left equals whole, so the share is 1 and the active bar is
  // full. A running skill empties its bar and a rest fills the other: with 150 of 600 seconds of
  // cooldown left, share is 0.25 and the cooldown bar stands at 0.75.
  const int64_t whole = (isResting ? staff.DBData.effectCooldown : staff.DBData.effectDuration) * TimeUtil::secondMS;
  const int64_t left = isActive || isResting ? staff.SaveData->effectActiveTime->remaining : whole;
  const float share = float(left) / float(whole);
  time.SetText(TimeUtil::TimeToString(left, TimeUtil::kLettersTight));
  active.SetActive(!isResting);
  cooldown.SetActive(isResting);
  (isResting ? cooldown : active).SetValue(isResting ? 1 - share : share);
}

std::string StaffView::CooldownCut(const StaffData& staff, int units) {
  return "-" + TimeUtil::TimeToString(staff.GetCooldownReduction(), {.count = units});
}

void StaffView::ReduceCooldown(GameManager& game, const StaffData& staff) {
  // Leaving here also keeps the tracking counter below from counting a click that had no video.
  if (!HasVideo(game)) return;
  game.staffManager->WatchVideoReduceStaffCooldown(false, staff.ID(), staff.SaveData->assignId);
  ++GamePlayData(game).user_ui_cooldownManager_watchvideo_HUD;
}

// The index selects a counter or a rocket and is ignored for the train. It is checked only against
// the upper end, so it must not be negative. An empty string means no such station, or a train
// still at level 0.
std::string StaffView::StationPicture(const GameManager& game, StationName station, int index, int world) {
  const AssetManager& pictures = *game.assetManager;
  const PlayerWorldData& port = *game.userData->gameplayData->GetWorldData(world);
  if (station == StationName::GateKeeper)
    return index < int(port.counters.size()) ? pictures.GetPlanetIcon(port.counters[index]->planetID) : "";
  if (station == StationName::TrainOperator) {
    const int level = port.transportStation->level;
    // Pictures are numbered one above the visual progress level: level 2 asks for picture 3.
    // Rockets below follow the same rule.
    return level > 0 ? pictures.GetTrainHeadImage(game.transportStationManager->GetVisualProgressLevel(level) + 1) : "";
  }
  const auto& rockets = port.rocketStation->rocketItems;
  if (index >= int(rockets.size())) return "";
  return pictures.GetRocketImage(game.rocketStationManager->GetVisualRocketProgressLevel(rockets[index]->level, index) +
                                 1);
}

std::vector<int> StaffView::AutomaticStations(const GameManager& game, StationName station) {
  std::vector<int> found;
  const auto add = [&found](auto& stations) {
    for (auto& one : stations)
      if (one->isActive && one->isAuto) found.push_back(one->id);
  };
  // Gates and rockets must be both active and automatic to be listed, by their id. Any other
  // station is taken for the train, which is a single one and is reported as 0 if it is automatic.
  if (station == StationName::GateKeeper)
    add(game.counterManager->GetAllCounterItem());
  else if (station == StationName::AirTrafficOperator)
    add(game.rocketStationManager->rocketStation->rocketItems);
  else if (game.transportStationManager->transportStation->isAuto)
    found.push_back(0);
  return found;
}
