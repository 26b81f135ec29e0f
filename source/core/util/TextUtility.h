#pragma once
#include <optional>
#include <string_view>
#include <vector>

// Reads the cells of tables. What is no number reads as 0.
namespace TextUtility {

std::string_view Trim(std::string_view text);          // without the blanks around it
std::optional<int> ParseWhole(std::string_view text);  // nothing when it is no whole number
inline int ParseInt(std::string_view text) { return ParseWhole(text).value_or(0); }
float ParseFloat(std::string_view text);
double ParseDouble(std::string_view text);
std::vector<int> ParseVersion(std::string_view text);  // "1.10.0": its numbers, to be compared

}  // namespace TextUtility
