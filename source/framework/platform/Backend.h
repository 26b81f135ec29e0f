#pragma once
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/base/OrderedTexts.h"

// What the game asks of its backend: functions in the cloud, the remote configuration, files and small records in
// folders. Every answer comes in a later frame; the first value says whether all went well.
class Backend {
public:
  using Entries = std::vector<std::pair<std::string, std::string>>;
  virtual ~Backend() = default;

  virtual void SignIn() = 0;  // without a name; until that is done, files and records fail
  virtual void CallFunction(const std::string& name, const Entries& arguments,
                            Callback<bool, const Entries&> onEnd) = 0;
  virtual std::string DeviceId() const = 0;  // the same for the life of the installation, and no other's

  // Messages to the player, each a few texts by name, and the token under which this device gets them.
  virtual void ListenToPushes(Callback<const OrderedTexts&> onMessage, Callback<const std::string&> onToken) = 0;
  virtual void RequestPushPermission() = 0;

  virtual void FetchConfig(Callback<bool> onEnd) = 0;
  virtual std::string ConfigValue(const std::string& key) const = 0;  // as last fetched; empty when there is none

  virtual void WriteFile(const std::string& folder, const std::string& name, const std::string& bytes,
                         Callback<bool> onEnd) = 0;
  virtual void ReadFile(const std::string& folder, const std::string& name,
                        Callback<bool, const std::string&> onEnd) = 0;  // empty when there is none
  virtual void WriteRecord(const std::string& folder, const std::string& name, const std::string& json,
                           Callback<bool> onEnd) = 0;
  virtual void ReadRecord(const std::string& folder, const std::string& name,
                          Callback<bool, const std::string&> onEnd) = 0;  // empty when there is none
};
