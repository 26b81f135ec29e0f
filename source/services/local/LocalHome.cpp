/*
 * Gives the local services their common ground: it reads services.json once at construction,
 * decides from it whether an operation may succeed, delays answers and keeps files. CanDo joins
 * being offline with the failures that the settings ask for. Write and Read take names, not paths,
 * and WriteToCloud puts a check for links before Write.
 */
#include "services/local/LocalHome.h"

#include "engine/base/File.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/ReadNumber.h"
#include "engine/screen/Canvas.h"
#include "engine/tree/Engine.h"
#include "framework/boot/KVX.h"
#include "framework/media/PrefabManager.h"

namespace fs = std::filesystem;

// folder is declared before answers and so is set first; answers can then copy it, while home has
// already been moved from.
LocalHome::LocalHome(fs::path home, fs::path given)
    : folder(std::move(home)), answers(given.empty() ? folder : std::move(given)) {
  const fs::path file = answers / "services.json";
  const auto text = File::Read(file);
  // Without the file the default settings stay, with no variables and no pushes.
  if (!text) return;
  if (auto read = FromJson<LocalSettings>(*text))
    settings = *read;
  else
    Log::Warning(file.string() + " is no JSON: the local services answer as usual");
  if (const auto trials = Json::Members(Json::At(*text, "variables").value_or("{}")))
    for (auto& [name, value] : *trials) variables[name] = Json::Unquote(value);
  ReadPushes(*text);
}

void LocalHome::ReadPushes(const std::string& json) {
  for (int i = 0; const auto push = Json::At(json, "pushes[" + std::to_string(i) + "]"); ++i) {
    Push& read = pushes.emplace_back();
    ReadNumber(Json::At(*push, "at").value_or("0"), read.at);
    if (const auto data = Json::Members(Json::At(*push, "data").value_or("{}")))
      for (auto& [name, value] : *data) read.data[name] = Json::Unquote(value);
  }
}

// A relative settings.cloud counts from the answers folder, an absolute one replaces it.
fs::path LocalHome::Cloud() const { return settings.cloud.empty() ? folder / "cloud" : answers / settings.cloud; }

bool LocalHome::IsOnline() const {
  const double played = GetEngine().clock.Played();
  // With offlineFrom 60 and offlineFor 30 the game is offline from 60 s up to, but not at, 90 s;
  // with 0 for offlineFor it never is.
  return played < settings.offlineFrom || played >= settings.offlineFrom + settings.offlineFor;
}

bool LocalHome::CanDo(std::string_view operation) const {
  return IsOnline() && std::ranges::find(settings.fails, operation) == settings.fails.end();
}

Object& LocalHome::PutInFront(const char* layout) {
  Log::Message(std::string("on this device: ") + layout);
  return KVX.Prefab->GetClone(layout, &GetEngine().Screens(), layout);
}

void LocalHome::Answer(std::function<void()> answer) { GetEngine().mainThread.Post(std::move(answer)); }

// The answer is taken by value, because the coroutine outlives the call that starts it.
static Routine Later(float seconds, std::function<void()> answer) {
  co_await Wait{seconds};
  answer();
}

void LocalHome::Answer(float after, std::function<void()> answer) { StartRoutine(Later(after, std::move(answer))); }

void LocalHome::Send(const std::string& text) {
  Write(folder / "outbox", std::to_string(GetEngine().clock.Now()) + ".txt", text);
}

static bool IsName(const std::string& name) {
  return !name.empty() && name[0] != '.' && name.find_first_of("/\\") == name.npos;
}

bool LocalHome::Write(const fs::path& folder, const std::string& name, const std::string& bytes) {
  std::error_code error;
  if (!IsName(name)) return false;
  fs::create_directories(folder, error);
  const fs::path fresh = folder / (name + ".new");
  if (!File::Write(fresh, bytes)) return false;
  // Renaming within one folder puts the finished file in the place of the old one; a write that
  // fails before this leaves the old one untouched.
  fs::rename(fresh, folder / name, error);
  return !error;
}

// Whoever shares the cloud may have put links into it.
bool LocalHome::WriteToCloud(const fs::path& place, const std::string& name, const std::string& bytes) const {
  fs::path at = Cloud();
  std::error_code none;
  // Each folder on the way is tested: for "db/x" first db, then db/x.
  for (const fs::path& step : place)
    if (fs::is_symlink(at /= step, none)) return false;
  return Write(at, name, bytes);
}

std::optional<std::string> LocalHome::Read(const fs::path& folder, const std::string& name) {
  return IsName(name) ? File::Read(folder / name) : std::nullopt;
}
