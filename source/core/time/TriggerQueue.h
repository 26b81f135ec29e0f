#pragma once
#include <map>
#include <string>
#include <vector>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"

enum class TriggerPriority { VeryLow, Low, Medium, High, VeryHigh };
enum class TriggerLock { None, OnUI, OnTutorial, OnSwitchWorld };

struct Trigger {
  std::string name;
  Callback<> callback;
  TriggerPriority priority = TriggerPriority::Medium;
};

// Holds back what must not interrupt an open window, a tutorial step or a journey.
class TriggerQueue : public Manager {
public:
  void AddUnique(Trigger t);  // runs at once when nothing is locked; not if one of this name waits already
  void RemoveQueue(const std::string& name);

  void SetLockStatus(TriggerLock t, bool val);  // whoever opens the last lock runs the queue
  bool GetLockStatus(TriggerLock t) const;
  bool IsLocked() const;

private:
  void Execute();

  std::vector<Trigger> tList;  // the highest priority first, equal ones as they came
  std::map<TriggerLock, bool> lockList;
};
