/*
 * Owns the handlers for outside services and the wrapper for the native platform. Init makes them
 * all, links them to the game and then starts them one by one; the frame update leads on to the
 * start of the gameplay.
 */
#include "core/GameSupport.h"

#include "core/Main.h"
#include "framework/NativeWrapper.h"
#include "services/AdsHandler.h"
#include "services/FBHandler.h"
#include "services/FirebaseHandler.h"
#include "services/IAPHandler.h"
#include "services/NotificationHandler.h"
#include "services/OnlineHandler.h"
#include "services/ShareHandler.h"
#include "services/TrackingHandler.h"

GameSupport::GameSupport() = default;
GameSupport::~GameSupport() = default;

void GameSupport::Init(Main& owner) {
  main = &owner;
  const auto make = [&owner](auto& handler) {
    handler = std::make_unique<typename std::remove_reference_t<decltype(handler)>::element_type>();
    // Copies the pointer as it is now, so the owner's gameManager must be set before this Init.
    handler->game = owner.gameManager;
  };
  nativeWrapper = std::make_unique<NativeWrapper>();
  make(firebaseHandler);
  make(notificationHandler);
  make(trackingHandler);
  make(iapHandler);
  make(adsHandler);
  make(fbHandler);
  make(shareHandler);
  make(onlineHandler);

  // Starting is a second pass, so every handler exists before the first one starts. The order
  // differs from that of creation: tracking starts before notifications.
  firebaseHandler->Init();
  trackingHandler->Init();
  notificationHandler->Init();
  iapHandler->Init();
  adsHandler->Init();
  fbHandler->Init();
  shareHandler->Init();
  onlineHandler->Init();
}

void GameSupport::Update(float dt) {
  constexpr float kOnlineConfigWaitTime = 30;  // s
  dtBuff += dt;
  if (!doOnce && dtBuff < kOnlineConfigWaitTime) {
    doOnce = true;
    dtBuff = 0;
    main->InitGameplay();
  }
}

// Needs Init to have run, since the wrapper is null before.
bool GameSupport::HasAnyProcess() const { return nativeWrapper->nativeAlertShowing; }
