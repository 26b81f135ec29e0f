/*
 * Names the facilities and lists them for loops; a new type must join kFacilities too, or those
 * loops pass it by.
 */
#pragma once

enum class FacilityType { HRStation, Exploration, Research, Count };

inline constexpr FacilityType kFacilities[] = {FacilityType::HRStation, FacilityType::Exploration,
                                               FacilityType::Research};
