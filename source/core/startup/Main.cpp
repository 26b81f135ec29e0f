/*
 * Receives the application's events and the platform's messages and passes them on to the game
 * manager and the services. OnCreate builds the scene and asks for consent, Init loads the save
 * and makes the services, and GameSupport calls InitGameplay when its wait is over. Two flags mark
 * the way: initialized keeps frames, pauses and quitting out until user data and services exist,
 * and gameReady says that GameManager::Init has run. The user data is one object shared with the
 * game manager, and Save writes it together with the tracking data.
 */
#include "core/startup/Main.h"

#include <stdexcept>

#include "core/data/GameConfig.h"
#include "core/data/Parameter.h"
#include "core/data/TextConfig.h"
#include "core/save/CloudSave.h"
#include "core/save/GetCloudPreviewDataSource.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Loaders.h"
#include "core/time/TimeManager.h"
#include "debug/DebugHandler.h"
#include "engine/app/Application.h"
#include "engine/base/Json.h"
#include "engine/scene/PlacedObject.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Widget.h"
#include "framework/boot/AppManager.h"
#include "framework/boot/GDPRManager.h"
#include "framework/boot/KVX.h"
#include "framework/copy/Say.h"
#include "framework/media/AssetBundleManager.h"
#include "framework/media/PrefabManager.h"
#include "framework/online/InboxManager.h"
#include "framework/platform/GoogleCloudSaveResponse.h"
#include "framework/platform/NativeWrapper.h"
#include "framework/save/SaveDataManager.h"
#include "services/analytics/TrackingHandler.h"
#include "services/cloud/FirebaseHandler.h"
#include "services/local/LocalServices.h"
#include "services/notifications/NotificationHandler.h"
#include "services/social/ShareHandler.h"
#include "services/store/IAPHandler.h"
#include "ui/frame/UIManager.h"

Main::Main(Application& app) : app(app), GameVersion(GAME_VERSION) {}
Main::~Main() = default;

void Main::OnCreate() {
  Engine& engine = app.engine;
  appManager = &engine.Root().Add(std::make_unique<Object>("AppManager")).AddComponent<AppManager>();
  // After a failure here, initialized stays false, so OnFrame, OnPause and OnQuit return at once.
  if (!appManager->Init(app.data, LocalServices(*appManager->object, app.data, app.options.services)))
    return;  // the log says why
  LoadScene();
  // Needs the scene, because the "ready" answer reads gameManager.
  AnswerScripts();
  appManager->CheckConsent({this, &Main::Init}, engine.Screens());
}

// The object tree takes ownership of the loaders; the pointer kept here only borrows them. The
// game manager comes from the port's scene and the UI manager from a layout, so the two are linked
// by hand, before Load and GameManager's own steps use them.
void Main::LoadScene() {
  Engine& engine = app.engine;
  loaders = static_cast<Loaders*>(
      &engine.Root().Add(std::make_unique<Object>("loaders")).Add(std::make_unique<Loaders>(engine)));
  KVX.Prefab->Init([this](const std::string& path, Object& parent) { return loaders->LoadTemplate(path, parent); });
  loaders->faults.Warn();
  gameManager = loaders->scene.Load("port", engine.Port()).Get<GameManager>();
  gameManager->main = this;
  gameManager->uiManager = loaders->layouts.Load("UIManager", engine.Screens()).Get<UIManager>();
  gameManager->uiManager->game = gameManager;
}

void Main::Init() {
  if (gameReady) return;
  appManager->BootUp();
  loaders->layouts.SetTexts([](const std::string& name) {
    const std::string& text = Say(name);
    // The text "null" is turned into no text at all, so the layouts are not handed that word to
    // show.
    return text == "null" ? std::nullopt : std::optional(text);
  });
  gameConfig = std::make_unique<GameConfig>();
  gameSupport = std::make_unique<GameSupport>();
  debugHandler = std::make_unique<DebugHandler>();
  Load();
  debugHandler->Init(*this);
  gameSupport->Init(*this);
  appManager->FinishInitialize();
  // Set last, because from here on OnFrame drives the support, the game manager and the debug
  // handler.
  initialized = true;
}

void Main::Load() {
  auto found = KVX.Save->GetData<UserData>(Parameter::USERDATA_KEY);
  firstTimePlaying = !found;
  // Both pointers share one object, so what the game changes is what Save writes. Without a stored
  // record the game begins with a default UserData.
  gameManager->userData = userData = std::make_shared<UserData>(found ? std::move(*found) : UserData());
  userData->Init(firstTimePlaying, GameVersion);
}

void Main::Save() {
  gameManager->StampPlayedTime();
  // Both records are handed over inside one write with a single result, so a failure counts for
  // the pair.
  const bool isWritten = KVX.Save->InOneWrite([this] {
    KVX.Save->SetData(Parameter::USERDATA_KEY, *userData);
    KVX.Save->SetData(Parameter::TRACKINGDATA_KEY, *gameSupport->trackingHandler->trackingData);
  });
  // The alert appears once for each run of failures: with fail, fail, success, fail it shows at
  // the first and the fourth save, since a success resets the flag.
  if (!isWritten && !isToldOfFullDisk)
    gameSupport->nativeWrapper->ShowAlert(TextConfig::UNSAVED_TITLE, TextConfig::UNSAVED_TEXT);
  isToldOfFullDisk = !isWritten;
}

static std::optional<std::string> At(auto& record, const std::string& path) {
  return Json::At([&record](Archive& archive) { archive.Value(record); }, path);
}

// `save` holds every stored record as it would be written now.
void Main::AnswerScripts() {
  app.answers["ready"] = [this](auto&) { return gameManager->IS_GAME_READY ? "true" : "false"; };
  app.answers["save"] = [this](const std::string& path) {
    // The path is split at its first dot: "a.b.c" gives the key "a" and the inside "b.c", and
    // without a dot the inside is empty.
    const size_t end = path.find('.');
    const std::string key = path.substr(0, end), inside = end == path.npos ? "" : path.substr(end + 1);
    // The user and tracking records are read from memory, because the stored copies are only as
    // fresh as the last save. Other keys, and everything asked before Init is through, come from
    // the store.
    if (initialized && key == Parameter::USERDATA_KEY) return At(*userData, inside);
    if (initialized && key == Parameter::TRACKINGDATA_KEY)
      return At(*gameSupport->trackingHandler->trackingData, inside);
    return Json::At(KVX.Save->AsJson(), path);
  };
}

void Main::InitGameplay() {
  gameSupport->firebaseHandler->RequestPushNotifPermission();
  // Zero means that no notification launched the game. Any other type takes the path of a
  // notification received during play, which also clears the stored type.
  if (const int type = gameSupport->nativeWrapper->GetLaunchedFromLocalNotificationType())
    OnReceivedLocalNotification(std::to_string(type));
  gameManager->Init(*this);
  gameReady = true;
}

void Main::OnFrame() {
  if (!initialized) return;
  const float dt = app.engine.clock.Frame();
  // The support goes first: in the frame that ends its wait it calls InitGameplay, so
  // GameManager::Init has run before that frame's DoUpdate. In the frames before, DoUpdate is
  // called without that Init.
  gameSupport->Update(dt);
  gameManager->DoUpdate(dt);
  debugHandler->Tick();
  debugHandler->DrawOverlay();
}

void Main::OnPause(bool paused) {
  if (!initialized) return;
  if (paused) {
    gameManager->ApplicationPause(true, false);
    // An ad or a purchase can pause the application although the player has not left, so the
    // session is then neither ended nor saved here.
    if (!gameSupport->HasAnyProcess()) SuspendGame();
    return;
  }
  // Kept in a local, because the next line clears the flag and the answer is needed twice below.
  const bool fromBackground = gameSupport->nativeWrapper->IsFromBackground();
  gameSupport->nativeWrapper->ClearFromBackgroundFlag();
  gameManager->ApplicationPause(false, fromBackground);
  gameSupport->trackingHandler->trackingData->SetStartTime(app.engine.clock.Now() / 1000);
  gameSupport->notificationHandler->CancelAllLocalNotification();
  if (fromBackground) KVX.Inbox->SyncInbox();
}

// A game that ends on the way to another world begins again where it set out, so that no port's earnings are lost.
void Main::SuspendGame() {
  const bool isOnTheWay = gameManager->isChangingWorld;
  if (gameReady) {
    // The stamp and the end of the session come before Save, which writes both the user data and
    // the tracking data; done later, they would miss this write.
    if (gameManager->IS_IN_EVENT_WORLD && !isOnTheWay) StampEventWorld();
    gameSupport->trackingHandler->TrackSessionEnd();
    gameSupport->notificationHandler->ScheduleLocalNotification();
  }
  if (!isOnTheWay) Save();
}

// What the event's port earns without the player counts from now on.
void Main::StampEventWorld() {
  const int64_t now = gameManager->timeManager->now;
  PlayerWorldData& world = *userData->gameplayData->currentWorldData;
  world.lastClaimedTime = world.eventData->lastClaimPassengerTime = now;
}

// Unlike a pause, quitting does not ask HasAnyProcess: no later moment would come to save.
void Main::OnQuit() {
  if (!initialized) return;
  gameManager->ApplicationQuit();
  SuspendGame();
}

// The callback waits in onPlatformSignIn until OnPlatformServiceSignedIn takes it out. There is
// room for one, so a second request before the answer replaces the first, and a failed sign-in
// drops it.
void Main::DoAfterSignInPlatform(Callback<> callback) {
  onPlatformSignIn = [this, callback] {
    callback();
    gameManager->cloudSave->GetCloudDataPreview(GetCloudPreviewDataSource::GooglePlay);
  };
  gameSupport->nativeWrapper->SignInToPlatformService(false);
}

void Main::OnInternetAvailabilityChanged(const std::string& online) {
  if (!initialized) return;
  internetAvailable = online == "1";
  if (internetAvailable && gameReady) SignInAgain();
  // Asks IS_GAME_READY, not gameReady, which is already true while the start is still under way;
  // there SyncTime has its own retry. The empty callback makes the game resume once the connection
  // is back.
  if (!internetAvailable && gameManager->IS_GAME_READY) gameManager->CheckInternetStatus({});
}

// What a start without a connection has asked for in vain. Nobody who has signed out is asked again.
void Main::SignInAgain() {
  NativeWrapper& phone = *gameSupport->nativeWrapper;
  // A signed-in player gets the store at once. Otherwise the sign-in is tried, and the store opens
  // when its answer reaches OnPlatformServiceSignedIn.
  if (phone.IsPlatformServiceSignedIn())
    gameSupport->iapHandler->InitIAP();
  else if (!onPlatformSignIn)  // otherwise the player is just being asked
    phone.SignInToPlatformService(true);
}

void Main::OnNativeAlertClicked(const std::string& clicked) {
  // Until "1" arrives, HasAnyProcess counts the alert as under way, and a pause does not suspend
  // the game.
  if (clicked == "1") gameSupport->nativeWrapper->nativeAlertShowing = false;
}

void Main::OnBackButtonPressed(const std::string& pressed) {
  // The press can come before the scene exists, hence the test of gameManager. The consent screen
  // is asked first, and only a press it does not take reaches the game.
  if (pressed == "1" && gameManager && !KVX.GDPR->OnBackButton()) gameManager->OnBackButtonPressed();
}

void Main::OnShareSuccess(const std::string& result) { gameSupport->shareHandler->OnShareSuccess(result); }
void Main::OnShareFailed(const std::string& result) { gameSupport->shareHandler->OnShareFailed(result); }

void Main::OnReceivedLocalNotification(const std::string&) {
  gameSupport->nativeWrapper->ClearLaunchedFromLocalNotificationType();
}

// The store opens without an account, too: players see its prices, and get what they have paid for.
void Main::OnPlatformServiceSignedIn(const std::string& signedIn) {
  // Emptied before the callback runs, so it cannot run twice, and a request made from inside it is
  // kept for the next answer.
  const Callback<> wanted = std::exchange(onPlatformSignIn, {});  // by whoever asked the player to sign in
  gameSupport->iapHandler->InitIAP();
  if (signedIn != "1") return;
  wanted();
  if (gameManager->IS_GAME_READY) gameManager->cloudSave->OnGooglePlayLoginSuccess();  // the start looks for itself
}

void Main::OnGoogleCloudSaveFinished(const std::string& response) {
  // A response that cannot be read becomes a default one, so cloudSave hears of the end in either
  // case.
  gameManager->cloudSave->OnGooglePlayDataFinish(
      FromJson<GoogleCloudSaveResponse>(response).value_or(GoogleCloudSaveResponse()));
}
