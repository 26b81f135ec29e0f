#pragma once
#include "framework/platform/AdService.h"

class LocalHome;
class Object;

// Plays a little film of our own where an ad would be.
class LocalAds : public AdService {
public:
  explicit LocalAds(LocalHome& home) : home(home) {}

  void Start(AdEvents& events, const std::string& key) override;
  void SetConsent(bool) override {}
  void SetTracking(bool) override {}
  void Load(AdsType type, const std::string&) override { Load(type); }
  void LoadBanner(const std::string&, bool) override { Load(AdsType::Banner); }
  bool IsReady(AdsType type) const override { return isReady[int(type)]; }
  void Show(AdsType type, const std::string& placement) override;
  void ShowBanner(bool on) override;
  std::optional<std::string> Variable(const std::string& id) const override;

private:
  void Load(AdsType type);

  LocalHome& home;
  AdEvents* events = nullptr;
  Object* banner = nullptr;                 // from its first showing on
  bool isReady[3] = {}, isLoading[3] = {};  // by AdsType
};
