/*
 * Starts the analytics, applies the player's consent to it, the ads and Facebook, and forwards
 * events. Init ties things together: it listens to the log, creates the TrackingCallbacks object,
 * starts the analytics and then applies consent. It needs the shared KVX services to be in place
 * by then. Events pass only if the configuration enables tracking, while the user id depends on
 * the player's analytics choice.
 */
#include "framework/platform/TrackingManager.h"

#include <stdexcept>

#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/base/ReadNumber.h"
#include "engine/tree/Object.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/GDPRManager.h"
#include "framework/boot/KVX.h"
#include "framework/platform/AdsManager.h"
#include "framework/platform/Analytics.h"
#include "framework/platform/FacebookManager.h"
#include "framework/platform/TrackingCallbacks.h"

TrackingManager::~TrackingManager() {
  // The log listener holds a pointer to this object, so it must go first. Without a finished Init
  // there is nothing to take back.
  if (initialized) Log::Listen({});
}

void TrackingManager::Init(Object& parent, Callback<const std::string&> onConversionData, Callback<> onSupport,
                           Callback<> onError) {
  onReceivedConversionData = std::move(onConversionData);
  onReceivedSupportNotification = std::move(onSupport);
  Log::Listen([this, onError](Log::Kind kind, const std::string& text) {
    if (kind != Log::Kind::Error) return;
    // The report is posted rather than made inside the log call, so the analytics and onError run
    // from mainThread's queue whichever thread logged the error.
    mainThread.Post([=, this] {
      analytics.Report(text);
      onError();
    });
  });
  parent.Add(std::make_unique<Object>("TrackingCallbacks")).AddComponent<TrackingCallbacks>();
  analytics.Start(KVX.Config->GetAttributionKey());
  ApplyConsent();
  initialized = true;
}

void TrackingManager::ApplyConsent() {
  // Two separate answers are used: this one governs tracking and collecting, while the ads also
  // get the advertising choice by itself.
  const bool isAllowed = KVX.GDPR->IsPrivacyDataAuthorized();
  KVX.Ads->SetTracking(isAllowed);
  KVX.Ads->SetConsent(KVX.GDPR->data.advertisingEnabled);
  KVX.Facebook->SetTracking(isAllowed);
  analytics.SetCollecting(isAllowed);
}

void TrackingManager::TrackFirebaseEvent(const std::string& name, const OrderedTexts& parameters) {
  if (KVX.Config->isTrackingEnabled) analytics.Event(name, parameters);
}

void TrackingManager::TrackFacebookEvent(const std::string& name, const OrderedTexts& parameters) {
  TrackFacebookEventWithVal(name, 0, parameters);
}

void TrackingManager::TrackFacebookEventWithVal(const std::string& name, float value, const OrderedTexts& parameters) {
  if (KVX.Config->isTrackingEnabled) analytics.SocialEvent(name, value, parameters);
}

void TrackingManager::TrackAttributionEvent(const std::string&, const AttributionEvent& event) {
  // The token alone identifies the event to the service, so the name is ignored and an event
  // without a token is not sent.
  if (KVX.Config->isTrackingEnabled && !event.eventToken.empty()) analytics.AttributionEvent(event.eventToken);
}

void TrackingManager::SetCustomerID(const std::string& userId) {
  // Checked only at the time of the call: an id refused here is not kept, so it must be set again
  // after the player agrees.
  if (KVX.GDPR->data.analyticsEnabled) analytics.SetUser(userId);
}

void TrackingManager::SetDeviceToken(const std::string& token) { analytics.SetDeviceToken(token); }

void TrackingManager::OnDidReceiveNotificationCount(const std::string& count) {
  int unread = 0;
  // The count comes as text. "3" notifies the listener; "0" or a text that is no number does not.
  if (ReadNumber(count, unread) && unread > 0) onReceivedSupportNotification();
}

void TrackingManager::TestException() {
  try {
    throw std::runtime_error("This exception should be caught");
  } catch (const std::exception& caught) {
    analytics.Report(caught.what());
  }
}

void TrackingManager::TestCrash() { throw std::runtime_error("Uncaught exception created from UI."); }
