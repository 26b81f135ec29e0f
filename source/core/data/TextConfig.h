/*
 * Holds display texts as compile-time constants, so they need no loading. The two name tables have
 * eight entries each, for indices 0 to 7.
 */
#pragma once

// The few texts that are the same in every language.
namespace TextConfig {

// By visual stage.
constexpr const char* TRAIN_NAME[] = {"Port Train", "Nimbus Express", "Magic Ride",      "Rainbow Route",
                                      "Draca Bolt", "Accelerator",    "Tron Locomotive", "Transporter"};
constexpr const char* ROCKET_NAME[] = {"Pod",        "Aeroshark", "Orbiter",    "Starcola",
                                       "Mothership", "Graviton",  "Spacecraft", "Valcon"};
// Both defaults refer to entry 0, so they follow when the first name changes.
constexpr const char* TRAIN_NAME_DEFAULT = TRAIN_NAME[0];
constexpr const char* ROCKET_NAME_DEFAULT = ROCKET_NAME[0];

// The {0} is a placeholder, which has to be filled in before the text is shown.
constexpr char BOOSTER_ACTIVATED[] = "{0}\nactivated!";
// The two prices differ in their size tag, 40 against 25.
constexpr char PACK_STARTER_PRICE_BIG[] = "<size=40>NOW ONLY FOR</size>";
constexpr char PACK_STARTER_PRICE_SMALL[] = "<size=25>NOW ONLY FOR</size>";
constexpr char CLOSEAPP_POPUP[] = "Are you sure you want to close the game?";
constexpr char RATEAPP_POPUP[] = "Do you like your spaceport? Please rate it!";
constexpr char UNSAVED_TITLE[] = "Your progress is not saved";
constexpr char UNSAVED_TEXT[] = "The disk is full. Make room on it, and the game saves again by itself.";

}  // namespace TextConfig
