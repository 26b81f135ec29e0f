#pragma once
#include <filesystem>
#include <functional>
#include <map>
#include <string>
#include <string_view>

#include "engine/base/OrderedTexts.h"
#include "engine/tree/Component.h"
#include "services/local/DeviceSheet.h"
#include "services/local/LocalSettings.h"

class NativeMessages;

// What the local services share: their folder, how they are to answer, and when.
class LocalHome : public Component {
public:
  // The answers are read from the second folder, or from the first when that is empty.
  LocalHome(std::filesystem::path folder, std::filesystem::path answers);

  const std::filesystem::path folder, answers;
  LocalSettings settings;
  std::map<std::string, std::string> variables;  // of trials of variants
  struct Push {
    float at = 0;  // s since the start of the game
    OrderedTexts data;
  };
  std::vector<Push> pushes;        // messages to the player
  NativeMessages* main = nullptr;  // hears of the phone

  std::filesystem::path Cloud() const;  // what the player's other devices see, too
  bool IsOnline() const;
  bool CanDo(std::string_view operation) const;

  template <class T>
  T& OpenSheet() {
    T& opened = *PutInFront(T::kFile).template Get<T>();
    sheet = &opened;
    return opened;
  }
  Object& PutInFront(const char* layout);
  Handle<DeviceSheet> sheet;  // the last one, as long as it is there

  // Runs it in a later frame.
  void Answer(std::function<void()> answer);
  void Answer(float after, std::function<void()> answer);  // s

  void Send(const std::string& text);  // into the outbox: nothing leaves this device

  // A file that is whole or as it was before. Its name must be one: no path.
  static bool Write(const std::filesystem::path& folder, const std::string& name, const std::string& bytes);
  bool WriteToCloud(const std::filesystem::path& place, const std::string& name, const std::string& bytes) const;
  static std::optional<std::string> Read(const std::filesystem::path& folder, const std::string& name);

private:
  void ReadPushes(const std::string& json);
};
