#pragma once
#include "engine/base/Record.h"
#include "framework/platform/SocialNetwork.h"

class Analytics;

struct InvitedFriends {
  std::vector<std::string> to;
  RECORD(InvitedFriends, to)
};

// Speaks to the social network for the game.
class FacebookManager {
public:
  using OnUser = Callback<bool, const std::string&>;  // whether somebody is logged in, and the id
  FacebookManager(SocialNetwork& network, Analytics& analytics) : network(network), analytics(analytics) {}

  std::string GetName() const { return network.Name(); }
  void Init(OnUser onInitComplete, std::vector<std::string> readPermissions);
  void SetTracking(bool allowed) { network.SetTracking(allowed); }
  void Login(OnUser onLoginComplete);  // nothing while another action is under way
  void Logout();
  bool IsLoggedIn() const { return network.IsLoggedIn(); }

  void InviteAppRequest(const std::string& message, Callback<bool, int> onInviteComplete);  // how many are new
  void Share(const std::string& contentURL, Callback<bool> onShareComplete);
  void API(const std::string& query, const std::string& method, SocialNetwork::OnReply callback);
  void LogPurchase(const std::string& productId, double price, const std::string& currency);

  bool processingFB = false;  // an action is under way, or it is not known yet who is logged in

private:
  void GetIdFix(OnUser onEnd);
  int AddInvited(const std::string& ids);

  SocialNetwork& network;
  Analytics& analytics;
  std::vector<std::string> loginPermissions;
  InvitedFriends invitedFriends;
};
