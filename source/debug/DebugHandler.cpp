/*
 * Creates the debug overlay when the game was started for it, and passes the frame's calls on. An
 * empty overlay pointer means that the tools are off, and the public methods then do nothing. Init
 * comes first, InitGameDebug fills the tabs once, then Tick and DrawOverlay follow.
 */
#include "debug/DebugHandler.h"

#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "debug/overlay/DebugManager.h"
#include "debug/overlay/DebugTab.h"
#include "engine/app/Application.h"
#include "framework/boot/KVX.h"

DebugHandler::DebugHandler() = default;
DebugHandler::~DebugHandler() {
  // KVX holds a bare pointer to the overlay, which is destroyed right after this. Without an
  // overlay the pointer was never set here and is left alone.
  if (overlay) KVX.Debug = nullptr;
}

void DebugHandler::Init(Main& itsMain) {
  if (!itsMain.app.options.debug) return;
  main = &itsMain;
  game = main->gameManager;
  overlay = std::make_unique<DebugManager>();
  KVX.Debug = overlay.get();
  overlay->Init(main->app.engine);
  overlay->SetVersion(main->GameVersion);
}

void DebugHandler::InitGameDebug() {
  if (!overlay) return;
  GDPR_TAB();
  InitDebugHud();
  InitGameData();
  InitGameState();
  InitPassenger();
  InitTutorial();
  InitBooster();
  InitFeature();
  InitStaffDebug();
  InitRocketInspector();
  InitCashTruck();
  InitGacha();
  InitTimeSetting();
  InitDatabase();
  InitVIP();
  InitInventoryDebug();
  InitParticle();
  InitCameraSetting();
  InitTrain();
  InitRocket();
  InitCheat();
  InitErrorTest();
  InitCandyGenerator();
  InitDailyReward();
  InitCloudSave();
  InitEventWorld();
  InitEventMilestone();
  InitPermanentBooster();
  InitEarningMultiplier();
  InitVendingMachine();
  InitDebugGoldenPass();
  InitDebugAirportLevel();
  InitFacility();
  InitFramework();
  InitServices();
  overlay->FinishInitialize();
}

void DebugHandler::Tick() {
  if (overlay) overlay->Tick();
}

void DebugHandler::DrawOverlay() {
  if (overlay) overlay->DrawOverlay();
}

// Needs the game pointer, which Init sets only in a debug start.
DebugTab DebugHandler::Tab(const std::string& name) const { return {*game, name}; }

void DebugHandler::Quit() { main->app.engine.device.quits = true; }
