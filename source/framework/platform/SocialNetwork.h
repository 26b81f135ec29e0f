#pragma once
#include <string>
#include <vector>

#include "engine/base/Callback.h"

// How a request to the social network or one of its dialogs has ended.
struct SocialReply {
  std::string text;     // JSON
  std::string picture;  // the bytes of a JPEG file, when one was asked for
  std::string error;    // empty when all went well
  bool cancelled = false;

  bool IsSuccess() const { return !cancelled && error.empty(); }
};

// What the game asks of the social network. Every answer comes in a later frame.
class SocialNetwork {
public:
  using OnReply = Callback<const SocialReply&>;
  virtual ~SocialNetwork() = default;

  virtual std::string Name() const = 0;  // as players know it
  virtual void Start(Callback<> onEnd) = 0;
  virtual bool IsStarted() const = 0;          // all else waits for it
  virtual void SetTracking(bool allowed) = 0;  // but this: of the player over other apps

  virtual void Login(const std::vector<std::string>& permissions, OnReply onEnd) = 0;
  virtual void Logout() = 0;
  virtual bool IsLoggedIn() const = 0;  // also from the last time
  virtual std::string UserId() const = 0;

  virtual void Query(const std::string& query, const std::string& method, OnReply onEnd) = 0;
  virtual void Share(const std::string& link, OnReply onEnd) = 0;
  virtual void InviteFriends(const std::string& message, OnReply onEnd) = 0;  // "to" lists their ids, with commas
};
