#pragma once
#include <memory>

class AdsHandler;
class FBHandler;
class FirebaseHandler;
class IAPHandler;
class Main;
class NativeWrapper;
class NotificationHandler;
class OnlineHandler;
class ShareHandler;
class TrackingHandler;

// Owns the handlers of the services, and starts the game once the remote configuration has come.
class GameSupport {
public:
  GameSupport();
  ~GameSupport();

  void Init(Main& main);
  void Update(float dt);
  bool HasAnyProcess() const;  // a purchase, an ad, an alert or a share is under way: nothing may be suspended

  std::unique_ptr<NativeWrapper> nativeWrapper;
  std::unique_ptr<FirebaseHandler> firebaseHandler;
  std::unique_ptr<NotificationHandler> notificationHandler;
  std::unique_ptr<TrackingHandler> trackingHandler;
  std::unique_ptr<IAPHandler> iapHandler;
  std::unique_ptr<AdsHandler> adsHandler;
  std::unique_ptr<FBHandler> fbHandler;
  std::unique_ptr<ShareHandler> shareHandler;
  std::unique_ptr<OnlineHandler> onlineHandler;

private:
  Main* main = nullptr;
  bool doOnce = false;  // gameplay has been started
  float dtBuff = 0;     // s waited for the remote configuration
};
