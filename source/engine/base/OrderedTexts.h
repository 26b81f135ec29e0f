/*
 * Keeps name and text pairs in one vector and finds them by walking through it, which suits short
 * lists. Writing through the index operator adds a missing name at the end, while Find leaves the
 * list as it is.
 */
#pragma once
#include <algorithm>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

// Texts by name, in the order in which the names first came.
class OrderedTexts {
public:
  using Entry = std::pair<std::string, std::string>;
  OrderedTexts() = default;
  OrderedTexts(std::initializer_list<Entry> entries) {
    for (auto& [name, text] : entries) (*this)[name] = text;
  }

  std::string& operator[](std::string_view name) {
    const auto found = std::ranges::find(entries, name, &Entry::first);
    // A new entry may move the vector's storage, so references and pointers handed out earlier end
    // here.
    return found != entries.end() ? found->second : entries.emplace_back(name, "").second;
  }
  const std::string* Find(std::string_view name) const {
    const auto found = std::ranges::find(entries, name, &Entry::first);
    return found != entries.end() ? &found->second : nullptr;
  }

  auto begin() const { return entries.begin(); }
  auto end() const { return entries.end(); }
  size_t size() const { return entries.size(); }
  bool empty() const { return entries.empty(); }

private:
  std::vector<Entry> entries;
};
