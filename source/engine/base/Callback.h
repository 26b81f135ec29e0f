#pragma once
#include <memory>
#include <tuple>
#include <type_traits>
#include <vector>

// Names an object and one of its operations, with fixed first arguments if wanted. Two callbacks that name the same are
// equal; one made from a closure equals only its own copies. Calling an empty one does nothing. The object must outlive
// the callback.
template <class... Args>
class Callback {
public:
  Callback() = default;
  Callback(std::nullptr_t) {}
  // The object counts as the class that declares the operation, so that base and derived class name the same one.
  template <class T, class C, class M, class... Fixed>
  requires std::is_base_of_v<C, T> Callback(T* object, M C::*operation, Fixed... fixed)
      : target(std::make_shared<Operation<C, M C::*, Fixed...>>(object, operation, fixed...)) {}
  template <class F>
  requires(std::is_invocable_v<F&, Args...> && !std::is_same_v<F, Callback>) Callback(F function)
      : target(std::make_shared<Closure<F>>(std::move(function))) {}

  explicit operator bool() const { return target != nullptr; }
  void operator()(Args... args) const {
    if (auto keep = target) keep->Run(args...);
  }
  friend bool operator==(const Callback& a, const Callback& b) {
    return a.target == b.target || (a.target && b.target && a.target->Same(*b.target));
  }

private:
  struct Target {
    virtual ~Target() = default;
    virtual void Run(Args... args) = 0;
    virtual bool Same(const Target&) const { return false; }
  };
  template <class C, class M, class... Fixed>
  struct Operation final : Target {
    Operation(C* object, M operation, Fixed... fixed) : object(object), operation(operation), fixed(fixed...) {}
    void Run(Args... args) override {
      std::apply([&](auto... first) { (object->*operation)(first..., args...); }, fixed);
    }
    bool Same(const Target& other) const override {
      auto* o = dynamic_cast<const Operation*>(&other);
      return o && o->object == object && o->operation == operation && o->fixed == fixed;
    }
    C* object;
    M operation;
    std::tuple<Fixed...> fixed;
  };
  template <class F>
  struct Closure final : Target {
    explicit Closure(F f) : function(std::move(f)) {}
    void Run(Args... args) override { function(args...); }
    F function;
  };
  std::shared_ptr<Target> target;
};

// Callbacks that run in the order of their subscription. The list may change while they run: one that is added waits
// for the next time, one that is removed is not called any more.
template <class... Args>
class Callbacks {
public:
  void Add(Callback<Args...> callback) {
    if (callback) entries.push_back(std::move(callback));
  }
  bool Remove(const Callback<Args...>& callback) {
    for (auto& entry : entries)
      if (entry == callback) {
        entry = {};
        if (!running) Tidy();
        return true;
      }
    return false;
  }
  void Clear() {
    for (auto& entry : entries) entry = {};
    if (!running) Tidy();
  }
  void Set(Callback<Args...> callback) {
    Clear();
    Add(std::move(callback));
  }
  bool IsEmpty() const {
    for (auto& entry : entries)
      if (entry) return false;
    return true;
  }
  void operator()(Args... args) {
    ++running;
    for (size_t i = 0, count = entries.size(); i < count; ++i) {
      auto callback = entries[i];  // its own copy: the list may grow and move meanwhile
      callback(args...);
    }
    if (--running == 0) Tidy();
  }

private:
  void Tidy() { std::erase(entries, Callback<Args...>()); }
  std::vector<Callback<Args...>> entries;
  int running = 0;
};
