#pragma once
#include <vector>

#include "engine/tree/Object.h"

// A list in a window: copies of a template, made and prepared when they are first needed. The first `count` of them
// show.
template <class Row, class Prepare = void (*)(Row&)>
void ShowRows(
    std::vector<Row*>& rows, const Row& model, size_t count, Object* parent = nullptr, Prepare prepare = [](Row&) {}) {
  while (rows.size() < count) {
    rows.push_back(model.object->Copy(parent).template Get<Row>());
    prepare(*rows.back());
  }
  for (size_t i = 0; i < rows.size(); ++i) rows[i]->object->SetActive(i < count);
}
