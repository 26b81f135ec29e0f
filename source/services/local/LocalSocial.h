/*
 * Keeps a name and two flags as its whole state. Login sets the name and the flag through
 * OnProfile, while Logout clears just the flag. Pending answers and open sheets hold a plain
 * pointer to this object, so it must live until they are done.
 */
#pragma once
#include "framework/platform/SocialNetwork.h"

class LocalHome;

// A social network on this device. The same profile name on another device stands for the same player.
class LocalSocial : public SocialNetwork {
public:
  explicit LocalSocial(LocalHome& home);

  std::string Name() const override { return "Profile"; }
  void Start(Callback<> onEnd) override;
  bool IsStarted() const override { return isStarted; }
  void SetTracking(bool) override {}

  void Login(const std::vector<std::string>& permissions, OnReply onEnd) override;
  void Logout() override;
  bool IsLoggedIn() const override { return isLoggedIn; }
  // Follows from the name, not from the login, so it changes when another profile is chosen.
  std::string UserId() const override;

  void Query(const std::string& query, const std::string& method, OnReply onEnd) override;
  void Share(const std::string& link, OnReply onEnd) override;
  void InviteFriends(const std::string& message, OnReply onEnd) override;

private:
  // Ends a login: an empty name means that the player cancelled.
  void OnProfile(const std::string& chosen, const OnReply& onEnd);
  std::vector<std::string> KnownNames() const;
  void Remember();
  std::string Picture() const;
  void ShowMessage(const std::string& title, const std::string& message, OnReply onEnd);

  LocalHome& home;
  // Stays after a logout.
  std::string name;  // the last one
  bool isLoggedIn = false, isStarted = false;
};
