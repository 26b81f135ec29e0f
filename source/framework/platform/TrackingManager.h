#pragma once
#include "engine/base/Callback.h"
#include "framework/platform/Analytics.h"

class MainThread;

// Sends what happens in the game to the analytics, as far as the player and the product's settings allow, and every
// error of the log.
class TrackingManager {
public:
  using Parameters = Analytics::Parameters;
  TrackingManager(Analytics& analytics, MainThread& mainThread) : analytics(analytics), mainThread(mainThread) {}
  ~TrackingManager();

  void Init(Callback<> onError);  // hears of every error after its report
  void TrackFirebaseEvent(const std::string& name, const Parameters& parameters);
  void TrackFacebookEvent(const std::string& name, const Parameters& parameters);
  void TrackFacebookEventWithVal(const std::string& name, float value, const Parameters& parameters);
  void SetCustomerID(const std::string& userId);

private:
  Analytics& analytics;
  MainThread& mainThread;
  bool initialized = false;
};
