#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "debug/DebugHandler.h"
#include "debug/overlay/DebugManager.h"
#include "debug/overlay/DebugTab.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/KVX.h"
#include "framework/copy/CopyManager.h"
#include "framework/media/VideoManager.h"
#include "framework/online/InboxManager.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/HapticType.h"
#include "framework/platform/NativeWrapper.h"
#include "framework/save/SaveDataManager.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/TrackingHandler.h"
#include "services/online/OnlineHandler.h"

static constexpr char kPlatformSave[] = "CloudSaveName";

// What lies below the game: the phone, its services and the online ones.
void DebugHandler::InitFramework() {
  const auto phone = [this]() -> NativeWrapper& { return *main->gameSupport->nativeWrapper; };
  const auto haptic = [=](HapticType type) { return [=] { phone().Haptic(type); }; };
  Tab("OVERLAY")
      .Button("Toggle Console", {overlay.get(), &DebugManager::ToggleConsole})
      .Button("Toggle Event System", {overlay.get(), &DebugManager::ToggleEventSystem})
      .Button("Toggle Device Info", {overlay.get(), &DebugManager::ToggleDeviceInfo});

  Tab("PHONE")
      .Button("Show Alert", [this] { Alert("Test", "Showing Alert"); })
      .Button("Sign In", [=] { phone().SignInToPlatformService(false); })
      .Button("Sign Out", [=] { phone().SignOutPlatformService(); })
      .Button("Save Google Cloud Save", {this, &DebugHandler::WritePlatformSave})
      .Button("Load Google Cloud Save", [=] { phone().LoadGoogleCloudSave(kPlatformSave); })
      .Button("Rate App", [=] { phone().RateApp(); })
      .Button("Haptic Light", haptic(HapticType::HapticType_Light))
      .Button("Haptic Medium", haptic(HapticType::HapticType_Medium))
      .Button("Haptic Hard", haptic(HapticType::HapticType_Hard))
      .Button("Play Video", [this] { PlayVideo("dummy.mp4"); })
      .Button("Resume Video", [] { KVX.Video->ResumeVideo(); })
      .Button("Pause Video", [] { KVX.Video->PauseVideo(); })
      .Button("Stop Video", [] { KVX.Video->StopVideo(); });

  const std::string days = "STR_PN_1DAY(S)";
  Tab("USER DATA")
      .Inspector("User ID", [] { return KVX.Firebase->GetUserID(); })
      .Inspector("Test Value", [this] { return game->userData->testVal; })
      .Inspector("Ads Removed", [this] { return game->userData->adsRemoved; })
      .Button("Show Copy ENG", [=, this] { ShowCopy(LangSupport::EN, days); })
      .Button("Show Copy IND", [=, this] { ShowCopy(LangSupport::ID, days); })
      .Button("Clear User Data", {this, &DebugHandler::ClearUserData});

  const auto ads = [this]() -> AdsHandler& { return *main->gameSupport->adsHandler; };
  Tab("ADS")
      .Button("Toggle Banner",
              [=, this] {
                DEBUGShowBanner = !DEBUGShowBanner;
                ads().SetBannerVisibility(DEBUGShowBanner);
              })
      .Button("Toggle Interstitial", [this] { DEBUGShouldShowInterstitial = !DEBUGShouldShowInterstitial; })
      .Button("Show Interstitial", [=] { ads().ShowInterstitial(); })
      .Button("Show Rewarded Video", [=] { ads().ShowRewardedVideo("Debug", {}, {}, {}); })
      .Button("Toggle Skip Video", [=] { ads().ToggleSkipVideo(); });

  const auto tracking = [this]() -> TrackingHandler& { return *main->gameSupport->trackingHandler; };
  Tab("ANALYTICS")
      .Button("Track Gameplay Ready", [=] { tracking().TrackGameplayReady(); })
      .Button("Track Virtual Coin 1", [=] { tracking().TrackVirtualItem(TrackingType::VirtualGems, 20, 1, "Debug"); })
      .Button("Track Virtual Coin 2", [=] { tracking().TrackVirtualItem(TrackingType::VirtualCoin2, 40, 1, "Debug"); })
      .Button("Track Tutorial", [=] { tracking().TrackTutorial(0, "TUTORIAL_1"); });

  const auto server = [this]() -> OnlineHandler& { return *main->gameSupport->onlineHandler; };
  Tab("SERVER")
      .Button("Get Time", [=] { server().ServerGetTime({}); })
      .Button("Get Cloud List", [=] { server().ServerGetCloudList(); })
      .Button("Update Cloud Save Preview", [=] { server().ServerUpdateCloudSavePreview(); })
      .Button("Get Referral Link", [=] { server().ServerGetReferralLink(); })
      .Button("Update Referral", [=] { server().ServerUpdateReferral(); })
      .Button("Get Referral Count", [=] { server().ServerGetReferralCount(-1); })
      .Button("Reset Referral Count", [=] { server().ServerResetReferralCount(); })
      .Button("Get Inbox", [] { KVX.Inbox->SyncInbox(); })
      .Button("Claim Inbox", [] { KVX.Inbox->Claim(0); })
      .Button("Read Inbox", [] { KVX.Inbox->Read(0); })
      .Button("Get Leaderboard", [=] { server().ServerGetLeaderboard(100); })
      .Button("Update Leaderboard", [=] { server().ServerUpdateLeaderboard(100); })
      .Button("Log Error", [=] { server().ServerLogError("1.0.0", "TestError", "DummyStack"); });
}

void DebugHandler::Alert(const std::string& title, const std::string& message) const {
  main->gameSupport->nativeWrapper->ShowAlert(title, message);
}

void DebugHandler::PlayVideo(const std::string& address) {
  main->StartRoutine(
      KVX.Video->PlayVideo(main->object, address, nullptr, [this] { Alert("Video", "Video Finished playing"); }));
}

// The game goes on in that language.
void DebugHandler::ShowCopy(LangSupport language, const std::string& name) {
  KVX.Copy->ChangeLanguage(language);
  Alert(language == LangSupport::EN ? "Copy For " + name + " in ENG" : name + " in IDN", KVX.Copy->GetCopy(name));
}

void DebugHandler::WritePlatformSave() {
  const std::string data = Format(R"({"player":"Tester","val":{0}})", ++DEBUGGoogleCloudSaveVal);
  main->gameSupport->nativeWrapper->WriteGoogleCloudSave(kPlatformSave, data);
}

// Nothing of this run may be saved after it.
void DebugHandler::ClearUserData() {
  KVX.Save->RemoveAll();
  main->initialized = false;
  Quit();
}
