#pragma once
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>

class Archive;

// JSON as text, for code that passes it on without knowing its records.
namespace Json {
std::string Quote(std::string_view text);
std::string Unquote(const std::string& json);  // the text of a JSON string; anything else as it stands

// The members of an object by name, each as its own JSON text; nothing when the text is no JSON object.
std::optional<std::map<std::string, std::string>> Members(const std::string& json);

// The value at a path like "gameplayData.worldData[1].counters[0].level", as JSON; nothing when there is none.
std::optional<std::string> At(const std::string& json, std::string_view path);
std::optional<std::string> At(const std::function<void(Archive&)>& walk, std::string_view path);  // in a record, fast
}  // namespace Json
