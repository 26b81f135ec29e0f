#pragma once
#include <functional>
#include <mutex>
#include <vector>

// Answers of services, transfers and other threads wait here until the game takes them, once a frame.
class MainThread {
public:
  void Post(std::function<void()> answer);  // from any thread
  void Deliver();                           // what is posted meanwhile waits for the next frame
  bool IsEmpty() const;

private:
  mutable std::mutex mutex;
  std::vector<std::function<void()>> answers;
};
