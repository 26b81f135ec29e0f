/*
 * Turns a row of the research table into a Buff and into the texts shown for it. The row holds
 * effect, scope and target as names; GetBuff converts them to enums, and the text methods choose
 * by the result. The text keys are built from the same names, so renaming an effect or target in
 * the table also calls for new keys.
 */
#include "progression/research/ResearchData.h"

#include "core/startup/GameManager.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "framework/copy/Say.h"
#include "ground/hall/CounterItem.h"
#include "ground/hall/CounterManager.h"

Buff ResearchData::GetBuff() const {
  return {Util::ToEnum<Buff::Effect>(buffEffect), Util::ToEnum<Buff::Scope>(buffScope), buffPower,
          Util::ToEnum<Buff::Target>(buffTarget), buffSubTarget};
}

// Whom it helps, as the texts name them.
static std::string TargetName(const GameManager& game, const ResearchData& research) {
  const int number = research.buffSubTarget;
  switch (research.GetBuff().target) {
    case Buff::Target::Counter:
      // The table counts gates from 1 and the manager from 0, so 3 reads item 2.
      return number ? game.counterManager->GetCounterItem(number - 1).name
                    : Say(CopyEnum::RESEARCH_SUBTARGET_COUNTER_0);
    case Buff::Target::Train:
      return Say(CopyEnum::RESEARCH_SUBTARGET_TRAIN);
    case Buff::Target::Rocket:
      return Say(Format("RESEARCH_SUBTARGET_ROCKET_{0}", number));
    default:
      return {};
  }
}

static std::string TextName(const char* kind, const ResearchData& research) {
  // Effect AddPassenger and target Train with the kind DESC give RESEARCH_DESC_ADDPASSENGER_TRAIN.
  return TextUtil::ToUpper(Format("RESEARCH_{0}_{1}_{2}", kind, research.buffEffect, research.buffTarget));
}

std::string ResearchData::GetHeadline(const GameManager& game) const {
  const Buff::Target station = GetBuff().target;
  // Without a gate number the headline takes a general name, while the description keeps the
  // wording of TargetName.
  const bool isAnyGate = station == Buff::Target::Counter && buffSubTarget == 0;
  const std::string target = station == Buff::Target::Rocket ? Say(CopyEnum::MANAGER_GALLERY_ROCKET)
                             : isAnyGate                     ? Say(CopyEnum::MANAGER_GALLERY_CHECKIN)
                                                             : TargetName(game, *this);
  return Say(TextName("HEADLINE", *this), TextUtil::ToUpper(target));
}

std::string ResearchData::GetDescription(const GameManager& game) const {
  // The cast drops a fraction, so 12.5 reads as 12 here; GetEffectString passes the power uncut.
  return Say(TextName("DESC", *this), int(buffPower), TargetName(game, *this));
}

std::string ResearchData::GetEffectString() const {
  const char *less = "<color=#2fb600>-{0}%</color>", *more = "<color=#2fb600>+{0}%</color>",
             *longer = "<color=#2fb600>+{0}s</color>";
  switch (GetBuff().effect) {
    case Buff::Effect::ReduceUpgradePrice:
    case Buff::Effect::ReduceProcessTime:
      return Format(less, buffPower);
    case Buff::Effect::IncreaseTicketPrice:
    case Buff::Effect::AddPassenger:
    case Buff::Effect::IncreaseExplorationReward:
    case Buff::Effect::IncreaseOfflineEarningMultiplier:
      return Format(more, buffPower);
    // The one effect whose power is shown as seconds instead of percent.
    case Buff::Effect::IncreaseCoffeeTimeDuration:
      return Format(longer, buffPower);
    default:
      return {};
  }
}
