/*
 * Answers backend calls from the device itself: functions from the clock and the settings, the
 * configuration from a JSON file, files and records from folders in the cloud folder. The work is
 * done during the call, and the callback follows through home.Answer in a later frame. home.CanDo
 * can make an operation fail by its name or because the game is offline. ConfigValue gives empty
 * texts until a FetchConfig has succeeded.
 */
#include "services/local/LocalBackend.h"

#include "core/data/EventWorldConfig.h"
#include "core/time/TimeUtil.h"
#include "engine/base/File.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/tree/Engine.h"
#include "services/local/LocalHome.h"

namespace fs = std::filesystem;

void LocalBackend::CallFunction(const std::string& name, const Entries& arguments,
                                Callback<bool, const Entries&> onEnd) {
  Entries reply;
  const bool success = home.CanDo(name);
  if (name == "getTime") {
    reply = {{"timestamp", std::to_string(home.GetEngine().clock.Now())}};
  } else if (name == "checkGDPR") {
    const bool forced = !arguments.empty() && !arguments[0].second.empty();
    const char* affected = home.settings.consentArea || forced ? "True" : "False";
    reply = {{"GDPRstatus", affected}, {"countryResult", affected}};
  }
  // A name that is not handled above leaves the reply empty and so fails.
  home.Answer([=] { onEnd(success && !reply.empty(), reply); });
}

std::string LocalBackend::DeviceId() const {
  constexpr char kFile[] = "device";
  // The id is made up once, as 32 hexadecimal digits, and read from the file afterwards, so that
  // it stays the same from run to run.
  if (auto known = LocalHome::Read(home.folder, kFile)) return *known;
  std::string id;
  for (int i = 0; i < 32; ++i) id += "0123456789abcdef"[home.GetEngine().random.Below(16)];
  LocalHome::Write(home.folder, kFile, id);
  return id;
}

void LocalBackend::ListenToPushes(Callback<const OrderedTexts&> onMessage, Callback<const std::string&> onToken) {
  home.Answer([=, this] { onToken(DeviceId()); });
  for (auto& [at, data] : home.pushes) home.Answer(at, [onMessage, data = data] { onMessage(data); });
}

// An event lasts two weeks, the next begins a week later. Between two of them the next is announced.
static std::string WithNextEvent(const std::string& json, int64_t now) {
  using TimeUtil::dayMS;
  constexpr int64_t kFirst = 20'454 * dayMS, kLasts = 14 * dayMS, kEvery = 21 * dayMS;  // from 1 January 2026 on
  auto event = FromJson<EventWorldConfig>(json);
  if (!event) return json;
  // Whole periods since kFirst: on day 20,470, 16 / 21 gives 0 and start is day 20,454. That event
  // ended on day 20,468, so the last step moves on to day 20,475.
  int64_t start = kFirst + (now - kFirst) / kEvery * kEvery;
  // Division rounds toward zero, so day 20,450 also gives 20,454, which is still to come. One step
  // back to 20,433 makes start the latest one not after now, as the next test expects.
  if (start > now) start -= kEvery;  // before the first one
  if (now >= start + kLasts) start += kEvery;
  event->startDate = TimeUtil::ToDateString(start, true);
  event->endDate = TimeUtil::ToDateString(start + kLasts, true);
  event->eventID += " " + TimeUtil::ToDateString(start, false);
  return ToJson(*event);
}

void LocalBackend::FetchConfig(Callback<bool> onEnd) {
  constexpr char kFile[] = "remote_config.json";
  auto text = LocalHome::Read(home.answers, kFile);
  const bool isOwn = !text;
  if (isOwn) text = home.GetEngine().assets.Read(kFile);
  auto fetched = Json::Members(text.value_or("{}"));
  // Dates are moved only in the configuration that comes with the game; a file in the answers
  // folder is taken as written.
  if (isOwn && fetched)
    if (auto event = fetched->find("eventWorldConfig"); event != fetched->end())
      event->second = WithNextEvent(event->second, home.GetEngine().clock.Now());
  if (!fetched) Log::Warning("remote_config.json is no JSON: the game keeps its own configuration");
  const bool success = fetched && home.CanDo("fetch");
  home.Answer([=, this] {
    // Replaced only on success, so that ConfigValue goes on giving the values of the last fetch
    // that worked.
    if (success) config = *fetched;
    onEnd(success);
  });
}

std::string LocalBackend::ConfigValue(const std::string& key) const {
  const auto found = config.find(key);
  return found == config.end() ? "" : found->second;
}

// The ids of players come from outside, and become file names here.
void LocalBackend::Write(const char* operation, const fs::path& folder, const std::string& id, const char* ending,
                         const std::string& bytes, Callback<bool> onEnd) {
  // The order matters: nothing is written when the operation is set to fail or the id is no plain
  // name.
  const bool success = home.CanDo(operation) && File::IsPlainName(id) && home.WriteToCloud(folder, id + ending, bytes);
  home.Answer([=] { onEnd(success); });
}

// What is there and cannot be read is not the same as none.
void LocalBackend::Read(const char* operation, const fs::path& folder, const std::string& id, const char* ending,
                        Callback<bool, const std::string&> onEnd) {
  const fs::path place = home.Cloud() / folder;
  const auto bytes = LocalHome::Read(place, id + ending);
  // A missing file is a success with an empty text, while an empty or unreadable one is a failure,
  // so a caller can tell "nothing there yet" from "there, but lost".
  const bool isMissing = !bytes && !fs::exists(place / (id + ending));
  const bool isReadable = bytes && !bytes->empty();
  const bool success = home.CanDo(operation) && File::IsPlainName(id) && (isReadable || isMissing);
  home.Answer([=] { onEnd(success, success ? bytes.value_or("") : ""); });
}

void LocalBackend::WriteFile(const std::string& folder, const std::string& name, const std::string& bytes,
                             Callback<bool> onEnd) {
  Write("writeFile", folder, name, "", bytes, std::move(onEnd));
}

void LocalBackend::ReadFile(const std::string& folder, const std::string& name,
                            Callback<bool, const std::string&> onEnd) {
  Read("readFile", folder, name, "", std::move(onEnd));
}

void LocalBackend::WriteRecord(const std::string& folder, const std::string& name, const std::string& json,
                               Callback<bool> onEnd) {
  Write("writeRecord", "db/" + folder, name, ".json", json, std::move(onEnd));
}

void LocalBackend::ReadRecord(const std::string& folder, const std::string& name,
                              Callback<bool, const std::string&> onEnd) {
  Read("readRecord", "db/" + folder, name, ".json", std::move(onEnd));
}
