#pragma once

enum class StaffState {
  NONE,  // not owned
  New,   // not yet looked at or placed
  Idle,  // the skill is ready
  SkillActive,
  SkillCooldown
};
