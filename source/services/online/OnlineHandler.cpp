/*
 * Fills in what the game knows, such as the player's id, country and referral data, and passes the
 * requests on to KVX.Online; the time alone comes from KVX.Firebase. Init sets the endpoint and
 * the timeout and has to run before the requests. The other methods ask IsOnline first, except
 * ServerGetTime, which looks at the connection itself. Only the time, the referral link and the
 * leaderboard use their answer here; the other requests pass an empty callback.
 */
#include "services/online/OnlineHandler.h"

#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/GDPRManager.h"
#include "framework/boot/KVX.h"
#include "framework/online/OnlineManager.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/NativeWrapper.h"
#include "services/social/FBHandler.h"

namespace {
// The shape of the server's reply. The default of 0 doubles as a mark for no time.
struct GetServerTimeData {
  int64_t timestamp = 0;
  RECORD(GetServerTimeData, timestamp)
};
}  // namespace

void OnlineHandler::Init() {
  constexpr float kRequestTimeout = 60;  // s
  KVX.Online->Init(KVX.Config->GetTesmaraEndpoint(), kRequestTimeout,
                   game->main->gameSupport->nativeWrapper->GetOSVersion());
}

// More than a question: without a connection it also shows the player a popup. Ask it once for
// each request, and not from code that should stay silent.
bool OnlineHandler::IsOnline() const {
  if (!game->main->internetAvailable) game->main->gameSupport->nativeWrapper->ShowNoInternetPopUp();
  return game->main->internetAvailable;
}

std::string OnlineHandler::CheckFBLoggedIn() const { return game->main->gameSupport->fbHandler->profile.userID; }
std::string OnlineHandler::GetCountry() const { return game->main->gameSupport->nativeWrapper->GetCountryCode(); }

void OnlineHandler::ServerGetTime(Callback<bool, int64_t> callback) {
  // Reads the flag directly, so no popup appears. The callback then runs before this method
  // returns, and callers must be ready for that.
  if (!game->main->internetAvailable) return callback(false, 0);
  KVX.Firebase->GetServerTime([callback](bool success, const std::string& reply) {
    // A failed request and a reply that cannot be read both end as nullopt, and a timestamp of 0
    // or less is refused below. The caller gets a positive time or a plain failure.
    const auto time = success ? FromJson<GetServerTimeData>(reply) : std::nullopt;
    time && time->timestamp > 0 ? callback(true, time->timestamp) : callback(false, 0);
  });
}

void OnlineHandler::ServerUpdateGDPRFacebook() {
  // Sent whether the player has agreed or not, so that a withdrawn consent reaches the server too.
  // The id must be in the profile by now; FBHandler stores it before calling.
  if (IsOnline()) KVX.Online->ServerUpdateGDPRFacebook(KVX.GDPR->data.facebookEnabled, CheckFBLoggedIn(), {});
}

// ---- saves

void OnlineHandler::UploadCloudSave(const std::string& data, const std::string& previewData) {
  if (IsOnline()) KVX.Online->UploadCloudSave(data, previewData, CheckFBLoggedIn(), {});
}

void OnlineHandler::DownloadCloudSave() {
  if (IsOnline()) KVX.Online->DownloadCloudSave(CheckFBLoggedIn(), "", {});
}

void OnlineHandler::ListCloudDataVersions() {
  constexpr int kMost = 5;
  if (IsOnline()) KVX.Online->ListVersions(CheckFBLoggedIn(), kMost, {});
}

void OnlineHandler::ServerGetCloudList() {
  if (IsOnline()) KVX.Online->ServerGetCloudList(CheckFBLoggedIn(), {});
}

void OnlineHandler::ServerUpdateCloudSavePreview() { IsOnline(); }

// ---- who has brought whom

void OnlineHandler::ServerGetReferralLink() {
  if (!IsOnline()) return;
  KVX.Online->ServerGetReferralLink(
      "", [this](bool success, const std::string& userId, const std::vector<std::string>& links) {
        // After a failure the referral data stays as it was. The reply uses this handler, which
        // therefore has to outlive the request.
        if (success) game->userData->SetReferralData(userId, links);
      });
}

void OnlineHandler::ServerUpdateReferral() {
  const ReferralData& referral = *game->userData->referralData;
  // With nobody in the list there is nothing to send. The connection is asked first, so the popup
  // can appear even then.
  if (IsOnline() && !referral.referralIds.empty())
    KVX.Online->ServerUpdateReferral(referral.referralIds, referral.userId, {});
}

void OnlineHandler::ServerGetReferralCount(int overrideCount) {
  if (IsOnline()) KVX.Online->ServerGetReferralCount(game->userData->referralData->userId, overrideCount, {});
}

void OnlineHandler::ServerResetReferralCount() {
  if (IsOnline()) KVX.Online->ServerResetReferralCount(game->userData->referralData->userId, {});
}

// ---- the rest

void OnlineHandler::ServerClaimPromoCode(const std::string& code) {
  if (IsOnline()) KVX.Online->ServerClaimPromoCode(game->userData->referralData->userId, code, {});
}

void OnlineHandler::ServerGetLeaderboard(int limit) {
  if (!IsOnline()) return;
  using Ranks = OnlineManager::Ranks;
  KVX.Online->ServerGetLeaderboard(CheckFBLoggedIn(), GetCountry(), limit,
                                   [this](bool success, const Ranks& all, const Ranks& region, const Ranks& friends) {
                                     // All three lists are replaced together or not at all: a
                                     // failed request leaves the ranks of the last good one on
                                     // show.
                                     if (!success) return;
                                     globalLeaderboard = all;
                                     regionLeaderboard = region;
                                     friendLeaderboard = friends;
                                   });
}

void OnlineHandler::ServerUpdateLeaderboard(double score) {
  if (IsOnline())
    KVX.Online->ServerUpdateLeaderboard(CheckFBLoggedIn(), GetCountry(), score,
                                        game->main->gameSupport->fbHandler->GetUserFullName(), {});
}

void OnlineHandler::ServerLogError(const std::string& version, const std::string& errorName,
                                   const std::string& stackTrace) {
  if (IsOnline()) KVX.Online->ServerLogError(CheckFBLoggedIn(), version, errorName, stackTrace, {});
}

void OnlineHandler::ShowWebView(const std::string& url) {
  if (IsOnline()) KVX.Online->ShowWebView(url, {});
}
