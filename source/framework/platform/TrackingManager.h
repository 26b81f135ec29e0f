#pragma once
#include "engine/base/Callback.h"
#include "engine/base/OrderedTexts.h"

class Analytics;
class MainThread;
class Object;

// An event that the attribution service counts. Without a token it knows nothing of it.
struct AttributionEvent {
  std::string eventToken;
};

// Sends what happens in the game to the analytics, as far as the player and the product's settings allow, and every
// error of the log.
class TrackingManager {
public:
  TrackingManager(Analytics& analytics, MainThread& mainThread) : analytics(analytics), mainThread(mainThread) {}
  ~TrackingManager();

  // Listeners for unread answers of the support, and for every error after its report. Where a player came from is not
  // known yet.
  void Init(Object& parent, Callback<const std::string&> onReceivedConversionData,
            Callback<> onReceivedSupportNotification, Callback<> onError);
  void ApplyConsent();  // the player may change it at any time

  void TrackFirebaseEvent(const std::string& name, const OrderedTexts& parameters);
  void TrackFacebookEvent(const std::string& name, const OrderedTexts& parameters);
  void TrackFacebookEventWithVal(const std::string& name, float value, const OrderedTexts& parameters);
  void TrackAttributionEvent(const std::string& name, const AttributionEvent& event);
  void TrackFirebaseVirtualItem(const std::string& /*item*/, const std::string& /*currency*/, int /*cost*/,
                                int /*quantity*/) {}  // told by an event of its own
  void SetCustomerID(const std::string& userId);
  void SetDeviceToken(const std::string& token);

  void OnConversionDataReceived(const std::string& /*conversionData*/) {}
  void OnDidReceiveNotificationCount(const std::string& count);

  void TestException();  // one that is reported and harms nobody
  void TestCrash();      // one that nobody catches

private:
  Analytics& analytics;
  MainThread& mainThread;
  Callback<const std::string&> onReceivedConversionData;
  Callback<> onReceivedSupportNotification;
  bool initialized = false;
};
