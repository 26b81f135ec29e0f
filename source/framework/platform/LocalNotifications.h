#pragma once
#include <string>
#include <vector>

// Notices that the phone is to show some time after the player has left.
struct LocalNotification {
  int id = 0, type = 0;  // the type is told again when the player opens the game with it
  std::string title, message;
  double delay = 0;  // s from now
};

struct LocalNotificationWrapper {
  std::vector<LocalNotification> notifications;
  std::string androidChannelId, androidChannelName;
};
