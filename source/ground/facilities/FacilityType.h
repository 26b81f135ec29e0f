#pragma once

enum class FacilityType { HRStation, Exploration, Research, Count };
