#pragma once
#include <atomic>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

// Runs the task with 0 to count - 1, on all processors. Throws what the first failing one threw, when all have ended.
template <class Task>
void Parallel(size_t count, Task task) {
  std::atomic<size_t> next = 0;
  std::exception_ptr failure;
  std::mutex mutex;
  {
    std::vector<std::jthread> workers(std::min<size_t>(count, std::thread::hardware_concurrency()));
    for (auto& worker : workers)
      worker = std::jthread([&] {
        for (size_t i; (i = next++) < count;) try {
            task(i);
          } catch (...) {
            std::lock_guard lock(mutex);
            if (!failure) failure = std::current_exception();
          }
      });
  }
  if (failure) std::rethrow_exception(failure);
}
