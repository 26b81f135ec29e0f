#pragma once
#include "engine/base/Record.h"

// A list that stands alone in a text, as a record: {"array": [...]}.
template <class T>
struct Wrapper {
  std::vector<T> array;
  RECORD(Wrapper, array)

  static std::optional<std::vector<T>> FromList(const std::string& json) {
    auto wrapped = FromJson<Wrapper>("{ \"array\": " + json + "}");
    if (!wrapped) return {};
    return std::move(wrapped->array);
  }
};
