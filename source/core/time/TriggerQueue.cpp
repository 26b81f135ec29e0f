/*
 * Runs callbacks in order of priority while no lock is set. Add sorts a trigger in, and Execute
 * takes them from the front until the list is empty or a callback sets a lock. Each change of a
 * lock calls Execute again, so waiting triggers go on once the last lock opens.
 */
#include "core/time/TriggerQueue.h"

#include <algorithm>

#include "engine/base/Enum.h"
#include "engine/base/Format.h"

void TriggerQueue::Add(Trigger t, bool autoTrigger) {
  // Only a trigger equal in name, callback and priority is a duplicate here; AddUnique goes by the
  // name alone.
  if (std::ranges::count(tList, t)) return;
  // Lands behind its equals: a new Medium in High, Medium, Low becomes the third.
  tList.insert(std::ranges::upper_bound(tList, t.priority, std::greater(), &Trigger::priority), std::move(t));
  if (autoTrigger) Execute();
}

void TriggerQueue::AddUnique(Trigger t) {
  if (!IsOnQueue(t.name)) Add(std::move(t), true);
}

bool TriggerQueue::IsOnQueue(const std::string& name) const {
  return std::ranges::count(tList, name, &Trigger::name) > 0;
}

void TriggerQueue::RemoveQueue(const std::string& name) {
  const auto found = std::ranges::find(tList, name, &Trigger::name);
  if (found != tList.end()) tList.erase(found);
}

void TriggerQueue::Execute() {
  while (!tList.empty() && !IsLocked()) {
    // Taken out of the list before it runs, since the callback may add or remove triggers, or run
    // the queue itself.
    const Trigger next = std::move(tList.front());
    tList.erase(tList.begin());
    next.callback();
  }
}

void TriggerQueue::SetLockStatus(TriggerLock t, bool val) {
  const auto lock = std::ranges::find(lockList, t, &std::pair<TriggerLock, bool>::first);
  if (lock == lockList.end())
    lockList.emplace_back(t, val);
  else
    lock->second = val;
  Execute();
}

bool TriggerQueue::GetLockStatus(TriggerLock t) const { return std::ranges::count(lockList, std::pair(t, true)) > 0; }

TriggerLock TriggerQueue::LockState() const {
  const auto lock = std::ranges::find(lockList, true, &std::pair<TriggerLock, bool>::second);
  return lock == lockList.end() ? TriggerLock::None : lock->first;
}

std::string TriggerQueue::LockNames() const {
  std::string names;
  for (auto& [lock, isSet] : lockList)
    if (isSet) names += Format("{0} ", Enum::Name(lock));
  return names;
}

std::string TriggerQueue::TriggerNames() const {
  std::string names;
  for (const Trigger& t : tList) names += Format("[{0}-{1}] ", t.name, Enum::Name(t.priority));
  return names;
}
