#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

#include "engine/base/Geometry.h"

// What a content file says: JSON with // comments. Asking for what is not there, or is of another kind, is answered
// with nothing or with the default given.
class Data {
public:
  using List = std::vector<Data>;
  using Group = std::vector<std::pair<std::string, Data>>;  // in the order of the file

  Data() = default;
  Data(bool truth) : value(truth) {}
  Data(double number) : value(number) {}
  Data(std::string text) : value(std::move(text)) {}
  Data(List list) : value(std::move(list)) {}
  Data(Group group) : value(std::move(group)) {}
  static Data Parse(std::string_view text,
                    std::string& fault);  // nothing, and the reason in `fault`, when it is broken

  bool IsNothing() const { return value.index() == 0; }
  bool IsTruth() const { return std::holds_alternative<bool>(value); }
  bool IsNumber() const { return std::holds_alternative<double>(value); }
  bool IsText() const { return std::holds_alternative<std::string>(value); }
  bool IsList() const { return std::holds_alternative<List>(value); }
  bool IsGroup() const { return std::holds_alternative<Group>(value); }

  bool Truth(bool otherwise = false) const;
  float Number(float otherwise = 0) const;
  const std::string& Text() const;
  std::string Text(std::string_view otherwise) const;
  vec2 Pair(vec2 otherwise = vec2(0)) const;  // one number stands for both
  vec3 Triple(vec3 otherwise = vec3(0)) const;
  std::string Written() const;  // a truth, number or text as the file writes it, without quotes

  const List& Items() const;
  const Group& Entries() const;
  const Data& operator[](std::string_view key) const;
  const Data& operator[](size_t place) const;
  bool Has(std::string_view key) const { return !(*this)[key].IsNothing(); }
  void Set(std::string_view key, Data entry);  // of a group

  bool operator==(const Data& other) const { return value == other.value; }

  int line = 0;  // of its file

private:
  std::variant<std::monostate, bool, double, std::string, List, Group> value;
};
