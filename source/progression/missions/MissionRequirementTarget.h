/*
 * What a mission is about; ManagerOf uses None to Rocket as indexes.
 */
#pragma once

enum class MissionRequirementTarget {
  None,
  Gate,
  Train,
  Rocket,
  BuffType,
  ResearchCategory,
  ElementType,
  ExplorationType,
  BoosterType
};
