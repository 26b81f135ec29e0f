/*
 * Logs the player in to the social network, invites friends, shares pages and reports purchases to
 * the analytics. Init and Login both end in GetIdFix, which settles the id that the game is given.
 * While the game waits for a login, an invitation or a share, `processingFB` is raised; it is
 * lowered before the game's own callback runs. Init also loads the friends invited earlier, so it
 * has to come before any invitation is counted.
 */
#include "framework/platform/FacebookManager.h"

#include <algorithm>
#include <sstream>

#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/KVX.h"
#include "framework/platform/Analytics.h"
#include "framework/save/SaveDataManager.h"

static constexpr char kInvitedFriends[] = "invitedFriends";

namespace {
struct FBAppData {
  std::string category, link, name, id;
  RECORD(FBAppData, category, link, name, id)
};
struct FBAppBusinessId {
  std::string id;
  FBAppData app;
  RECORD(FBAppBusinessId, id, app)
};
struct FBAppBusinessWrapper {
  std::vector<FBAppBusinessId> data;
  RECORD(FBAppBusinessWrapper, data)
};
}  // namespace

void FacebookManager::Init(OnUser onInitComplete, std::vector<std::string> readPermissions) {
  invitedFriends = KVX.Save->GetData<InvitedFriends>(kInvitedFriends).value_or(InvitedFriends());
  loginPermissions = std::move(readPermissions);
  processingFB = true;
  network.Start([=, this] {
    // GetIdFix lowers `processingFB` itself, so on this path it stays raised until the id is
    // known.
    if (network.IsStarted() && IsLoggedIn()) return GetIdFix(onInitComplete);
    processingFB = false;
    onInitComplete(false, "");
  });
}

void FacebookManager::Login(OnUser onLoginComplete) {
  // Leaves without calling `onLoginComplete`, so a caller must not count on an answer.
  if (!network.IsStarted() || processingFB) return;
  processingFB = true;
  network.Login(loginPermissions, [=, this](const SocialReply& reply) {
    if (reply.IsSuccess() && !reply.text.empty()) return GetIdFix(onLoginComplete);
    processingFB = false;
    onLoginComplete(false, "");
  });
}

void FacebookManager::Logout() {
  if (network.IsStarted() && IsLoggedIn()) network.Logout();
}

// Players have an id of their own in each app of a maker; the one of this app counts.
void FacebookManager::GetIdFix(OnUser onEnd) {
  network.Query("/me/ids_for_business", "GET", [=, this](const SocialReply& reply) {
    std::string id = network.UserId();
    const auto known = reply.error.empty() ? FromJson<FBAppBusinessWrapper>(reply.text) : std::nullopt;
    const auto ids = known.value_or(FBAppBusinessWrapper()).data;
    const auto own = std::ranges::find_if(
        ids, [](const FBAppBusinessId& each) { return each.app.id == KVX.Config->appConfigData.facebookAppId; });
    // With 42 as this app's id and a reply that pairs id 7 with app 41 and id 9 with app 42, 9 is
    // chosen. A failed query, an unreadable reply or a list without this app leaves
    // `network.UserId()`, and the login still counts as a success.
    if (own != ids.end()) id = own->id;
    processingFB = false;
    onEnd(true, id);
  });
}

int FacebookManager::AddInvited(const std::string& ids) {
  const size_t before = invitedFriends.to.size();
  std::istringstream list(ids);
  // With 1 and 2 known, "2,3,3" adds 3 once, because each id is checked against the list as it
  // grows, and the result is 1.
  for (std::string id; std::getline(list, id, ',');)
    if (std::ranges::find(invitedFriends.to, id) == invitedFriends.to.end()) invitedFriends.to.push_back(id);
  KVX.Save->SetData(kInvitedFriends, invitedFriends);
  return int(invitedFriends.to.size() - before);
}

void FacebookManager::InviteAppRequest(const std::string& message, Callback<bool, int> onInviteComplete) {
  processingFB = true;
  network.InviteFriends(message, [=, this](const SocialReply& reply) {
    processingFB = false;
    // A successful reply without `to` is told as a failure; one that names only known friends
    // gives true and 0.
    const auto invited = reply.IsSuccess() ? Json::At(reply.text, "to") : std::nullopt;
    const int added = invited ? AddInvited(Json::Unquote(*invited)) : 0;
    onInviteComplete(invited.has_value(), added);
  });
}

void FacebookManager::Share(const std::string& contentURL, Callback<bool> onShareComplete) {
  processingFB = true;
  network.Share(contentURL, [=, this](const SocialReply& reply) {
    processingFB = false;
    onShareComplete(reply.IsSuccess());
  });
}

void FacebookManager::API(const std::string& query, const std::string& method, SocialNetwork::OnReply callback) {
  network.Query(query, method, std::move(callback));
}

void FacebookManager::LogPurchase(const std::string& productId, double price, const std::string& currency) {
  if (!network.IsStarted()) return;
  const OrderedTexts parameters{{"fb_currency", currency},
                                {"fb_content_id", productId},
                                {"fb_content_type", "IAP"},
                                {"price", Shown(price).text}};
  // The first event has the price as its value; the second is named after the product and counts
  // 1.
  analytics.SocialEvent("purchase", float(price), parameters);
  analytics.SocialEvent(productId, 1, parameters);
}
