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
  void Add(Trigger t, bool autoTrigger);  // once; what is not locked runs at once if wanted
  void AddUnique(Trigger t);              // not if one of this name waits already; runs at once when nothing is locked
  bool IsOnQueue(const std::string& name) const;
  void RemoveQueue(const std::string& name);  // the first of this name
  void RemoveAllQueue() { tList.clear(); }
  void Execute();

  void SetLockStatus(TriggerLock t, bool val);  // whoever opens the last lock runs the queue
  bool GetLockStatus(TriggerLock t) const;
  bool IsLocked() const { return LockState() != TriggerLock::None; }
  TriggerLock LockState() const;  // the first one that is set

  // For who looks for a fault: "OnUI OnTutorial " and "[Offline Earning Popup-High] ".
  std::string LockNames() const;
  std::string TriggerNames() const;

private:
  std::vector<Trigger> tList;                          // the highest priority first, equal ones as they came
  std::vector<std::pair<TriggerLock, bool>> lockList;  // in the order of their first use
};
