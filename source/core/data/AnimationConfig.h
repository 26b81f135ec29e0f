/*
 * Collects fixed timings and camera positions as compile-time constants, so any file can include
 * them without a definition elsewhere. Units differ by group: the first durations are whole
 * milliseconds, the last ones are float seconds, so comparing the two needs a factor of 1000.
 */
#pragma once
#include <cstdint>

#include "engine/base/Geometry.h"

// How long things take, and where the camera looks at them.
namespace AnimationConfig {

// ms
constexpr int64_t TRAIN_PREPARE_TIME = 5000;
// Run one after the other, the four train phases take 5000 + 5000 + 5000 + 3000 = 18000 ms.
constexpr int64_t TRAIN_LOAD_TIME = 5000;
constexpr int64_t TRAIN_TRANSPORT_TIME = 5000;
constexpr int64_t TRAIN_EXIT_TIME = 3000;
constexpr int64_t ROCKET_PREPARE_TIME = 500;
constexpr int64_t ROCKET_LOAD_TIME = 5000;
// The three rocket phases add up to 500 + 5000 + 2000 = 7500 ms.
constexpr int64_t ROCKET_TRAVEL_TIME = 2000;
constexpr int64_t EMOJI_DURATION = 5000;
constexpr int64_t HAPPY_EMOJI_DURATION = 2500;

// Every position here has the height 58, so moving between them shifts the camera only in x and z.
constexpr vec3 DEFAULT_CAM_POS{16, 58, -70};
constexpr vec3 FIRST_COUNTER_CAM_POS{17, 58, -90};
// Equal to the default position, so going from one to the other moves nothing.
constexpr vec3 LEFT_COUNTERS_CAM_POS{16, 58, -70};
constexpr vec3 RIGHT_COUNTERS_CAM_POS{47, 58, -90};
constexpr vec3 TRAIN_STATION_CAM_POS{33, 58, -70};
constexpr vec3 TRAIN_STATION_AUTO_CAM_POS{23, 58, -55};
constexpr vec3 TRAIN_STATION_QUEUE_CAM_POS{28, 58, -65};
constexpr vec3 TRAIN_COUNTER_CAM_POS{22, 58, -57};
constexpr vec3 TUTORIAL_FOLLOW_TRAIN_CAM_POS{-18, 58, -70};
constexpr vec3 ROCKET_STATION_AUTO_CAM_POS{3, 58, -15};
constexpr vec3 ROCKET_COUNTERS_CAM_POS{2, 58, -5};
constexpr vec3 ROCKET1_STATION_CAM_POS{15, 58, -30};
constexpr vec3 ROCKET2_STATION_CAM_POS{28, 58, -30};
// Rockets 3 and 4 share z = -10 at negative x, while 1 and 2 share z = -30 at positive x.
constexpr vec3 ROCKET3_STATION_CAM_POS{-26, 58, -10};
constexpr vec3 ROCKET4_STATION_CAM_POS{-15, 58, -10};
constexpr vec3 CASH_TRUCK_CAM_POS{-60, 58, -65};
constexpr vec3 COFFEE_SHOP_CAM_POS{-2, 58, -100};
constexpr vec3 VIP_CAR_CAM_POS{21, 58, -138};
constexpr vec3 HR_STATION_CAM_POS{-47, 58, -55};
constexpr vec3 EXPEDTION_BUILDLING{70, 58, -60};
constexpr vec3 RESEARCH_BUILDING{57, 58, -60};
constexpr vec3 WORLD_MAP_BUILDING{-70, 58, -47.5f};
constexpr vec3 EXPAND_LAND_BUTTON{52, 58, -130};
constexpr vec3 CANDY_GENERATOR_POS{55, 58, -120};
constexpr vec3 CANDY_RESEARCH_POS{48, 58, -47};

// s
constexpr float TUTORIAL_CAM_SPEED_SHORT = 0.5f;
constexpr float TUTORIAL_CAM_SPEED_MEDIUM = 0.75f;
constexpr float TUTORIAL_CAM_SPEED_LONG = 1;
constexpr float TUTORIAL_MASK_DELAY = 0.5f;
constexpr float TUTORIAL_START_DELAY = 0.5f;
// In seconds like its whole group, unlike the train and rocket times above.
constexpr float HUD_MONEY_TICK_DURATION = 1;
constexpr float DELAY_UNBOX = 0.3f;
constexpr float DELAY_UNBOX_LONG = 1;
constexpr float SIGNAGE_INFO_DURATION = 2;

}  // namespace AnimationConfig
