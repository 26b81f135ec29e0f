/*
 * Sends the game's questions to its online service as JSON posts and passes each answer to a
 * callback. A method stores its callback in a member of its own, builds the request, and goes
 * through Call, which parses the reply, or through Send for plain text. A missing or unreadable
 * answer reaches the callback as false with empty values. A later call of the same method replaces
 * the stored callback. Init must come before any of this, and the manager must still exist when an
 * answer arrives, since the handlers hold a pointer to it.
 */
#include "framework/online/OnlineManager.h"

#include "framework/boot/AppConfig.h"
#include "framework/boot/KVX.h"
#include "framework/online/WebRequestManager.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/NativeAndroid.h"

using enum TesmaraServiceType;

// By TesmaraServiceType.
static constexpr const char* kPaths[] = {
    "/cloudsave/?gettime", "/cloudsave/?list",   "/cloudsave/?save",   "/referral/?shorten", "/referral/?save",
    "/referral/?count",    "/referral/?reset",   "/inbox/?list",       "/inbox/?save",       "/inbox/?multisave",
    "/inbox/?promocode",   "/leaderboard/?list", "/leaderboard/?save", "/liveops/?list",     "/liveops/?reward",
    "/liveops/?iap",       "/gdpr/?analytics",   "/gdpr/?facebook",    "/logreport/?submit"};
// Catches a missing or extra path, but not two that are swapped: the order must follow the enum by
// hand.
static_assert(std::size(kPaths) == size_t(TesmaraServiceTypeCount));

// Asked anew for each request, so a changed user id takes effect with the next one.
static std::string DeviceId() { return KVX.Firebase->GetUserID(); }

// Reads the key from KVX.Config, which must be set up before. An empty endpoint turns the service
// off, and requests then fail at once.
void OnlineManager::Init(const std::string& endpoint, float timeout, int osLevel) {
  constexpr int kLastWithoutWebView = 20;
  tesmaraEndpoint = endpoint;
  requestTimeout = timeout;
  serverRequestHeader = {{"x-api-key", KVX.Config->GetTesmaraAPIKey()}, {"Content-Type", "application/json"}};
  // Level 20 gives false, level 21 true.
  webViewAllowed = osLevel > kLastWithoutWebView;
}

// ---- asking

void OnlineManager::Send(TesmaraServiceType type, const std::string& body, Callback<const std::string&> onText,
                         Callback<> onFail) {
  // Here the failure is reported before Send returns, so callers must have stored their callback
  // and set their state before asking.
  if (tesmaraEndpoint.empty()) return onFail();  // there is no such service
  // The enum value is the index into kPaths, and the path is appended as it is, so the endpoint
  // should not end in a slash.
  web.GetAPIContent(tesmaraEndpoint + kPaths[int(type)], body, serverRequestHeader, requestTimeout, std::move(onText),
                    std::move(onFail));
}

// An answer that cannot be read is none.
template <class Reply>
void OnlineManager::Call(TesmaraServiceType type, const std::string& body, std::function<void(const Reply*)> onEnd) {
  // Both handlers get a copy of onEnd because either of them may be the one to run.
  Send(
      type, body,
      [onEnd](const std::string& text) {
        const auto reply = FromJson<Reply>(text);
        // The reply lives only as long as this handler; whoever needs more of it later has to copy
        // it.
        onEnd(reply ? &*reply : nullptr);
      },
      [onEnd] { onEnd(nullptr); });
}

void OnlineManager::ServerGetTime(Callback<bool, int64_t> callback) {
  // Stored before the request goes out, since the answer may come during Call.
  onServerGetTimeFinished = std::move(callback);
  Call<GetTimeResponse>(GetTime, ToJson(GetTimeRequest()), [this](const GetTimeResponse* reply) {
    // The pointer serves as the success flag: null becomes false, and the time is then 0.
    onServerGetTimeFinished(reply, reply ? reply->timestamp : 0);
  });
}

void OnlineManager::ServerGetCloudList(const std::string& userId, OnServerGetCloudListFinished callback) {
  onServerGetCloudListFinished = std::move(callback);
  // The service knows the player's saves by document_id, which is filled with the user id.
  Call<GetCloudSaveListResponse>(GetCloudSaveList, ToJson(GetCloudSaveListRequest{.document_id = userId}),
                                 [this](const GetCloudSaveListResponse* reply) {
                                   onServerGetCloudListFinished(reply,
                                                                reply ? reply->list : std::vector<CloudSaveItem>());
                                 });
}

// ---- who has brought whom

void OnlineManager::ServerGetReferralLink(const std::string& worldId, OnServerGetReferralLinkFinished callback) {
  onServerGetReferralLinkFinished = std::move(callback);
  Call<GetReferralLinkResponse>(
      GetReferralLink, ToJson(GetReferralLinkRequest{.device_id = DeviceId(), .world = worldId}),
      [this](const GetReferralLinkResponse* reply) {
        // Without a reply there is neither a user id nor a link, so the fields below must not be
        // touched.
        if (!reply) return onServerGetReferralLinkFinished(false, "", {});
        // The reply has four separate link fields; they are passed as one list, with shorten_url_1
        // at index 0.
        onServerGetReferralLinkFinished(
            true, reply->user_id,
            {reply->shorten_url_1, reply->shorten_url_2, reply->shorten_url_3, reply->shorten_url_4});
      });
}

void OnlineManager::ServerUpdateReferral(const std::string& referralIds, const std::string& userId, OnDone callback) {
  onServerUpdateReferralFinished = std::move(callback);
  // The text is an id and, after a comma, the type of link: "abc,2" gives "abc" and "2". A bare
  // "abc" gets type "1", and a third part, as in "abc,2,x", is dropped.
  const size_t comma = referralIds.find(',');
  const std::string rest = comma == referralIds.npos ? "1" : referralIds.substr(comma + 1);
  Call<UpdateReferralResponse>(
      UpdateReferral,
      ToJson(UpdateReferralRequest{
          .user_id = userId, .shorten_id = referralIds.substr(0, comma), .url_type = rest.substr(0, rest.find(','))}),
      [this](const UpdateReferralResponse* reply) { onServerUpdateReferralFinished(reply); });
}

void OnlineManager::ServerGetReferralCount(const std::string& userId, int overrideCount, Callback<bool, int> callback) {
  onServerGetReferralCountFinished = std::move(callback);
  Call<GetReferralCountResponse>(GetReferralCount,
                                 ToJson(GetReferralCountRequest{.user_id = userId, .count_install = overrideCount}),
                                 [this](const GetReferralCountResponse* reply) {
                                   // A count of 0 can mean no installs or no answer; the flag
                                   // tells them apart.
                                   onServerGetReferralCountFinished(reply, reply ? reply->count_install : 0);
                                 });
}

void OnlineManager::ServerResetReferralCount(const std::string& userId, OnDone callback) {
  onServerResetReferralCountFinished = std::move(callback);
  // Nothing in the reply is used: that it could be read counts as success.
  Call<ResetReferralCountResponse>(
      ResetReferralCount, ToJson(ResetReferralCountRequest{.user_id = userId}),
      [this](const ResetReferralCountResponse* reply) { onServerResetReferralCountFinished(reply); });
}

// ---- inbox

void OnlineManager::ServerGetInbox(int limit, const std::string& language, OnServerGetInboxFinished callback) {
  onServerGetInboxFinished = std::move(callback);
  Call<GetInboxResponse>(
      GetInbox,
      ToJson(GetInboxRequest{.device_id = DeviceId(), .os = GetPlatform(), .language = language, .limit = limit}),
      [this](const GetInboxResponse* reply) {
        // A failure brings an empty list, which must not be taken for an empty inbox. InboxManager
        // checks the flag first and keeps its messages.
        onServerGetInboxFinished(reply, reply ? reply->inbox : std::vector<InboxItem>());
      });
}

void OnlineManager::ServerUpdateInbox(int inboxId, int action, Callback<bool, int, int> callback) {
  onServerUpdateInboxFinished = std::move(callback);
  Call<UpdateInboxResponse>(UpdateInbox,
                            ToJson(UpdateInboxRequest{.device_id = DeviceId(), .info_id = inboxId, .action = action}),
                            [this](const UpdateInboxResponse* reply) {
                              // Passes on the id and action that the service answered with, not
                              // those that were sent, so InboxManager strikes out what was really
                              // confirmed. On failure both are 0, and 0 is also the number for a
                              // claim, so the flag has to be checked first.
                              onServerUpdateInboxFinished(reply, reply ? reply->info_id : 0, reply ? reply->action : 0);
                            });
}

// The two lists run in parallel: the action at index i belongs to the id at index i.
void OnlineManager::ServerUpdateMultiInbox(const std::vector<int>& inboxIds, const std::vector<int>& actions,
                                           OnServerUpdateMultiInboxFinished callback) {
  onServerUpdateMultiInboxFinished = std::move(callback);
  Call<UpdateMultiInboxResponse>(
      UpdateMultiInbox,
      ToJson(UpdateMultiInboxRequest{.device_id = DeviceId(), .info_id = inboxIds, .action = actions}),
      [this](const UpdateMultiInboxResponse* reply) {
        // Two calls instead of one with defaults, because the lists exist only when there is a
        // reply.
        reply ? onServerUpdateMultiInboxFinished(true, reply->info_id, reply->action)
              : onServerUpdateMultiInboxFinished(false, {}, {});
      });
}

void OnlineManager::ServerClaimPromoCode(const std::string& userId, const std::string& code,
                                         Callback<bool, ClaimPromoCodeResponseCode> callback) {
  onServerClaimPromoCodeFinished = std::move(callback);
  Call<ClaimPromoCodeResponse>(
      ClaimPromoCode, ToJson(ClaimPromoCodeRequest{.user_id = userId, .promocode = code, .os = GetPlatform()}),
      [this](const ClaimPromoCodeResponse* reply) {
        // True means only that the answer could be read; a refused code also arrives as true, with
        // the reason in the second value. Without a reply that value is made from 0, so it says
        // nothing by itself.
        onServerClaimPromoCodeFinished(reply, ClaimPromoCodeResponseCode(reply ? reply->error : 0));
      });
}

// ---- leaderboard

void OnlineManager::ServerGetLeaderboard(const std::string& userId, const std::string& country, int limit,
                                         OnServerGetLeaderboardFinished callback) {
  onServerGetLeaderboardFinished = std::move(callback);
  // The user id is sent as facebook_id. One answer brings three rankings, global, region and
  // friends, and a failure leaves the three of them empty.
  Call<GetLeaderboardResponse>(
      GetLeaderboard, ToJson(GetLeaderboardRequest{.facebook_id = userId, .country = country, .limit = limit}),
      [this](const GetLeaderboardResponse* reply) {
        reply ? onServerGetLeaderboardFinished(true, reply->global, reply->region, reply->friends)
              : onServerGetLeaderboardFinished(false, {}, {}, {});
      });
}

void OnlineManager::ServerUpdateLeaderboard(const std::string& userId, const std::string& country, double score,
                                            const std::string& name,
                                            Callback<bool, double, const std::string&> callback) {
  onServerUpdateLeaderboardFinished = std::move(callback);
  Call<UpdateLeaderboardResponse>(
      UpdateLeaderboard,
      ToJson(UpdateLeaderboardRequest{.facebook_id = userId, .country = country, .score = score, .display_name = name}),
      [this](const UpdateLeaderboardResponse* reply) {
        // Reports the score and name from the reply, which may differ from those sent. The name is
        // passed by reference to a temporary, so the callback must copy it to keep it.
        onServerUpdateLeaderboardFinished(reply, reply ? reply->score : 0, reply ? reply->display_name : "");
      });
}

// ---- events and offers

void OnlineManager::ServerGetDailyEvent(const std::string& version, const std::string& marketingId,
                                        const std::string& language, Callback<bool, const DailyEventItem&> callback) {
  onServerGetDailyEventFinished = std::move(callback);
  Call<GetDailyEventResponse>(GetDailyEvent,
                              ToJson(GetDailyEventRequest{.version = version,
                                                          .device_id = DeviceId(),
                                                          .swrve_id = marketingId,
                                                          .os = GetPlatform(),
                                                          .language = language}),
                              [this](const GetDailyEventResponse* reply) {
                                // An answer with an error code counts as a failure here, and the
                                // callback gets a default event instead of partly filled data.
                                const bool isGood = reply && reply->error == 0;
                                onServerGetDailyEventFinished(isGood, isGood ? reply->data : DailyEventItem());
                              });
}

void OnlineManager::ServerUpdateDailyEvent(int eventId, int64_t value, const std::string& marketingId,
                                           Callback<bool, int, int> callback) {
  onServerUpdateDailyEventFinished = std::move(callback);
  Call<UpdateDailyEventResponse>(UpdateDailyEvent,
                                 ToJson(UpdateDailyEventRequest{.event_id = eventId,
                                                                .event_value = value,
                                                                .device_id = DeviceId(),
                                                                .swrve_id = marketingId,
                                                                .os = GetPlatform()}),
                                 [this](const UpdateDailyEventResponse* reply) {
                                   // Unlike the event list, an error code still comes with true
                                   // and is passed on for the caller to judge. Without a reply the
                                   // event id is -1 and the error 0, so an error of 0 alone is no
                                   // proof of success.
                                   onServerUpdateDailyEventFinished(reply, reply ? reply->eventId : -1,
                                                                    reply ? reply->error : 0);
                                 });
}

void OnlineManager::ServerGetIAPConfig(const std::string& version, const std::string& marketingId,
                                       Callback<bool, const std::string&> callback) {
  onServerGetIAPConfigFinished = std::move(callback);
  // Uses Send and not Call: the text is handed over unparsed, so true means that an answer came,
  // not that it can be read. The caller has to parse it and deal with bad JSON.
  Send(
      GetIAPConfig,
      ToJson(GetIAPConfigRequest{
          .version = version, .device_id = DeviceId(), .swrve_id = marketingId, .os = GetPlatform()}),
      [this](const std::string& text) { onServerGetIAPConfigFinished(true, text); },
      [this] { onServerGetIAPConfigFinished(false, ""); });
}

// ---- consent and errors

void OnlineManager::ServerUpdateGDPRAnalytics(bool allowed, const std::string& marketingId,
                                              const std::string& supportId, OnDone callback) {
  onServerUpdateGDPRAnalyticsFinished = std::move(callback);
  // The analytics choice is filed under the marketing and support ids, while the one for Facebook
  // goes by the social id. Both get the same kind of reply.
  Call<UpdateGDPRResponse>(UpdateGDPRAnalytics,
                           ToJson(UpdateGDPRAnalyticsRequest{
                               .analytics_enabled = allowed, .swrve_id = marketingId, .helpshift_id = supportId}),
                           [this](const UpdateGDPRResponse* reply) { onServerUpdateGDPRAnalyticsFinished(reply); });
}

void OnlineManager::ServerUpdateGDPRFacebook(bool allowed, const std::string& socialId, OnDone callback) {
  onServerUpdateGDPRFacebookFinished = std::move(callback);
  Call<UpdateGDPRResponse>(UpdateGDPRFacebook,
                           ToJson(UpdateGDPRFacebookRequest{.facebook_enabled = allowed, .fb_id = socialId}),
                           [this](const UpdateGDPRResponse* reply) { onServerUpdateGDPRFacebookFinished(reply); });
}

void OnlineManager::ServerLogError(const std::string& userId, const std::string& version, const std::string& errorName,
                                   const std::string& stackTrace, Callback<bool, const std::string&> callback) {
  onServerLogErrorFinished = std::move(callback);
  Call<LogErrorResponse>(
      LogError,
      ToJson(LogErrorRequest{.user_id = userId,
                             .version = version,
                             .error_name = errorName,
                             .stack_trace = stackTrace,
                             .os = GetPlatform()}),
      [this](const LogErrorResponse* reply) { onServerLogErrorFinished(reply, reply ? reply->message : ""); });
}

// ---- pages

void OnlineManager::ShowWebView(const std::string& url, Callback<> onShouldClose) {
  // Kept even when web views are not allowed, so a later CloseWebView runs this callback and not
  // that of an earlier page.
  onWebViewShouldClose = std::move(onShouldClose);
  if (webViewAllowed) KVX.Native->OpenPage(url);
}

// Closes nothing itself: it tells whoever opened the page to do so. The callback stays stored, so
// a second call runs it again.
void OnlineManager::CloseWebView() { onWebViewShouldClose(); }
