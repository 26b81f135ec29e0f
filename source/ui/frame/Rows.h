#pragma once
#include <vector>

#include "engine/tree/Object.h"

// A list in a window: copies of a template, made when they are first needed. The first `count` show; says how many are
// new, for those that want an Init.
template <class Row>
size_t ShowRows(std::vector<Row*>& rows, const Row& model, size_t count, Object* parent = nullptr) {
  const size_t before = rows.size();
  while (rows.size() < count) rows.push_back(model.object->Copy(parent).template Get<Row>());
  for (size_t i = 0; i < rows.size(); ++i) rows[i]->object->SetActive(i < count);
  return rows.size() - before;
}
