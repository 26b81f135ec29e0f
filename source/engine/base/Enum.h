#pragma once
#include <array>
#include <string_view>
#include <utility>

// The values of an enumeration with their names, taken from the compiler so that nobody lists them twice. Knows values
// from -1 to 126.
namespace Enum {

template <class T>
struct Entry {
  T value;
  std::string_view name;
};

template <auto value>
constexpr std::string_view NameOf() {  // empty when no member has this value
  std::string_view text = __PRETTY_FUNCTION__;
  text.remove_prefix(text.find("value = ") + 8);
  text = text.substr(0, text.find_first_of(";]"));
  return text[0] == '(' ? std::string_view() : text.substr(text.rfind(':') + 1);
}

template <class T>
constexpr auto List() {
  constexpr auto all = []<int... i>(std::integer_sequence<int, i...>) {
    return std::array{Entry<T>{T(i - 1), NameOf<T(i - 1)>()}...};
  }
  (std::make_integer_sequence<int, 128>());
  constexpr auto count = [](const auto& entries) {
    size_t named = 0;
    for (auto& entry : entries) named += !entry.name.empty();
    return named;
  }(all);
  std::array<Entry<T>, count> members{};
  size_t next = 0;
  for (auto& entry : all)
    if (!entry.name.empty()) members[next++] = entry;
  return members;
}

template <class T>
inline constexpr auto kMembers = List<T>();  // by value

template <class T>
constexpr std::string_view Name(T value) {
  for (auto& member : kMembers<T>)
    if (member.value == value) return member.name;
  return {};
}

template <class T>
constexpr bool IsMember(T value) {
  return !Name(value).empty();
}

}  // namespace Enum
