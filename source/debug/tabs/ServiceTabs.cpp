/*
 * Builds the debug tabs for purchases, ads, analytics, social features, notifications, the game
 * server and cloud saves. InitServices runs three builders, which take plain pointers to the
 * handlers out of main->gameSupport and leave them in the callbacks, so the handlers must exist
 * beforehand and outlive the tabs. Most buttons start a handler's work with fixed test values.
 * Cloud saves go two ways: the server gets the user data alone, while Firebase gets it together
 * with the tracking data.
 */
#include "core/save/CloudSave.h"
#include "core/save/CloudSaveData.h"
#include "core/save/CloudSaveDataSource.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "debug/DebugHandler.h"
#include "debug/overlay/DebugManager.h"
#include "debug/overlay/DebugTab.h"
#include "engine/app/Application.h"
#include "framework/boot/KVX.h"
#include "framework/online/InboxManager.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/NotificationManager.h"
#include "framework/platform/ShareType.h"
#include "framework/platform/TrackingManager.h"
#include "framework/save/SaveDataManager.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/TrackingHandler.h"
#include "services/cloud/FirebaseHandler.h"
#include "services/notifications/NotificationHandler.h"
#include "services/online/OnlineHandler.h"
#include "services/social/FBHandler.h"
#include "services/social/ShareHandler.h"
#include "services/store/IAPHandler.h"

// Addresses that belong to nobody.
static constexpr char kSurvey[] = "https://survey.example/", kNetwork[] = "https://network.example/spaceport",
                      kGame[] = "https://spaceport.example/";

void DebugHandler::InitServices() {
  InitStoreTabs();
  InitSocialTabs();
  InitServerTabs();
}

// ---- what earns money, and what tells of it

void DebugHandler::InitStoreTabs() {
  // The plain pointer does not follow a later change of iapHandler, so the handler must stay the
  // same object while the tab is in use.
  IAPHandler* const store = main->gameSupport->iapHandler.get();
  // Returns the callback for one product. The type is copied into it, so the five buy buttons can
  // share this code without sharing a value.
  const auto buy = [=, this](IAPType type) {
    return [=, this] {
      // The overlay is put away as soon as this call returns, without waiting for the outcome of
      // the purchase.
      store->PurchaseIAP(type, {});
      overlay->Show(false);
    };
  };
  Tab("PURCHASES")
      .Button("Buy IAP 1", buy(IAPType::IAPGems1))
      .Button("Buy IAP 2", buy(IAPType::IAPGems2))
      .Button("Buy IAP 3", buy(IAPType::IAPGems3))
      .Button("Buy Event Starter Pack 1", buy(IAPType::IAPEventStarterPack1))
      .Button("Buy Event Starter Pack 2", buy(IAPType::IAPEventStarterPack2))
      .Button("Restore Purchase", {store, &IAPHandler::RestorePurchase});

  AdsHandler* const ads = main->gameSupport->adsHandler.get();
  Tab("ADS")
      .Button("Toggle Banner",
              [=, this] {
                // The flag is flipped first and then passed on, so the banner is told the new
                // state. The interstitial toggle below only flips its flag and calls no handler.
                DEBUGShowBanner = !DEBUGShowBanner;
                ads->SetBannerVisibility(DEBUGShowBanner);
              })
      .Button("Toggle Interstitial", [this] { DEBUGShouldShowInterstitial = !DEBUGShouldShowInterstitial; })
      .Button("Show Interstitial", {ads, &AdsHandler::ShowInterstitial})
      .Button("Show Rewarded Video", [=] { ads->ShowRewardedVideo("Debug", {}, {}, {}); })
      .Button("Toggle Skip Video", {ads, &AdsHandler::ToggleSkipVideo});

  TrackingHandler* const tracking = main->gameSupport->trackingHandler.get();
  // The amounts, such as 20 and 40, are fixed here and not taken from the player's data.
  Tab("ANALYTICS")
      .Button("Track Gameplay Ready", [=] { tracking->TrackGameplayReady(); })
      .Button("Track Virtual Coin 1", [=] { tracking->TrackVirtualItem(TrackingType::VirtualGems, 20, 1, "Debug"); })
      .Button("Track Virtual Coin 2", [=] { tracking->TrackVirtualItem(TrackingType::VirtualCoin2, 40, 1, "Debug"); })
      .Button("Track Tutorial", [=] { tracking->TrackTutorial(0, "TUTORIAL_1"); })
      .Button("Test Exception", {KVX.Tracking, &TrackingManager::TestException})
      .Button("Test Crash", {KVX.Tracking, &TrackingManager::TestCrash});
}

// ---- other people

static Routine TakeScreenshot(Application* app, std::string path) {
  // The picture is read one frame after the press. What is used after this wait must outlive the
  // caller: the path is therefore taken by value, and the application is a member of main.
  co_await NextFrame{};
  app->Look().Save(path);
}

void DebugHandler::InitSocialTabs() {
  FBHandler* const network = main->gameSupport->fbHandler.get();
  // The profile picture needs a lambda, because the user ID has to be read at the press; bound
  // while the tab is built, it would miss a later login.
  Tab("SOCIAL NETWORK")
      .Button("FB Login", {network, &FBHandler::Login})
      .Button("FB Logout", {network, &FBHandler::Logout})
      .Button("FB Invite", {network, &FBHandler::InviteFriends})
      .Button("Get FB Friends", {network, &FBHandler::GetFriends})
      .Button("Get Profile Picture", [=] { network->GetProfilePictureFor(network->profile.userID); })
      .Button("FB Permission Reset", {network, &FBHandler::ResetFBPermission})
      .Button("FB Share", [=] { network->Share(kGame); });

  ShareHandler* const sharing = main->gameSupport->shareHandler.get();
  // The screenshot button writes this file and the share buttons send it, so a share carries the
  // picture of the last time that button was used.
  const std::string screenshot = KVX.Save->Folder() / "screenshot.png";
  // Each callback gets its own copy of the path, but of the message only the pointer. That works
  // with the string literals below, which last as long as the program; text from a temporary
  // string would be gone by the time of the press.
  const auto share = [=](ShareType type, const char* message) {
    return [=] { sharing->ShareTo(type, "Title", message, screenshot); };
  };
  // Taking a screenshot only starts the routine, and the file is written a frame later. A share in
  // the same frame would still find the earlier picture, or none.
  Tab("SHARE")
      .Button("Send Mail", {sharing, &ShareHandler::SendSupportMail})
      .Button("Take Screenshot", [=, this] { main->StartRoutine(TakeScreenshot(&main->app, screenshot)); })
      .Button("Share Instagram", share(ShareType::Instagram, "Share via Instagram"))
      .Button("Share Facebook", share(ShareType::Facebook, "Share via Facebook"))
      .Button("Share Twitter", share(ShareType::Twitter, "Share via Twitter"))
      .Button("Share Mail", share(ShareType::Mail, "Share via Mail"))
      .Button("Share Whatsapp", share(ShareType::Whatsapp, "Share via whatsapp"))
      .Button("Share Message", share(ShareType::Message, "Share via message"))
      .Button("Share Link", [=] { sharing->ShareLink("Test Title", kGame); });

  Tab("NOTIFICATIONS")
      .Button("Request Push Permission",
              {main->gameSupport->firebaseHandler.get(), &FirebaseHandler::RequestPushNotifPermission})
      .Button("Send Dummy PN Gem",
              [] {
                // Hands made-up data straight to the notification manager, so no push has to
                // arrive from outside. Each press carries the same giftID, 1.
                KVX.Notif->ProcessPushNotif({{"gift", "111"},
                                             {"giftID", "1"},
                                             {"title", "This is Title"},
                                             {"body", "This is a body!"},
                                             {"subtitle", "This is just a subtitle"}});
              })
      .Button("Clear Processed Gift", {KVX.Notif, &NotificationManager::ClearProcessedPushData})
      .Button("Open Deep Link", {main->gameSupport->notificationHandler.get(), &NotificationHandler::ParseDeepLinkData,
                                 "kvx://openStore", false});
}

// ---- the game's own service, and the saves that lie elsewhere

void DebugHandler::InitServerTabs() {
  OnlineHandler* const server = main->gameSupport->onlineHandler.get();
  // Arguments written behind a method, such as -1 or 100, are bound while the tab is built. The
  // address of the first web view is put together at the press instead, since it contains the user
  // ID: for the ID abc it ends in abc/1.
  Tab("SERVER")
      .Button("Get Time", [=] { server->ServerGetTime({}); })
      .Button("Get Cloud List", {server, &OnlineHandler::ServerGetCloudList})
      .Button("Update Cloud Save Preview", {server, &OnlineHandler::ServerUpdateCloudSavePreview})
      .Button("Get Referral Link", {server, &OnlineHandler::ServerGetReferralLink})
      .Button("Update Referral", {server, &OnlineHandler::ServerUpdateReferral})
      .Button("Get Referral Count", {server, &OnlineHandler::ServerGetReferralCount, -1})
      .Button("Reset Referral Count", {server, &OnlineHandler::ServerResetReferralCount})
      .Button("Get Inbox", [] { KVX.Inbox->SyncInbox(); })
      .Button("Claim Inbox", [] { KVX.Inbox->Claim(0); })
      .Button("Delete Inbox", [] { KVX.Inbox->Claim(0); })  // claims it, too
      .Button("Read Inbox", [] { KVX.Inbox->Read(0); })
      .Button("Claim Promo Code", [=] { server->ServerClaimPromoCode("TESTCODE"); })
      .Button("Get Leaderboard", {server, &OnlineHandler::ServerGetLeaderboard, 100})
      .Button("Update Leaderboard", {server, &OnlineHandler::ServerUpdateLeaderboard, 100.})
      .Button("Log Error", [=] { server->ServerLogError("1.0.0", "TestError", "DummyStack"); })
      .Button("Open Web View", [=] { server->ShowWebView(kSurvey + KVX.Firebase->GetUserID() + "/1"); })
      .Button("Open Web View 2", [=] { server->ShowWebView(kNetwork); });

  FirebaseHandler* const backend = main->gameSupport->firebaseHandler.get();
  Tab("CLOUD SAVE")
      .Button("Upload Cloud Data",
              [=, this] {
                // Raised before the data is turned into text, so that successive uploads differ
                // and a download can be told from an earlier one: with testVal at 4, the upload
                // carries 5. The running game keeps the raised value too.
                ++game->userData->testVal;
                // The preview is a fixed word here, not a summary of the data.
                server->UploadCloudSave(ToJson(*game->userData), "previewData");
              })
      .Button("Download Cloud Data", {server, &OnlineHandler::DownloadCloudSave})
      .Button("List Cloud Data Versions", {server, &OnlineHandler::ListCloudDataVersions})
      .Button("Firebase Upload Cloud Save", {this, &DebugHandler::UploadToBackend})
      .Button("Firebase Download Cloud Save",
              [=, this] { game->cloudSave->DownloadCloudSave(CloudSaveDataSource::FB); })
      .Button("Firebase Get Data Preview",
              {backend, &FirebaseHandler::GetCloudSaveDataPreview, FirebaseHandler::OnText()});
}

// In the form in which the game reads it again. Its version is one that asks the player to update.
void DebugHandler::UploadToBackend() {
  // Reached through main at the press, unlike the handlers above, so nothing has to be kept
  // between presses.
  const GameSupport& support = *main->gameSupport;
  // Pairs the user data with the tracking data. The pair is turned into text within this call, so
  // the upload holds the state at the press and later play does not alter it.
  const CloudSaveData copy{game->userData, support.trackingHandler->trackingData};
  support.firebaseHandler->UploadCloudSave(ToJson(copy), R"({"version":"2"})", {});
}
