#pragma once
#include "framework/platform/Analytics.h"

class LocalHome;

// Writes what the game tells into files of the player's folder; it goes no further.
class LocalAnalytics : public Analytics {
public:
  explicit LocalAnalytics(const LocalHome& home) : home(home) {}

  void Start(const std::string&) override {}
  void SetCollecting(bool allowed) override { isCollecting = allowed; }
  void SetUser(const std::string& id) override { SetProperty("user", id); }
  void SetProperty(const std::string& name, const std::string& value) override;
  void Event(const std::string& name, const Parameters& parameters) override;
  void SocialEvent(const std::string& name, float value, const Parameters& parameters) override;
  void Report(const std::string& error) override;

private:
  void Write(const char* file, const std::string& line);

  const LocalHome& home;
  bool isCollecting = true;
};
