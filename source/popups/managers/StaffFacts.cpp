/*
 * Shows a manager's level and his two skills, with the wording of a skill left to the caller.
 * ShowSkills takes a function pointer, Short, Long or Exact, and passes its result on to
 * StaffView::ShowSkill.
 */
#include "popups/managers/StaffFacts.h"

#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "engine/base/Format.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "popups/managers/StaffView.h"
#include "progression/managers/StaffData.h"

BIND_PART(StaffFacts, LevelText, ExpText, Buff1Val, Buff2Val, Buff1Image, Buff2Image, LevelBar, Buff1Root, Buff2Root)

void StaffFacts::ShowLevel(const StaffData& staff) const {
  StaffView::ShowLevel(staff, *LevelText, *ExpText, *LevelBar);
}

// The wording function is called for both effects before ShowSkill checks them, so it must also
// cope with ManagerEffect::None.
void StaffFacts::ShowSkills(const GameManager& game, const StaffData& staff, Words words) const {
  const ManagerEffect first = staff.DBData.effect1, second = staff.DBData.effect2;
  StaffView::ShowSkill(game, first, words(staff, first, staff.GetEffect1Val()), Buff1Root, *Buff1Image, *Buff1Val);
  StaffView::ShowSkill(game, second, words(staff, second, staff.GetEffect2Val()), Buff2Root, *Buff2Image, *Buff2Val);
}

std::string StaffFacts::Short(const StaffData& staff, ManagerEffect effect, double value) {
  return staff.GetEffectString(effect, value);
}

std::string StaffFacts::Long(const StaffData& staff, ManagerEffect effect, double value) {
  return StaffData::GetEffectDesc(effect, staff.DBData.station, value);
}

std::string StaffFacts::Exact(const StaffData&, ManagerEffect effect, double value) {
  // The sign comes from the effect, so value is expected as a positive amount: 29.854 for
  // ReduceUpgradePrice is rounded to 29.85 and reads "-29.85%".
  const bool isLess = effect == ManagerEffect::ReduceProcessSpeed || effect == ManagerEffect::ReduceUpgradePrice;
  constexpr int kPlaces = 2;  // more would be too small to read
  return TextUtil::GreenText(Format(isLess ? "-{0}%" : "+{0}%", Util::Round(value, kPlaces)));
}
