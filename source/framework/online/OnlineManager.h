/*
 * Declares the game's questions to its online service and keeps the callbacks that wait for the
 * answers. A Server method takes what to ask and whom to tell, and each has a callback field of
 * its own among the private members. Below them, Send deals in plain text and Call in the typed
 * records of OnlineMessages.h. Init has to come before the first question, as it brings the
 * endpoint and the timeout.
 */
#pragma once
#include <array>
#include <functional>

#include "engine/base/Callback.h"
#include "engine/base/OrderedTexts.h"
#include "framework/online/OnlineMessages.h"

// Named only, as a reference is all this header holds; code that calls it must include its header.
class WebRequestManager;

enum class TesmaraServiceType {
  GetTime,
  GetCloudSaveList,
  UpdateCloudSavePreview,
  GetReferralLink,
  UpdateReferral,
  GetReferralCount,
  ResetReferralCount,
  GetInbox,
  UpdateInbox,
  UpdateMultiInbox,
  ClaimPromoCode,
  GetLeaderboard,
  UpdateLeaderboard,
  GetDailyEvent,
  UpdateDailyEvent,
  GetIAPConfig,
  UpdateGDPRAnalytics,
  UpdateGDPRFacebook,
  LogError,
  // Has to stay last: counting from GetTime at 0 to LogError at 18, it comes to 19, the number of
  // kinds before it. An explicit number given to an entry would break that.
  TesmaraServiceTypeCount
};

// Success is the zero value, so a code that was only default-made reads as Success. Look at the
// callback's bool first.
enum class ClaimPromoCodeResponseCode {
  Success,
  UserIdEmpty,
  PromoCodeEmpty,
  AlreadyClaimed,
  ReachedLimit,
  InvalidPromoCode
};

// Speaks to the game's own online service. Every answer begins with whether all went well; of two questions of one kind
// that are under way, both answers go to the last one who asked.
class OnlineManager {
public:
  // Keeps a reference and owns nothing, so the web manager must outlive this object.
  explicit OnlineManager(WebRequestManager& web) : web(web) {}
  void Init(const std::string& endpoint, float timeout, int osLevel);  // s

  using OnDone = Callback<bool>;
  using OnServerGetCloudListFinished = Callback<bool, const std::vector<CloudSaveItem>&>;
  using OnServerGetReferralLinkFinished = Callback<bool, const std::string&, const std::vector<std::string>&>;
  using OnServerGetInboxFinished = Callback<bool, const std::vector<InboxItem>&>;
  using OnServerUpdateMultiInboxFinished = Callback<bool, const std::vector<int>&, const std::vector<int>&>;
  using Ranks = std::vector<LeaderboardItem>;
  using OnServerGetLeaderboardFinished = Callback<bool, const Ranks&, const Ranks&, const Ranks&>;

  void ServerGetTime(Callback<bool, int64_t> callback);
  // The list comes by const reference, so a receiver that needs it after the callback must copy
  // it.
  void ServerGetCloudList(const std::string& userId, OnServerGetCloudListFinished callback);
  void ServerGetReferralLink(const std::string& worldId, OnServerGetReferralLinkFinished callback);
  void ServerUpdateReferral(const std::string& referralIds, const std::string& userId, OnDone callback);
  void ServerGetReferralCount(const std::string& userId, int overrideCount, Callback<bool, int> callback);
  void ServerResetReferralCount(const std::string& userId, OnDone callback);

  void ServerGetInbox(int limit, const std::string& language, OnServerGetInboxFinished callback);
  void ServerUpdateInbox(int inboxId, int action, Callback<bool, int, int> callback);
  // Like ServerUpdateInbox, with ids and actions split into two lists. Their types cannot enforce
  // equal lengths, so the caller must fill them in step.
  void ServerUpdateMultiInbox(const std::vector<int>& inboxIds, const std::vector<int>& actions,
                              OnServerUpdateMultiInboxFinished callback);
  void ServerClaimPromoCode(const std::string& userId, const std::string& code,
                            Callback<bool, ClaimPromoCodeResponseCode> callback);

  // The callback gets three lists of the same type, told apart by their place alone; swapping two
  // of them in a receiver still compiles.
  void ServerGetLeaderboard(const std::string& userId, const std::string& country, int limit,
                            OnServerGetLeaderboardFinished callback);
  void ServerUpdateLeaderboard(const std::string& userId, const std::string& country, double score,
                               const std::string& name, Callback<bool, double, const std::string&> callback);

  void ServerGetDailyEvent(const std::string& version, const std::string& marketingId, const std::string& language,
                           Callback<bool, const DailyEventItem&> callback);
  // The value is 64 bits wide, as is event_value in UpdateDailyEventRequest; an int on the way
  // would cut large ones.
  void ServerUpdateDailyEvent(int eventId, int64_t value, const std::string& marketingId,
                              Callback<bool, int, int> callback);
  // OnlineMessages.h has no response record for this question, so the receiver has to read the
  // text itself.
  void ServerGetIAPConfig(const std::string& version, const std::string& marketingId,
                          Callback<bool, const std::string&> callback);  // as the service writes it

  void ServerUpdateGDPRAnalytics(bool allowed, const std::string& marketingId, const std::string& supportId,
                                 OnDone callback);
  void ServerUpdateGDPRFacebook(bool allowed, const std::string& socialId, OnDone callback);
  void ServerLogError(const std::string& userId, const std::string& version, const std::string& errorName,
                      const std::string& stackTrace, Callback<bool, const std::string&> callback);

  // A page in the system's browser, which tells nothing of what happens there.
  void ShowWebView(const std::string& url, Callback<> onShouldClose);
  void CloseWebView();

  // A storage of its own for saves, which has never been opened: nothing is sent, and nobody is called.
  using OnAWSRequestFinished = Callback<bool, const std::string&>;
  // Here and in the two below, a caller that holds something back until its callback comes would
  // wait forever.
  void UploadCloudSave(const std::string& /*data*/, const std::string& /*previewData*/, const std::string& /*userId*/,
                       OnAWSRequestFinished) {}
  void DownloadCloudSave(const std::string& /*userId*/, const std::string& /*versionId*/, OnAWSRequestFinished) {}
  void ListVersions(const std::string& /*userId*/, int /*maxKeys*/, OnAWSRequestFinished) {}

  static const char* GetPlatform() { return "Android"; }

private:
  // Reply cannot be deduced from a lambda, so the caller has to name it, as in
  // Call<GetTimeResponse>. The answer comes as a pointer rather than a reference, so onEnd must
  // allow for null.
  template <class Reply>
  void Call(TesmaraServiceType type, const std::string& body, std::function<void(const Reply*)> onEnd);
  // Its two callbacks have the shape of those of WebRequestManager::GetAPIContent: the answer's
  // text, or a failure without a reason.
  void Send(TesmaraServiceType type, const std::string& body, Callback<const std::string&> onText, Callback<> onFail);

  WebRequestManager& web;
  std::string tesmaraEndpoint;
  // Zero until Init; WebRequestManager gives up a request with a timeout of 0 at its first look.
  float requestTimeout = 0;
  OrderedTexts serverRequestHeader;
  bool webViewAllowed = false;
  Callback<> onWebViewShouldClose;

  Callback<bool, int64_t> onServerGetTimeFinished;
  OnServerGetCloudListFinished onServerGetCloudListFinished;
  OnServerGetReferralLinkFinished onServerGetReferralLinkFinished;
  // Questions whose callbacks have the same type still get separate fields, since a shared one
  // would send the answer of one kind to the asker of the other.
  OnDone onServerUpdateReferralFinished, onServerResetReferralCountFinished;
  Callback<bool, int> onServerGetReferralCountFinished;
  OnServerGetInboxFinished onServerGetInboxFinished;
  Callback<bool, int, int> onServerUpdateInboxFinished;
  OnServerUpdateMultiInboxFinished onServerUpdateMultiInboxFinished;
  Callback<bool, ClaimPromoCodeResponseCode> onServerClaimPromoCodeFinished;
  OnServerGetLeaderboardFinished onServerGetLeaderboardFinished;
  Callback<bool, double, const std::string&> onServerUpdateLeaderboardFinished;
  Callback<bool, const DailyEventItem&> onServerGetDailyEventFinished;
  Callback<bool, int, int> onServerUpdateDailyEventFinished;
  Callback<bool, const std::string&> onServerGetIAPConfigFinished;
  OnDone onServerUpdateGDPRAnalyticsFinished, onServerUpdateGDPRFacebookFinished;
  Callback<bool, const std::string&> onServerLogErrorFinished;
};
