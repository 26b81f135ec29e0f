/*
 * Writes events, properties and attribution calls as one JSON object per line to analytics.log,
 * and error reports as they come to crash.log. All of it passes through Write, which holds lines
 * back until SetCollecting has brought the player's answer, and then appends or drops them.
 */
#include "services/local/LocalAnalytics.h"

#include "engine/base/File.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "services/local/LocalHome.h"

namespace fs = std::filesystem;

// SetProperty("user", "7") becomes {"to":"properties","name":"user","value":"7"}.
static std::string Line(const char* to, const std::string& name, const OrderedTexts& parameters) {
  std::string line = "{\"to\":" + Json::Quote(to) + ",\"name\":" + Json::Quote(name);
  for (auto& [key, value] : parameters) line += "," + Json::Quote(key) + ":" + Json::Quote(value);
  return line + "}";
}

void LocalAnalytics::SetCollecting(bool allowed) {
  isCollecting = allowed;
  // isCollecting must be set before this, or Write would queue the lines again. After a refusal
  // Write drops each of them.
  for (auto& [file, line] : std::exchange(waiting, {})) Write(file, line);
}

void LocalAnalytics::Start(const std::string&) { Write("analytics.log", Line("attribution", "start", {})); }

void LocalAnalytics::SetDeviceToken(const std::string&) {
  Write("analytics.log", Line("attribution", "device token", {}));
}

void LocalAnalytics::AttributionEvent(const std::string& token) {
  Write("analytics.log", Line("attribution", token, {}));
}

void LocalAnalytics::SetProperty(const std::string& name, const std::string& value) {
  Write("analytics.log", Line("properties", name, {{"value", value}}));
}

void LocalAnalytics::Event(const std::string& name, const OrderedTexts& parameters) {
  Write("analytics.log", Line("analytics", name, parameters));
}

void LocalAnalytics::SocialEvent(const std::string& name, float value, const OrderedTexts& parameters) {
  OrderedTexts all = parameters;
  if (value != 0) all["value to sum"] = Shown(value).text;
  Write("analytics.log", Line("social", name, all));
}

void LocalAnalytics::Report(const std::string& error) { Write("crash.log", error); }

// A full file makes room for a new one; the one before is kept.
void LocalAnalytics::Write(const char* name, const std::string& line) {
  constexpr uintmax_t kFull = 1 << 20;  // bytes
  // This asks whether there is an answer at all, not whether it is yes. The queue keeps just the
  // pointer to the name, so callers pass literals.
  if (!isCollecting) waiting.emplace_back(name, line);
  if (!isCollecting.value_or(false)) return;
  const fs::path file = home.folder / name;
  std::error_code error;
  fs::create_directories(home.folder, error);
  // For a file that does not exist yet, error is set and no renaming is tried.
  const uintmax_t size = fs::file_size(file, error);
  if (!error && size > kFull) fs::rename(file, file.string() + ".old", error);
  File::Append(file, line + "\n");
}
