#pragma once
#include "engine/base/Record.h"
#include "progression/modifiers/Buff.h"

class GameManager;

// A research: a row of the table "Research".
struct ResearchData {
  std::string id, buffEffect, buffScope, buffTarget;  // names of the parts of a Buff
  int buffSubTarget = 0;                              // gate or rocket, counted from 1; 0: all
  float buffPower = 0;                                // percent
  int redStoneReq = 0, greenStoneReq = 0, blueStoneReq = 0, yellowStoneReq = 0;  // in the event world candies
  std::string headline, description;                                             // not shown

  RECORD(ResearchData, id, buffEffect, buffScope, buffTarget, buffSubTarget, buffPower, redStoneReq, greenStoneReq,
         blueStoneReq, yellowStoneReq, headline, description)

  Buff GetBuff() const;
  std::string GetHeadline(const GameManager& game) const;
  std::string GetDescription(const GameManager& game) const;
  std::string GetEffectString() const;  // "+10%", coloured
};
