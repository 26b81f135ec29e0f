#pragma once
#include "engine/scene/SceneObject.h"

// The model that shows how far a station has come. It goes back to its store when a later stage has one of its own.
struct StageModel {
  SceneObject* model = nullptr;
  int stage = -1;  // that the model is of

  // `store` takes and returns models by their stage.
  template <class Store>
  bool Show(int newStage, Object& place, Store& store, SceneObject* (Store::*take)(int),
            void (Store::*giveBack)(SceneObject&, int)) {
    if (model && newStage == stage) return false;
    SceneObject* next = (store.*take)(newStage);
    if (!next) return false;
    if (model) (store.*giveBack)(*model, stage);
    next->SetParent(place);
    model = next;
    stage = newStage;
    return true;
  }
};
