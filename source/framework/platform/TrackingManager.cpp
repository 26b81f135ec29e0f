#include "framework/platform/TrackingManager.h"

#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/GDPRManager.h"
#include "framework/boot/KVX.h"

TrackingManager::~TrackingManager() {
  if (initialized) Log::Listen({});
}

void TrackingManager::Init(Callback<> onError) {
  Log::Listen([this, onError](Log::Kind kind, const std::string& text) {
    if (kind != Log::Kind::Error) return;
    mainThread.Post([=, this] {
      analytics.Report(text);
      onError();
    });
  });
  analytics.Start(KVX.Config->GetAttributionKey());
  analytics.SetCollecting(KVX.GDPR->data.analyticsEnabled);
  initialized = true;
}

void TrackingManager::TrackFirebaseEvent(const std::string& name, const Parameters& parameters) {
  if (KVX.Config->isTrackingEnabled) analytics.Event(name, parameters);
}

void TrackingManager::TrackFacebookEvent(const std::string& name, const Parameters& parameters) {
  TrackFacebookEventWithVal(name, 0, parameters);
}

void TrackingManager::TrackFacebookEventWithVal(const std::string& name, float value, const Parameters& parameters) {
  if (KVX.Config->isTrackingEnabled) analytics.SocialEvent(name, value, parameters);
}

void TrackingManager::SetCustomerID(const std::string& userId) {
  if (KVX.GDPR->data.analyticsEnabled) analytics.SetUser(userId);
}
