/*
 * Stocks copies of each template in a queue per stage and lends them out, so that copying at play
 * time is needed only when a queue has run empty.
 */
#include "ground/scene/ModelPool.h"

void ModelPool::Fill(const std::vector<SceneObject*>& newTemplates, Object& newContainer, int countOfEach) {
  templates = newTemplates;
  container = &newContainer;
  waiting.clear();
  for (int stage = 0; stage < int(templates.size()); ++stage)
    for (int i = 0; i < countOfEach; ++i) waiting[stage].push_back(&Make(stage));
}

SceneObject& ModelPool::Make(int stage) {
  auto& made = static_cast<SceneObject&>(templates[stage]->Copy(container));
  made.SetPlaced(true);
  return made;
}

SceneObject* ModelPool::Take(int stage) {
  const auto found = waiting.find(stage);
  // Return opens a queue for whatever stage it is given, so finding one does not prove that a
  // template exists; the range is checked too.
  if (stage < 0 || stage >= int(templates.size()) || found == waiting.end()) return nullptr;
  if (found->second.empty()) return &Make(stage);
  SceneObject* first = found->second.front();
  found->second.pop_front();
  return first;
}

void ModelPool::Return(SceneObject& model, int stage) {
  model.SetParent(*container);
  waiting[stage].push_back(&model);
}
