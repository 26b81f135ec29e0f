#include "services/analytics/TrackingHandler.h"

#include "core/data/Parameter.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/tree/Engine.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/NativeWrapper.h"
#include "framework/platform/TrackingManager.h"
#include "framework/save/SaveDataManager.h"
#include "ui/frame/UIManager.h"

int64_t TrackingHandler::Now() const { return game->GetEngine().clock.Now() / 1000; }

void TrackingHandler::Init() {
  if (auto saved = KVX.Save->GetData<TrackingData>(Parameter::TRACKINGDATA_KEY)) {
    *trackingData = std::move(*saved);
    trackingData->SetStartTime(Now());
  } else {
    trackingData->Init(game->main->gameSupport->nativeWrapper->GetBundleAppVersion(), Now());
  }
}

void TrackingHandler::InitTracking() {
  KVX.Tracking->Init({this, &TrackingHandler::OnError});
  SetUserProperty();
  KVX.Firebase->FetchOnlineConfig();
}

void TrackingHandler::OnError() { game->uiManager->ShowPopupSomethingWrong(); }

// Play time. In the background nothing is counted until the game is back, then all of it.
void TrackingHandler::Update(float dt) {
  constexpr float kUpdateTick = 5;  // s
  dtBuff += dt;
  if (dtBuff < kUpdateTick) return;
  const int64_t now = Now();
  const int passed = lastRecordedTime ? int(now - lastRecordedTime) : int(kUpdateTick);
  trackingData->playTimeActiveInSeconds += passed;
  trackingData->playTimeTotalInSeconds += passed;
  lastRecordedTime = now;
  dtBuff = 0;
}

TrackingDataGamePlay& GamePlayData(const GameManager& game) {
  return *game.main->gameSupport->trackingHandler->trackingData->gamePlayData;
}
