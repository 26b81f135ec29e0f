#pragma once
#include <optional>
#include <string>

#include "framework/platform/AdsType.h"

// What the ad service tells, each in a frame of its own.
class AdEvents {
public:
  virtual void OnStarted() = 0;
  virtual void OnLoaded(AdsType type) = 0;
  virtual void OnLoadFailed(AdsType type) = 0;  // some seconds after the request, as it is repeated at once
  virtual void OnShown(AdsType type) = 0;
  virtual void OnShowFailed(AdsType type, int error) = 0;
  virtual void OnClicked(AdsType type) = 0;
  virtual void OnReward(const std::string& label, int amount) = 0;
  virtual void OnHidden(AdsType type) = 0;

protected:
  ~AdEvents() = default;
};

// What the game asks of the service that brings ads.
class AdService {
public:
  virtual ~AdService() = default;

  virtual void Start(AdEvents& events, const std::string& key) = 0;
  // What the player allows: ads chosen for them, and tracking over other apps. May come before the start.
  virtual void SetConsent(bool allowed) = 0;
  virtual void SetTracking(bool allowed) = 0;
  virtual void Load(AdsType type, const std::string& unit) = 0;
  virtual void LoadBanner(const std::string& unit, bool atBottom) = 0;
  virtual bool IsReady(AdsType type) const = 0;
  virtual void Show(AdsType type, const std::string& placement) = 0;
  virtual void ShowBanner(bool on) = 0;
  virtual std::optional<std::string> Variable(const std::string& id) const = 0;  // of the running trials of variants
};
