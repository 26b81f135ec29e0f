#pragma once
#include <optional>

#include "framework/platform/Analytics.h"

class LocalHome;

// Writes what the game tells into files of the player's folder; it goes no further.
class LocalAnalytics : public Analytics {
public:
  explicit LocalAnalytics(const LocalHome& home) : home(home) {}

  void Start(const std::string& key) override;
  void SetCollecting(bool allowed) override;
  void SetUser(const std::string& id) override { SetProperty("user", id); }
  void SetDeviceToken(const std::string& token) override;
  void SetProperty(const std::string& name, const std::string& value) override;
  void Event(const std::string& name, const OrderedTexts& parameters) override;
  void SocialEvent(const std::string& name, float value, const OrderedTexts& parameters) override;
  void AttributionEvent(const std::string& token) override;
  void Report(const std::string& error) override;

private:
  void Write(const char* file, const std::string& line);

  const LocalHome& home;
  std::optional<bool> isCollecting;                          // not known before the player's consent is
  std::vector<std::pair<const char*, std::string>> waiting;  // for it: files and lines
};
