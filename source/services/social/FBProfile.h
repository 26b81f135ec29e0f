#pragma once
#include <string>

// Who the player is at the social network.
struct FBProfile {
  std::string userID, firstName, lastName, email;
};
