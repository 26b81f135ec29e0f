/*
 * Keeps four counters that start at zero and are indexed by the element's own number, so the
 * numbers of ExplorationElement must stay within 0 to 3.
 */
#pragma once
#include "progression/research/ExplorationElement.h"

// So many stones of each of the four elements.
class ElementCounts {
public:
  int& operator[](ExplorationElement element) { return counts[int(element)]; }
  int operator[](ExplorationElement element) const { return counts[int(element)]; }
  bool operator==(const ElementCounts&) const = default;

  static constexpr ExplorationElement kAll[] = {ExplorationElement::Red, ExplorationElement::Green,
                                                ExplorationElement::Blue, ExplorationElement::Yellow};

private:
  int counts[4] = {};
};
