/*
 * Hands out copies of an original and recognises free ones by their being inactive, so there is no
 * call to give one back: the user deactivates the object. A search takes the first free copy, and
 * the pool grows when there is none. The original and the parent are kept as pointers and must
 * outlive the pool's use of them.
 */
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/tree/Component.h"

// Copies of one object, made once and used again and again. Inactive ones are free.
template <class T>
class ObjectPool {
public:
  void Init(std::string newName, Object& newOriginal, Object& newParent, int initialCount) {
    // Forgets earlier copies without destroying them; DestroyAll does that.
    list.clear();
    objectName = std::move(newName);
    original = &newOriginal;
    parent = &newParent;
    while (initialCount-- > 0) AddObject();
  }

  // Still inactive: the caller shows it. Nothing when the original has no T.
  T* GetNewObject() {
    for (auto& entry : list)
      if (entry && !entry->object->IsActive()) return entry.Get();
    return AddObject();
  }
  void KillAll() {
    Iterate([](T& entry) { entry.object->SetActive(false); }, false);
  }
  std::vector<T*> ToArray() const {
    std::vector<T*> all;
    for (auto& entry : list) all.push_back(entry.Get());
    return all;
  }
  int CountActiveObject() const {
    int count = 0;
    Iterate([&](T&) { ++count; }, true);
    return count;
  }
  void Iterate(const std::function<void(T&)>& method, bool activeOnly) const {
    // The method must not make the pool grow, since adding to the list would invalidate this loop.
    for (auto& entry : list)
      if (entry && (entry->object->IsActive() || !activeOnly)) method(*entry.Get());
  }
  void DestroyAll() {
    for (; !list.empty(); list.pop_back())
      if (list.back()) list.back()->object->Destroy();
  }

private:
  T* AddObject() {
    Object& copy = original->Copy(parent);
    // Numbered by the list's size: "Coin 0", then "Coin 1".
    copy.name = objectName + " " + std::to_string(list.size());
    copy.SetActive(false);
    T* entry = copy.Get<T>();
    if (entry) list.push_back(entry);
    return entry;
  }

  std::vector<Handle<T>> list;
  std::string objectName;
  Object* original = nullptr;
  Object* parent = nullptr;
};
