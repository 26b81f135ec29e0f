/*
 * Builds the pages for the overlay itself, the phone and the user data, and holds the actions too
 * long for a lambda. Buttons call either the game's NativeWrapper or the services behind KVX, and
 * answers that have no place on a page come back through Alert. Two things outlast a press: the
 * film image, made at the first video and used again, and the counter written into the platform
 * save. ClearUserData is the one action that ends the run.
 */
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "debug/DebugHandler.h"
#include "debug/overlay/DebugManager.h"
#include "debug/overlay/DebugTab.h"
#include "engine/app/Application.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Image.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/KVX.h"
#include "framework/copy/CopyManager.h"
#include "framework/media/VideoManager.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/HapticType.h"
#include "framework/platform/NativeWrapper.h"
#include "framework/save/SaveDataManager.h"

// Saving and loading must use the same name, or the load button would not find what the save
// button wrote.
static constexpr char kPlatformSave[] = "CloudSaveName";
static constexpr int kDeveloper = -1;  // no question of the game

// What lies below the game: the phone, and what the game keeps on it.
void DebugHandler::InitFramework() {
  // Fetched at each press and returned by reference, so no button holds on to a wrapper of its
  // own. The buttons copy this small lambda, which is why they may outlive the function.
  const auto phone = [this]() -> NativeWrapper& { return *main->gameSupport->nativeWrapper; };
  // Makes one callback for each strength; the inner lambda copies both phone and type, as neither
  // lives on after this function.
  const auto haptic = [=](HapticType type) { return [=] { phone().Haptic(type); }; };
  Tab("OVERLAY")
      .Button("Toggle Debug", {overlay.get(), &DebugManager::ToggleDebug})  // gone until the next start
      .Button("Toggle Console", {overlay.get(), &DebugManager::ToggleConsole})
      .Button("Toggle Event System", {overlay.get(), &DebugManager::ToggleEventSystem})
      .Button("Toggle Device Info", {overlay.get(), &DebugManager::ToggleDeviceInfo});

  Tab("PHONE")
      .Button("Show Alert", [this] { Alert("Test", "Showing Alert"); })
      .Button("Sign In", [=] { phone().SignInToPlatformService(false); })
      .Button("Sign Out", [=] { phone().SignOutPlatformService(); })
      .Button("Save Google Cloud Save", {this, &DebugHandler::WritePlatformSave})
      .Button("Load Google Cloud Save", [=] { phone().LoadGoogleCloudSave(kPlatformSave, kDeveloper); })
      .Button("Show Leaderboard", [=] { phone().ShowLeaderboard(); })
      .Button("Show Achievement", [=] { phone().ShowAchievement(); })
      .Button("Unlock Achievement", [=] { phone().UnlockAchievement(""); })
      .Button("Reset All Achievements", [=] { phone().ResetAllAchievements(); })
      .Button("Is Game Installed",
              [=, this] {
                const bool isThere = phone().IsGameInstalled(NativeWrapper::GameURLSchemeType::Quenfold);
                Alert("APP", isThere ? "Installed" : "Not installed");
              })
      .Button("Rate App", [=] { phone().RateApp(); })
      .Button("Go To Store", [] { KVX.Native->OpenPage(KVX.Config->GetStoreURL()); })
      .Button("Get Storage Size", [=, this] { Alert("Available Storage", Format("{0}", phone().GetStorageSize())); })
      .Button("Haptic Light", haptic(HapticType::HapticType_Light))
      .Button("Haptic Medium", haptic(HapticType::HapticType_Medium))
      .Button("Haptic Hard", haptic(HapticType::HapticType_Hard))
      .Button("Play Video A", {this, &DebugHandler::PlayVideo, "port.mp4"})
      .Button("Play Video B", {this, &DebugHandler::PlayVideo, "star_map.mp4"})
      .Button("Play Video Local", {this, &DebugHandler::PlayVideo, "dummy.mp4"})
      .Button("Resume Video", [] { KVX.Video->ResumeVideo(); })
      .Button("Pause Video", [] { KVX.Video->PauseVideo(); })
      .Button("Stop Video", {this, &DebugHandler::StopVideo});

  // Serves as the key for the copy lookup and as part of the alert's title. The buttons capture it
  // by value because they run after this function has returned.
  const std::string days = "STR_PN_1DAY(S)";
  Tab("USER DATA")
      .Inspector("Instance ID", [] { return KVX.Firebase->GetInstanceID(); })
      .Inspector("User ID", [] { return KVX.Firebase->GetUserID(); })
      .Inspector("Test Value", [this] { return game->userData->testVal; })
      .Inspector("Ads Removed", [this] { return game->userData->adsRemoved; })
      .Button("Show Copy ENG", [=, this] { ShowCopy(LangSupport::EN, days); })
      .Button("Show Copy IND", [=, this] { ShowCopy(LangSupport::ID, days); })
      .Button("Clear User Data", {this, &DebugHandler::ClearUserData});
}

void DebugHandler::Alert(const std::string& title, const std::string& message) const {
  main->gameSupport->nativeWrapper->ShowAlert(title, message);
}

// Beside the overlay's panel.
void DebugHandler::PlayVideo(const std::string& address) {
  // Made only when a video is first played. The screens own the image; film merely points to it,
  // so it must not be deleted here.
  if (!film) {
    film = &static_cast<Image&>(main->app.engine.Screens().Add(std::make_unique<Image>("Film")));
    // Place and pivot are both at the left edge, halfway up, so the 480 wide square sits against
    // that edge whatever the screen's size.
    film->SetPlace({.at = {0, 0.5f}, .pivot = {0, 0.5f}, .size = vec2(480)});
  }
  // Needed at every play, not just the first, since StopVideo hides the image again.
  film->SetActive(true);
  film->MoveToFront();
  // The callback runs at the video's end and takes the same way out as the stop button, then
  // reports it.
  main->StartRoutine(KVX.Video->PlayVideo(main->object, address, film, [this] {
    StopVideo();
    Alert("Video", "Video Finished playing");
  }));
}

void DebugHandler::StopVideo() {
  KVX.Video->StopVideo();
  // There is no image to hide if stop is pressed before any video was played.
  if (film) film->SetActive(false);
}

// The game goes on in that language.
void DebugHandler::ShowCopy(LangSupport language, const std::string& name) {
  // The switch comes before GetCopy, so that the text is already taken from the new language.
  KVX.Copy->ChangeLanguage(language);
  Alert(language == LangSupport::EN ? "Copy For " + name + " in ENG" : name + " in IDN", KVX.Copy->GetCopy(name));
}

void DebugHandler::WritePlatformSave() {
  // The number rises before it is written, so two saves in a row differ and a load shows which one
  // came back: after 4, the next save holds 5.
  const std::string data = Format(R"({"player":"Tester","val":{0}})", ++DEBUGGoogleCloudSaveVal);
  main->gameSupport->nativeWrapper->WriteGoogleCloudSave(kPlatformSave, data, kDeveloper);
}

// Nothing of this run may be saved after it.
void DebugHandler::ClearUserData() {
  KVX.Save->RemoveAll();
  // Cleared before Quit, because leaving would otherwise store what is still in memory and undo
  // the removal above.
  main->initialized = false;
  Quit();
}
