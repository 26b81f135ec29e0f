/*
 * Creates the service handlers, passes frames to some of them, and holds gameplay back until the
 * remote configuration has arrived or the wait is over. Init must come first, since Update and
 * HasAnyProcess use the handlers without checking them. Each handler but the native wrapper gets a
 * pointer to the game manager.
 */
#include "core/startup/GameSupport.h"

#include "core/startup/Main.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/NativeWrapper.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/TrackingHandler.h"
#include "services/cloud/FirebaseHandler.h"
#include "services/notifications/NotificationHandler.h"
#include "services/online/OnlineHandler.h"
#include "services/social/FBHandler.h"
#include "services/social/ShareHandler.h"
#include "services/store/IAPHandler.h"

GameSupport::GameSupport() = default;
GameSupport::~GameSupport() = default;

void GameSupport::Init(Main& owner) {
  main = &owner;
  const auto make = [&owner](auto& handler) {
    // The type is read from the unique_ptr itself, so make(adsHandler) builds an AdsHandler. All
    // handlers are made before the first Init below.
    handler = std::make_unique<typename std::remove_reference_t<decltype(handler)>::element_type>();
    handler->game = owner.gameManager;
  };
  nativeWrapper = std::make_unique<NativeWrapper>(*KVX.Native);
  make(firebaseHandler);
  make(notificationHandler);
  make(trackingHandler);
  make(iapHandler);
  make(adsHandler);
  make(fbHandler);
  make(shareHandler);
  make(onlineHandler);

  nativeWrapper->Init(owner);
  owner.internetAvailable = nativeWrapper->IsInternetAvailable();
  firebaseHandler->Init();
  trackingHandler->Init();
  notificationHandler->Init();
  adsHandler->Init();
  fbHandler->Init();
  onlineHandler->Init();
}

void GameSupport::Update(float dt) {
  constexpr float kOnlineConfigWaitTime = 30;  // s
  dtBuff += dt;
  // Without a configuration the start still happens: at 0.5 s a frame, the sixtieth frame brings
  // dtBuff to 30. doOnce then keeps this block from running again.
  if (!doOnce && (KVX.Firebase->IsOnlineConfigRetrieved() || dtBuff >= kOnlineConfigWaitTime)) {
    firebaseHandler->LoadResources();
    nativeWrapper->SignInToPlatformService(false);
    adsHandler->InitAds();
    doOnce = true;
    dtBuff = 0;
    main->InitGameplay();
  }
  notificationHandler->Update(dt);
  trackingHandler->Update(dt);
  adsHandler->Update(dt);
  iapHandler->Update(dt);
}

bool GameSupport::HasAnyProcess() const {
  return iapHandler->IsProcessingIAP() || nativeWrapper->nativeAlertShowing || adsHandler->IsShowingAds() ||
         fbHandler->IsProcessingFB() || shareHandler->processingShare;
}
