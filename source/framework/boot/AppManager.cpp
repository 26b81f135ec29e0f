/*
 * Builds the framework's services, publishes them in KVX and brings them up in steps. Init has to
 * come first: it constructs them and opens the save, and the later steps work through held or KVX.
 * CheckConsent asks the backend about the player's country and passes the outcome to the GDPR
 * manager together with the way on. BootUp starts the services that need it, and FinishInitialize
 * gives the leaderboard its second step.
 */
#include "framework/boot/AppManager.h"

#include "engine/base/Json.h"
#include "engine/tree/Engine.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/GDPRManager.h"
#include "framework/boot/KVX.h"
#include "framework/copy/CopyManager.h"
#include "framework/input/InputManager.h"
#include "framework/media/AssetBundleManager.h"
#include "framework/media/AudioManager.h"
#include "framework/media/PrefabManager.h"
#include "framework/media/VideoManager.h"
#include "framework/online/InboxManager.h"
#include "framework/online/LeaderboardManager.h"
#include "framework/online/OnlineManager.h"
#include "framework/online/WebRequestManager.h"
#include "framework/platform/AdsManager.h"
#include "framework/platform/FacebookManager.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/IAPManager.h"
#include "framework/platform/NotificationManager.h"
#include "framework/platform/Providers.h"
#include "framework/platform/TrackingManager.h"
#include "framework/save/SaveDataManager.h"
#include "framework/util/NetUtility.h"

static Object& AddObject(Object& parent, const char* name) { return parent.Add(std::make_unique<Object>(name)); }

struct AppManager::Held {
  // The providers for social, analytics, backend, ads and billing are dereferenced here, so all
  // five must be set.
  Held(Engine& engine, Object& home, const std::filesystem::path& playerFolder, Providers given)
      : audio(save),
        asset(engine.models),
        copy(engine.assets, playerFolder),
        prefab(AddObject(home, "templates")),
        net(engine.transfers),
        web(AddObject(home, "WebRequestManager").AddComponent<WebRequestManager>()),
        config(engine.assets, engine.device),
        online(web),
        providers(std::move(given)),
        facebook(*providers.social, *providers.analytics),
        firebase(*providers.backend, *providers.analytics),
        ads(*providers.ads),
        iap(*providers.billing),
        tracking(*providers.analytics, engine.mainThread) {}

  // Members are built in the order of these lines, and several keep to what stands above them:
  // audio needs save, online needs web, and facebook to tracking need providers. Moving a line can
  // hand out a reference to something not built yet.
  SaveDataManager save;
  AudioManager audio;
  AssetBundleManager asset;
  CopyManager copy;
  VideoManager video;
  PrefabManager prefab;
  InputManager input;
  NetUtility net;
  // Belongs to its object in the tree below home; this is only a reference to it.
  WebRequestManager& web;
  AppConfig config;
  OnlineManager online;
  InboxManager inbox;
  NotificationManager notif;
  LeaderboardManager leaderboard;
  GDPRManager gdpr;
  Providers providers;
  FacebookManager facebook;
  FirebaseManager firebase;
  AdsManager ads;
  IAPManager iap;
  TrackingManager tracking;
};

AppManager::AppManager() = default;

AppManager::~AppManager() {
  // KVX is emptied while the services still exist, since held goes after this body. Without held,
  // this object never filled it.
  if (held) KVX = {};
}

bool AppManager::Init(const std::filesystem::path& playerFolder, Providers providers) {
  held = std::make_unique<Held>(GetEngine(), *object, playerFolder, std::move(providers));
  KVX = {.Audio = &held->audio,
         .Copy = &held->copy,
         .Video = &held->video,
         .Prefab = &held->prefab,
         .Save = &held->save,
         .Input = &held->input,
         .Asset = &held->asset,
         .Web = &held->web,
         .Net = &held->net,
         .Config = &held->config,
         .GDPR = &held->gdpr,
         .Facebook = &held->facebook,
         .Firebase = &held->firebase,
         .Ads = &held->ads,
         .IAP = &held->iap,
         .Online = &held->online,
         .Notif = &held->notif,
         .Inbox = &held->inbox,
         .Leaderboard = &held->leaderboard,
         .Tracking = &held->tracking,
         .Native = held->providers.phone.get()};
  // KVX is filled before the save opens, and stays filled when this gives false.
  return held->save.Open(playerFolder);
}

// Both arguments are kept because the answer comes later and a retry asks with them again. Only
// the address of the screen is stored, so it has to live until the matter is settled.
void AppManager::CheckConsent(Callback<> goOn, Object& screen) {
  onInitGame = std::move(goOn);
  mainScreen = &screen;
  KVX.Firebase->CheckGDPR({this, &AppManager::OnCheckGDPRFinish}, KVX.Save->GetString("DEBUG_ForceCountryGDPR"));
}

void AppManager::OnCheckGDPRFinish(bool success, const std::string& result) {
  constexpr int kMaxRetry = 3;
  const auto status = success ? Json::At(result, "GDPRstatus") : std::nullopt;  // an answer without it is none
  // With the count beginning at 0, the first two failures make it 1 and 2 and ask again; the third
  // makes it 3 and goes on without an answer.
  if (!status && ++retryTimesGDPR < kMaxRetry) return CheckConsent(onInitGame, *mainScreen);
  const std::string affected = status ? Json::Unquote(*status) : "";
  // Without an answer the last argument is false as well; the one before it tells this from a real
  // "False".
  KVX.GDPR->Init(onInitGame, *mainScreen, status.has_value(), affected == "True" || affected == "true");
}

void AppManager::BootUp() {
  held->audio.Init(*this);
  held->copy.Init();
  held->video.Init();
  held->input.Init();
  held->asset.Init();
  held->inbox.Init();
  held->leaderboard.Init();
  // Set last, so that a pause arriving earlier leaves the music alone until audio has had its
  // Init.
  initialized = true;
}

void AppManager::FinishInitialize() { held->leaderboard.BootUp(); }

void AppManager::OnFrame() {
  const Engine& engine = GetEngine();
  // Frames may come before Init has made the services.
  if (held) held->input.Update(engine.input.Touches(), engine.device.pixels);
}

void AppManager::OnPause(bool paused) {
  if (initialized) paused ? held->audio.PauseBGM() : held->audio.ResumeBGM();
}

// Losing the focus counts as a pause and gaining it as the end of one, under the same check of
// initialized.
void AppManager::OnFocus(bool focused) { OnPause(!focused); }
