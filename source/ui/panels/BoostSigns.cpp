/*
 * Switches the signs on a station's panel by asking the booster manager and the staff manager what
 * is active. Init must come before Refresh, as it supplies the game, the station and the two signs
 * of the main figure. Refresh keeps no state and can be called for any slot.
 */
#include "ui/panels/BoostSigns.h"

#include "core/startup/GameManager.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "progression/managers/StaffManager.h"
#include "progression/modifiers/BoosterManager.h"

BIND_PART(BoostSigns, indicatorUpperHighlight, indicatorTime, indicatorButtonHighlight, indicatorDiscount1,
          indicatorDiscount2)

void BoostSigns::Init(GameManager& root, StationName kind, Widget& boostedSign, Widget& managedSign) {
  game = &root;
  station = kind;
  boosted = &boostedSign;
  managed = &managedSign;
}

void BoostSigns::Refresh(int slot, bool hasPrice) const {
  struct Gain {
    BoosterType booster;
    Buff::Effect skill;
  };
  // Indexed by the station's number, so the rows must follow the order of StationName, with one
  // for each station that Init may get.
  constexpr Gain kMainFigure[] = {{BoosterType::IncreaseAllTicketPrice, Buff::Effect::IncreaseTicketPrice},
                                  {BoosterType::MultiplyTrainCap, Buff::Effect::AddPassenger},
                                  {BoosterType::MultiplyRocketCap, Buff::Effect::AddPassenger}};
  const auto booster = [this](BoosterType type) { return game->boosterManager->IsBoosterActive(type); };
  const auto manager = [&](Buff::Effect skill) { return game->staffManager->IsBoosting(station, slot, skill); };
  const auto show = [](Widget& highlight, Widget& first, bool byBooster, Widget& second, bool byManager) {
    first.SetActive(byBooster);
    second.SetActive(byManager);
    highlight.SetActive(byBooster || byManager);
  };
  const Gain& main = kMainFigure[int(station)];
  show(*indicatorUpperHighlight, *boosted, booster(main.booster), *managed, manager(main.skill));
  // Without a price, both discounts and their highlight are off, whatever is active.
  show(*indicatorButtonHighlight, *indicatorDiscount1, hasPrice && booster(BoosterType::ReduceAllUpgradePrice),
       *indicatorDiscount2, hasPrice && manager(Buff::Effect::ReduceUpgradePrice));
  indicatorTime->SetActive(manager(Buff::Effect::ReduceProcessTime));
}
