/*
 * Describes one event: its id, its opening times, the money it starts with and its two boosters.
 * GameConfig.cpp refuses a record whose initialMoney is not positive or whose boosters lack a
 * type, after it has tried to fill the gaps from GetDefault.
 */
#pragma once
#include "core/data/BoosterConfig.h"

// The event, and when it is open. Dates like "18/10/2019 22:00:00", UTC.
struct EventWorldConfig {
  std::string eventID;
  bool showHUD = false;
  std::string startDate, endDate;
  std::string minimumAppVersion;
  int boosterRefundValue = 0;  // gems for each of its boosters that is left at the end
  int initialMoney = 0;
  BoosterConfig boosterCandyGeneratorCapacity, boosterCandyGeneratorSpeed;

  RECORD(EventWorldConfig, eventID, showHUD, startDate, endDate, minimumAppVersion, boosterRefundValue, initialMoney,
         boosterCandyGeneratorCapacity, boosterCandyGeneratorSpeed)

  static EventWorldConfig GetDefault() {
    // These names must keep the order of the fields above, or this does not compile. The two
    // boosters are filled by position and depend on the field order of BoosterConfig.
    return {.eventID = "Halloween",
            .showHUD = true,
            .startDate = "18/10/2019 22:00:00",
            .endDate = "03/11/2019 07:00:00",
            .minimumAppVersion = "1.2.0",
            .boosterRefundValue = 50,
            .initialMoney = 50,
            .boosterCandyGeneratorCapacity = {"Multiply Candy Generator Capacity", 0, "MultiplyCandyGeneratorCapacity",
                                              "MultiplyCandyGeneratorCap", "All", 0, 2, 3600, 50},
            .boosterCandyGeneratorSpeed = {"Multiply Candy Generator Speed", 0, "MultiplyCandyGeneratorSpeed",
                                           "MultiplyCandyGeneratorSpeed", "All", 0, 2, 3600, 50}};
  }
};
