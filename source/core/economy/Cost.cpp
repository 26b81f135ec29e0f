/*
 * Builds a price by filing each stone count under its colour, blue before green.
 */
#include "core/economy/Cost.h"

Cost::Cost(double money, int red, int blue, int green, int yellow) : moneyCost(money) {
  elementCost[ExplorationElement::Red] = red;
  elementCost[ExplorationElement::Blue] = blue;
  elementCost[ExplorationElement::Green] = green;
  elementCost[ExplorationElement::Yellow] = yellow;
}
