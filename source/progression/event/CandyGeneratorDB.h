#pragma once
#include "engine/base/Record.h"

// A level of the candy generator: a row of the table "CandyGenerator".
struct CandyGeneratorDB {
  int level = 0;
  int64_t produceTime = 0;  // ms for each candy
  int capacity = 0;
  int64_t upgradeTime = 0;  // ms to the next level; the table has seconds
  double upgradePrice = 0;

  RECORD(CandyGeneratorDB, level, produceTime, capacity, upgradeTime, upgradePrice)
  void OnRead() { upgradeTime *= 1000; }
};
