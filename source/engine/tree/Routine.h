#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <utility>

struct Wait {
  float seconds = 0;  // frame time; resumes in the first frame at or after
};
struct NextFrame {};
struct Until {
  std::function<bool()> condition;  // looked at at once, then every frame
};

// Code that goes on over many frames: `co_await Wait{0.5f}`. Component::StartRoutine runs it up to its first wait.
// Parameters are taken by value: what a reference names may be gone when the routine goes on.
class Routine {
public:
  struct promise_type;
  using Frame = std::coroutine_handle<promise_type>;

  struct promise_type {
    float left = 0;
    std::function<bool()> condition;
    Routine* nested = nullptr;

    Routine get_return_object() { return Routine(Frame::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { throw; }

    struct Pause {
      bool ready = false;
      bool await_ready() const { return ready; }
      void await_suspend(std::coroutine_handle<>) const {}
      void await_resume() const {}
    };
    Pause await_transform(Wait wait) {
      left = wait.seconds;
      return {};
    }
    Pause await_transform(NextFrame) { return {}; }
    Pause await_transform(Until& until) {
      if (until.condition()) return {true};
      condition = until.condition;
      return {};
    }
    Pause await_transform(Routine& routine) {
      routine.Resume();  // its first stretch runs at once
      if (routine.IsDone()) return {true};
      nested = &routine;
      return {};
    }
    // Give these a name first: g++ 12 destroys temporaries of such a line twice.
    Pause await_transform(Routine&&) = delete;
    Pause await_transform(Until&&) = delete;
  };

  Routine() = default;
  Routine(Routine&& other) noexcept : frame(std::exchange(other.frame, {})) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(frame, other.frame);
    return *this;
  }
  ~Routine() {
    if (frame) frame.destroy();
  }

  bool IsDone() const { return !frame || frame.done(); }
  void Resume() {
    if (!IsDone()) frame.resume();
  }
  // One frame later: goes on if what it waits for has come.
  void Step(float seconds) {
    if (IsDone()) return;
    auto& promise = frame.promise();
    if (promise.nested) {
      promise.nested->Step(seconds);
      if (!promise.nested->IsDone()) return;
      promise.nested = nullptr;
    } else if (promise.condition) {
      if (!promise.condition()) return;
      promise.condition = nullptr;
    } else if ((promise.left -= seconds) > kRounding) {
      return;
    }
    frame.resume();
  }

private:
  static constexpr float kRounding = 1e-5f;
  explicit Routine(Frame frame) : frame(frame) {}
  Frame frame;
};

struct RunningRoutine {
  Routine routine;
  const void* host = nullptr;  // none any more: it was stopped
  bool IsDone() const { return !host || routine.IsDone(); }
};

// Names a started routine. May be empty, and may outlive the routine.
class RoutineHandle {
public:
  RoutineHandle() = default;
  explicit RoutineHandle(const std::shared_ptr<RunningRoutine>& started) : started(started) {}
  bool IsRunning() const {
    auto found = started.lock();
    return found && !found->IsDone();
  }
  void Stop() {
    if (auto found = started.lock()) found->host = nullptr;
  }

private:
  std::weak_ptr<RunningRoutine> started;
};
