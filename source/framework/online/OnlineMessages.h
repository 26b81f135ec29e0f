/*
 * Describes, as plain records, the messages to and from the online service. A record lists its
 * members a second time in RECORD, and the names listed there are the ones the service knows, so
 * renaming a member changes the message. A new member has to be added in both places. Numbers
 * start at 0, so that a question left partly unfilled goes out with defined values.
 */
#pragma once
#include "engine/base/Record.h"
#include "framework/online/InboxItem.h"

// What the game and its online service write to each other. Members that a question does not fill go out empty.

// ---- saves and time

struct GetCloudSaveListRequest {
  std::string document_id;  // the player's
  RECORD(GetCloudSaveListRequest, document_id)
};
// OnlineManager's callback hands out these very items, so a change here reaches the game's code as
// well as the exchange with the service.
struct CloudSaveItem {
  int cloudsave_id = 0;
  std::string document_id, version_id, data, last_update;
  RECORD(CloudSaveItem, cloudsave_id, document_id, version_id, data, last_update)
};
// Has no error member, so an empty list alone cannot tell a player without saves from a question
// that went wrong.
struct GetCloudSaveListResponse {
  std::vector<CloudSaveItem> list;
  RECORD(GetCloudSaveListResponse, list)
};
// Nothing to ask but the question itself; the empty record lets it be written like the others.
struct GetTimeRequest {
  RECORD(GetTimeRequest)
};
struct GetTimeResponse {
  std::string time;
  // A count of seconds since 1970 passes the 32-bit limit of 2147483647 in 2038, and one of
  // milliseconds is far beyond it already, so this must not be narrowed to an int.
  int64_t timestamp = 0;
  RECORD(GetTimeResponse, time, timestamp)
};
struct SetTimeRequest {
  std::string time;
  RECORD(SetTimeRequest, time)
};
struct SetTimeResponse {
  std::string server_time, update_time;
  RECORD(SetTimeResponse, server_time, update_time)
};
struct UpdateCloudSavePreviewRequest {
  std::string document_id, version_id, data, key;
  RECORD(UpdateCloudSavePreviewRequest, document_id, version_id, data, key)
};
struct UpdateCloudSavePreviewResponse {
  // This trio comes back in several answers below. As error starts at 0, a freshly made record
  // looks just like one that reports 0.
  int affected_row = 0, error = 0;
  std::string message;
  RECORD(UpdateCloudSavePreviewResponse, affected_row, error, message)
};

// ---- who has brought whom

struct GetReferralLinkRequest {
  std::string device_id, world;
  RECORD(GetReferralLinkRequest, device_id, world)
};
struct GetReferralLinkResponse {
  int shorten_id = 0;
  // The links are separate numbered members, while the callback in OnlineManager.h takes a vector,
  // so they have to be gathered one by one. A fifth would need a member and a place in RECORD.
  std::string user_id, world, device_id, shorten_url_1, shorten_url_2, shorten_url_3, shorten_url_4;
  int error = 0;
  std::string message;
  RECORD(GetReferralLinkResponse, shorten_id, user_id, world, device_id, shorten_url_1, shorten_url_2, shorten_url_3,
         shorten_url_4, error, message)
};
struct UpdateReferralRequest {
  // Here shorten_id is text, though GetReferralLinkResponse holds it as a number: 42 has to be
  // turned into "42" first.
  std::string user_id, shorten_id, url_type;
  RECORD(UpdateReferralRequest, user_id, shorten_id, url_type)
};
struct UpdateReferralResponse {
  std::string user_id, referrer, device_id, url_type;
  int affected_row = 0, error = 0;
  std::string message;
  RECORD(UpdateReferralResponse, user_id, referrer, device_id, url_type, affected_row, error, message)
};
struct GetReferralCountRequest {
  std::string user_id;
  int count_install = 0;
  RECORD(GetReferralCountRequest, user_id, count_install)
};
struct GetReferralCountResponse {
  std::string user_id;
  int count_install = 0, error = 0;
  std::string message;
  RECORD(GetReferralCountResponse, user_id, count_install, error, message)
};
struct ResetReferralCountRequest {
  std::string user_id;
  RECORD(ResetReferralCountRequest, user_id)
};
struct ResetReferralCountResponse {
  int affected_row = 0, error = 0;
  std::string message;
  RECORD(ResetReferralCountResponse, affected_row, error, message)
};

// ---- inbox

struct GetInboxRequest {
  // ServerGetInbox takes only a limit and a language, so the ids and the os do not come from its
  // caller.
  std::string device_id, facebook_id, os, language;
  int limit = 0;
  RECORD(GetInboxRequest, device_id, facebook_id, os, language, limit)
};
struct GetInboxResponse {
  std::string device_id, facebook_id, os;
  std::vector<InboxItem> inbox;
  RECORD(GetInboxResponse, device_id, facebook_id, os, inbox)
};
struct UpdateInboxRequest {
  std::string device_id, facebook_id;
  int info_id = 0, action = 0;
  RECORD(UpdateInboxRequest, device_id, facebook_id, info_id, action)
};
struct UpdateInboxResponse {
  std::string device_id;
  int info_id = 0, action = 0, affected_row = 0, error = 0;
  std::string message;
  RECORD(UpdateInboxResponse, device_id, info_id, action, affected_row, error, message)
};
struct UpdateMultiInboxRequest {
  std::string device_id, facebook_id;
  // Two lists side by side instead of a list of pairs, matched by index: {7, 9} with {1, 2} means
  // action 1 for entry 7 and action 2 for entry 9.
  std::vector<int> info_id, action;
  RECORD(UpdateMultiInboxRequest, device_id, facebook_id, info_id, action)
};
struct UpdateMultiInboxResponse {
  std::string device_id, facebook_id;
  // Sized by the answer and not by the question, so check both lengths before walking them by one
  // index.
  std::vector<int> info_id, action;
  int affected_row = 0, error = 0;
  std::string message;
  RECORD(UpdateMultiInboxResponse, device_id, facebook_id, info_id, action, affected_row, error, message)
};
struct ClaimPromoCodeRequest {
  std::string user_id, promocode, os;
  RECORD(ClaimPromoCodeRequest, user_id, promocode, os)
};
struct ClaimPromoCodeResponse {
  // A plain int, while the game is told a ClaimPromoCodeResponseCode. A cast between them checks
  // nothing: 9 would give a value that has no name.
  int affected_row = 0, error = 0;
  std::string message;
  RECORD(ClaimPromoCodeResponse, affected_row, error, message)
};

// ---- leaderboard

struct LeaderboardItem {
  std::string facebook_id;
  int world = 0;
  std::string country;
  // A double holds whole scores exactly up to 9007199254740992, which is 2 to the 53rd; above
  // that, neighbouring scores can fall together.
  double score = 0;
  std::string display_name, last_update;
  int ranking = 0;
  RECORD(LeaderboardItem, facebook_id, world, country, score, display_name, last_update, ranking)
};
struct GetLeaderboardRequest {
  std::string facebook_id, country;
  int limit = 0, renew_cache = 0;
  RECORD(GetLeaderboardRequest, facebook_id, country, limit, renew_cache)
};
// Spells out its Fields by hand because one name on the service's side cannot be a member's name
// in C++.
struct GetLeaderboardResponse {
  std::string facebook_id, country;
  int limit = 0;
  std::vector<LeaderboardItem> global, region, friends;
  using RecordType = GetLeaderboardResponse;
  void Fields(auto& archive) {
    // Only for members named as the service names them. A new one has to be added here, while
    // friends must stay out, or it would also be handled under its C++ name.
    EACH(RECORD_FIELD, facebook_id, country, limit, global, region)
    archive.Member("friend", friends);  // its name is a word of the language
  }
};
struct UpdateLeaderboardRequest {
  std::string facebook_id, country;
  double score = 0;
  std::string display_name;
  RECORD(UpdateLeaderboardRequest, facebook_id, country, score, display_name)
};
struct UpdateLeaderboardResponse {
  std::string facebook_id, country;
  double score = 0;
  std::string display_name;
  int affected_row = 0, error = 0;
  std::string message;
  RECORD(UpdateLeaderboardResponse, facebook_id, country, score, display_name, affected_row, error, message)
};

// ---- events and offers

struct DailyEventItem {
  // The spelling differs between messages and has to stay so: UpdateDailyEventRequest sends
  // event_id, but its response reads eventId.
  int eventId = 0, world = 0, targetId = 0;
  double val = 0;
  std::string bannerImage, thumbnailImage, resultImage, typedName;
  int64_t timestamp = 0;
  RECORD(DailyEventItem, eventId, world, targetId, val, bannerImage, thumbnailImage, resultImage, typedName, timestamp)
};
struct GetDailyEventRequest {
  std::string version, device_id, swrve_id, os, language;
  RECORD(GetDailyEventRequest, version, device_id, swrve_id, os, language)
};
struct GetDailyEventResponse {
  // Held by value, so there is an item in any case; a default one has eventId 0 and empty texts.
  DailyEventItem data;
  int error = 0;
  RECORD(GetDailyEventResponse, data, error)
};
struct UpdateDailyEventRequest {
  int event_id = 0;
  int64_t event_value = 0;
  std::string device_id, swrve_id, os;
  RECORD(UpdateDailyEventRequest, event_id, event_value, device_id, swrve_id, os)
};
struct UpdateDailyEventResponse {
  int eventId = 0, error = 0;
  RECORD(UpdateDailyEventResponse, eventId, error)
};
struct GetIAPConfigRequest {
  std::string version, device_id, swrve_id, os;
  RECORD(GetIAPConfigRequest, version, device_id, swrve_id, os)
};

// ---- consent and errors

struct UpdateGDPRAnalyticsRequest {
  // Starts as false, so a request that forgets to set it refuses consent rather than giving it.
  bool analytics_enabled = false;
  std::string swrve_id, helpshift_id;
  RECORD(UpdateGDPRAnalyticsRequest, analytics_enabled, swrve_id, helpshift_id)
};
struct UpdateGDPRFacebookRequest {
  bool facebook_enabled = false;
  std::string fb_id;
  RECORD(UpdateGDPRFacebookRequest, facebook_enabled, fb_id)
};
struct UpdateGDPRResponse {  // whatever it holds
  RECORD(UpdateGDPRResponse)
};
struct LogErrorRequest {
  std::string user_id, version, error_name, stack_trace, os;
  RECORD(LogErrorRequest, user_id, version, error_name, stack_trace, os)
};
struct LogErrorResponse {
  // Here error is text, unlike the int of the same name in other answers, so a comparison with 0
  // does not carry over.
  std::string error, message;
  RECORD(LogErrorResponse, error, message)
};
