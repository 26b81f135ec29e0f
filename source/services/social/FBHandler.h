#pragma once
#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "services/social/FBProfile.h"

struct SocialReply;

// The player's account at the social network. Without a connection nothing is asked of it.
class FBHandler : public Manager {
public:
  void Init();

  void Login();
  void Logout();  // the profile stays known
  bool IsLoggedIn() const;
  bool IsProcessingFB() const;
  std::string GetUserFullName() const { return profile.firstName + " " + profile.lastName; }

  void GetProfile();
  void GetProfilePictureFor(const std::string& userId);
  void GetFriends();
  void InviteFriends();
  void Share(const std::string& url);
  void ResetFBPermission();

  FBProfile profile;
  Callbacks<> onLoginSuccess, onLogoutSuccess;

private:
  bool IsOnline() const;
  bool CanAsk() const;  // tells players who are not logged in
  void OnInitComplete(bool isLoggedIn, const std::string& userId);
  void OnLoginComplete(bool success, const std::string& userId);
  void ProcessLogin(const std::string& userId);
  void OnGetProfileComplete(const SocialReply& reply);
};
