/*
 * Keeps the player's account at Facebook and his profile. A session found at the start arrives in
 * OnInitComplete, a fresh one in OnLoginComplete, and both continue in ProcessLogin, which stores
 * the id, asks for name and picture, and reports the consent. Requests about the account pass
 * CanAsk first; their replies come back through callbacks.
 */
#include "services/social/FBHandler.h"

#include "core/save/CloudSave.h"
#include "core/save/GetCloudPreviewDataSource.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/base/File.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FacebookManager.h"
#include "framework/platform/NativeWrapper.h"
#include "framework/save/SaveDataManager.h"
#include "services/online/OnlineHandler.h"

void FBHandler::Init() { KVX.Facebook->Init({this, &FBHandler::OnInitComplete}, {"public_profile", "email"}); }

bool FBHandler::IsLoggedIn() const { return KVX.Facebook->IsLoggedIn(); }
bool FBHandler::IsProcessingFB() const { return KVX.Facebook->processingFB; }

bool FBHandler::IsOnline() const {
  if (!game->main->internetAvailable) game->main->gameSupport->nativeWrapper->ShowNoInternetPopUp();
  return game->main->internetAvailable;
}

// Stops at the first obstacle, so an offline player sees only the popup about the connection and
// not the alert as well.
bool FBHandler::CanAsk() const {
  if (!IsOnline()) return false;
  if (!IsLoggedIn()) game->main->gameSupport->nativeWrapper->ShowAlert("Not Logged In", "FB is not logged in");
  return IsLoggedIn();
}

// ---- in and out

void FBHandler::Login() {
  if (IsOnline()) KVX.Facebook->Login({this, &FBHandler::OnLoginComplete});
}

void FBHandler::Logout() {
  KVX.Facebook->Logout();
  // The listeners are told at once, without an answer from Facebook.
  onLogoutSuccess();
}

// A new game begins without an account, or it would be written over the old one's copy unasked.
void FBHandler::OnInitComplete(bool isLoggedIn, const std::string& userId) {
  if (!isLoggedIn) return;
  // Goes past Logout above, so the listeners of onLogoutSuccess hear nothing of it.
  if (game->main->firstTimePlaying) return KVX.Facebook->Logout();
  ProcessLogin(userId);
  if (game->IS_GAME_READY) game->cloudSave->GetCloudDataPreview(GetCloudPreviewDataSource::InitFB);  // known late
}

void FBHandler::OnLoginComplete(bool success, const std::string& userId) {
  if (!success) return;
  ProcessLogin(userId);
  // Listeners can rely on the id, but the names may still be on their way.
  onLoginSuccess();
}

void FBHandler::ProcessLogin(const std::string& userId) {
  // First, because the consent report at the end reads the id from the profile.
  profile.userID = userId;
  GetProfile();
  GetProfilePictureFor(userId);
  game->main->gameSupport->onlineHandler->ServerUpdateGDPRFacebook();
}

// ---- what the network knows

void FBHandler::GetProfile() {
  if (CanAsk())
    KVX.Facebook->API("/me?fields=first_name,last_name,email", "GET", {this, &FBHandler::OnGetProfileComplete});
}

void FBHandler::OnGetProfileComplete(const SocialReply& reply) {
  const auto known = reply.error.empty() ? Json::Members(reply.text) : std::nullopt;
  // An error or an unreadable reply leaves the profile as it was.
  if (!known) return;
  const auto take = [&known](const char* name, std::string& text) {
    // A field that is missing from the reply keeps its former text.
    if (const auto found = known->find(name); found != known->end()) text = Json::Unquote(found->second);
  };
  take("first_name", profile.firstName);
  take("last_name", profile.lastName);
  take("email", profile.email);  // only of players who allow it
}

// The id comes from outside and becomes a file name.
void FBHandler::GetProfilePictureFor(const std::string& userId) {
  constexpr int kSize = 125;
  if (!CanAsk()) return;
  // The size is used twice for a square: id 42 asks for 42/picture?width=125&height=125.
  KVX.Facebook->API(Format("{0}/picture?width={1}&height={1}", userId, kSize), "GET",
                    [userId](const SocialReply& reply) {
                      // The picture is written only if it came without error, is not empty and the
                      // id is a plain file name; 42 becomes 42_.jpg in the save folder. Otherwise
                      // an earlier picture stays.
                      if (reply.error.empty() && !reply.picture.empty() && File::IsPlainName(userId))
                        File::Write(KVX.Save->Folder() / (userId + "_.jpg"), reply.picture);
                    });
}

void FBHandler::GetFriends() {
  if (CanAsk()) KVX.Facebook->API("me/friends", "GET", {});
}

void FBHandler::InviteFriends() {
  if (CanAsk()) KVX.Facebook->InviteAppRequest("Test Invite Friends", {});
}

void FBHandler::Share(const std::string& url) {
  if (CanAsk()) KVX.Facebook->Share(url, {});
}

void FBHandler::ResetFBPermission() {
  if (CanAsk()) KVX.Facebook->API("me/permissions", "DELETE", {});
}
