/*
 * Declares a backend that needs no network. Files and records share one path: the public methods
 * for them go to the private Write and Read, records under "db/" and with the ending ".json",
 * files under their plain names. Callers get results through callbacks, except from DeviceId and
 * ConfigValue, which return them.
 */
#pragma once
#include <filesystem>
#include <map>

#include "framework/platform/Backend.h"

class LocalHome;

// The backend on this device: the device's clock, remote_config.json, and folders for files and records.
class LocalBackend : public Backend {
public:
  explicit LocalBackend(LocalHome& home) : home(home) {}

  void SignIn() override {}
  void CallFunction(const std::string& name, const Entries& arguments, Callback<bool, const Entries&> onEnd) override;
  std::string DeviceId() const override;

  void ListenToPushes(Callback<const OrderedTexts&> onMessage, Callback<const std::string&> onToken) override;
  void RequestPushPermission() override {}

  void FetchConfig(Callback<bool> onEnd) override;
  std::string ConfigValue(const std::string& key) const override;

  void WriteFile(const std::string& folder, const std::string& name, const std::string& bytes,
                 Callback<bool> onEnd) override;
  void ReadFile(const std::string& folder, const std::string& name, Callback<bool, const std::string&> onEnd) override;
  void WriteRecord(const std::string& folder, const std::string& name, const std::string& json,
                   Callback<bool> onEnd) override;
  void ReadRecord(const std::string& folder, const std::string& name,
                  Callback<bool, const std::string&> onEnd) override;

private:
  // operation is the name that the settings can list to make the call fail; id must be a plain
  // file name.
  void Write(const char* operation, const std::filesystem::path& folder, const std::string& id, const char* ending,
             const std::string& bytes, Callback<bool> onEnd);
  void Read(const char* operation, const std::filesystem::path& folder, const std::string& id, const char* ending,
            Callback<bool, const std::string&> onEnd);

  LocalHome& home;
  // Values by key, as of the last successful FetchConfig; empty before it.
  std::map<std::string, std::string> config;
};
