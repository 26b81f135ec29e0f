/*
 * Fills the card of one manager and keeps its skill timer running. SetStaffData sets the portrait,
 * name, outline and effects once, then OnFrame repeats only the timer part, which GetTiming works
 * out from the saved state. The card keeps a bare pointer to the manager, who must outlive it or
 * be replaced through SetStaffData.
 */
#include "ui/panels/SelectedManagerUI.h"

#include "core/data/AssetManager.h"
#include "core/time/TimeUtil.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "progression/managers/StaffData.h"

BIND(SelectedManagerUI, Component, managerNameText, managerTimerText, Buff1Text, Buff2Text, managerImage, Buff1Icon,
     Buff2Icon, ImageRarityOutline, managerActiveBar, managerCooldownBar, TimerActiveGlow, Buff1Root, Buff2Root,
     RarityOutlineColorN, RarityOutlineColorR, RarityOutlineColorSS)

void SelectedManagerUI::SetStaffData(const StaffData* staff, const AssetManager& assets) {
  staffData = staff;
  // Frames are wanted only while there is a manager; with null the card keeps its old contents and
  // merely stops updating.
  WantFrames(staff);
  if (!staff) return;
  const Color outlines[] = {RarityOutlineColorN, RarityOutlineColorR, RarityOutlineColorSS};
  managerImage->SetPicture(assets.GetManagerPortraitSmall(staff->DBData.imageName));
  managerNameText->SetText(staff->DBData.shortName);
  // The rarity is used as an index, so its values must run 0 to 2 in the order of the colours
  // above.
  ImageRarityOutline->SetColor(outlines[int(staff->DBData.rarity)]);
  SetEffectLayout(assets);
  SetTimerLayout();
}

void SelectedManagerUI::SetEffectLayout(const AssetManager& assets) {
  const auto show = [&assets](Widget& row, Image& icon, Text& text, ManagerEffect effect, double value) {
    row.SetActive(effect != ManagerEffect::None);
    // The row is already hidden here, so its icon and text can stay as they were.
    if (effect == ManagerEffect::None) return;
    icon.SetPicture(assets.GetBuffIconSprite(effect));
    text.SetText(StaffData::GetEffectString(effect, value));
  };
  show(*Buff1Root, *Buff1Icon, *Buff1Text, staffData->DBData.effect1, staffData->GetEffect1Val());
  show(*Buff2Root, *Buff2Icon, *Buff2Text, staffData->DBData.effect2, staffData->GetEffect2Val());
}

void SelectedManagerUI::OnFrame() {
  if (staffData) SetTimerLayout();
}

SelectedManagerUI::Timing SelectedManagerUI::GetTiming() const {
  const StaffSaveData& saved = *staffData->SaveData;
  // Read before the test for a locked manager, so even he needs his SaveData and its timer.
  const int64_t remaining = saved.effectActiveTime->remaining;
  // The time left is in milliseconds, the length in seconds: 15000 left of 30 gives 0.5.
  const auto share = [remaining](int seconds) { return float(remaining) / float(seconds) / 1000; };
  const std::string time = TimeUtil::TimeToString(remaining, TimeUtil::kLettersTight);
  if (!staffData->Unlocked()) return {0, false, false, " "};
  // An active skill drains its bar, while a cooldown fills the other: with 45 of 60 seconds left
  // that one stands at 0.25.
  if (saved.state == StaffState::SkillActive) return {share(staffData->DBData.effectDuration), true, true, time};
  if (saved.state == StaffState::SkillCooldown)
    return {1 - share(staffData->DBData.effectCooldown), false, false, time};
  // When ready, the full bar shown is the cooldown bar, as isActive is false.
  return {1, true, false, "Skill Ready"};
}

void SelectedManagerUI::SetTimerLayout() {
  const Timing timing = GetTiming();
  managerTimerText->SetText(timing.text);
  TimerActiveGlow->SetActive(timing.isGlowing);
  managerActiveBar->SetActive(timing.isActive);
  managerCooldownBar->SetActive(!timing.isActive);
  (timing.isActive ? managerActiveBar : managerCooldownBar)->SetValue(timing.fill);
}
