#include "core/time/TriggerQueue.h"

#include <algorithm>

void TriggerQueue::AddUnique(Trigger t) {
  if (std::ranges::find(tList, t.name, &Trigger::name) != tList.end()) return;
  tList.insert(std::ranges::upper_bound(tList, t.priority, std::greater(), &Trigger::priority), std::move(t));
  Execute();
}

void TriggerQueue::RemoveQueue(const std::string& name) {
  std::erase_if(tList, [&](const Trigger& t) { return t.name == name; });
}

void TriggerQueue::SetLockStatus(TriggerLock t, bool val) {
  lockList[t] = val;
  Execute();
}

bool TriggerQueue::GetLockStatus(TriggerLock t) const {
  const auto lock = lockList.find(t);
  return lock != lockList.end() && lock->second;
}

bool TriggerQueue::IsLocked() const {
  return std::ranges::any_of(lockList, [](const auto& lock) { return lock.second; });
}

void TriggerQueue::Execute() {
  while (!tList.empty() && !IsLocked()) {
    const Trigger next = std::move(tList.front());
    tList.erase(tList.begin());
    next.callback();
  }
}
