/*
 * Hands callables from other threads to the one that calls Deliver, and runs them in posting order
 * with the mutex released.
 */
#include "engine/base/MainThread.h"

void MainThread::Post(std::function<void()> answer) {
  std::lock_guard lock(mutex);
  answers.push_back(std::move(answer));
}

void MainThread::Deliver() {
  std::vector<std::function<void()>> due;
  {
    std::lock_guard lock(mutex);
    due.swap(answers);
  }
  for (auto& answer : due) answer();
}

bool MainThread::IsEmpty() const {
  std::lock_guard lock(mutex);
  return answers.empty();
}
