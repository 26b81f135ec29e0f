#include "core/data/GameConfig.h"

#include <set>

#include "core/data/Wrapper.h"
#include "engine/base/Log.h"

namespace {
const std::set<std::string> kNeverRemote = {"speedUpConfigs_deprecated", "stackingAdConfigs"};

struct DefaultsWriter {
  std::map<std::string, std::string>& defaults;

  template <class T>
  void Member(const char* key, std::vector<T>&) {
    defaults[key] = "";
  }
  void Member(const char* key, auto& record) { defaults[key] = ToJson(record); }
};

template <class T>
void Read(const std::string& json, std::optional<T>& record) {
  record = FromJson<T>(json);
}
template <class T>
void Read(const std::string& json, std::optional<std::vector<T>>& list) {
  list = Wrapper<T>::FromList(json);
}

bool IsComplete(const std::vector<IAPConfig>& products) { return products.size() == IAPConfig::GetDefault().size(); }
template <class T>
bool IsComplete(const std::vector<T>& list) {
  return !list.empty();
}
bool IsComplete(const auto&) { return true; }

struct RemoteReader {
  const std::map<std::string, std::string>& values;

  template <class T>
  void Member(const char* key, T& field) {
    const auto value = values.find(key);
    if (value == values.end() || value->second.empty() || kNeverRemote.contains(key)) return;
    std::optional<T> read;
    Read(value->second, read);
    if (read && IsComplete(*read))
      field = std::move(*read);
    else
      Log::Warning(std::string("remote configuration: ") + key + " is left out, it cannot be used");
  }
};
}  // namespace

std::map<std::string, std::string> GameConfig::Defaults() const {
  std::map<std::string, std::string> defaults;
  DefaultsWriter writer{defaults};
  GameConfig(*this).Fields(writer);
  return defaults;
}

void GameConfig::Take(const std::map<std::string, std::string>& remoteValues) {
  RemoteReader reader{remoteValues};
  Fields(reader);
}
