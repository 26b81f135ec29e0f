#pragma once
#include <string>
#include <utility>
#include <vector>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"

enum class TriggerPriority { VeryLow, Low, Medium, High, VeryHigh };
enum class TriggerLock { None, OnUI, OnTutorial, OnSwitchWorld };

struct Trigger {
  std::string name;
  Callback<> callback;
  TriggerPriority priority = TriggerPriority::Medium;

  bool operator==(const Trigger&) const = default;
};

// Holds back what must not interrupt an open window, a tutorial step or a journey.
class TriggerQueue : public Manager {
public:
  void Add(Trigger t, bool autoTrigger);  // with autoTrigger it runs at once when nothing is locked
  void AddUnique(Trigger t);              // the same, unless one of this name waits already
  bool IsOnQueue(const std::string& name) const;
  void RemoveQueue(const std::string& name);
  void RemoveAllQueue() { tList.clear(); }
  void Execute();  // until something locks it

  void SetLockStatus(TriggerLock t, bool val);  // whoever opens the last lock runs the queue
  bool GetLockStatus(TriggerLock t) const;
  bool IsLocked() const { return LockState() != TriggerLock::None; }
  TriggerLock LockState() const;  // the first that holds

  // For developers who wonder what the queue is waiting for.
  std::string LockNames() const;     // "OnUI OnTutorial "
  std::string TriggerNames() const;  // "[Offline Earning Popup-High] "

private:
  std::vector<Trigger> tList;                          // the highest priority first, equal ones as they came
  std::vector<std::pair<TriggerLock, bool>> lockList;  // in the order of their first use
};
