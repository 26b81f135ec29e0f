#pragma once
#include "engine/base/Record.h"

enum class PushNotifType { None, Gift, URL, GiftURL, Ignored };

// A message that the game's makers send to the player.
struct PushNotifData {
  std::string giftID, url, gift, title, subtitle, message, origin;
  PushNotifType type = PushNotifType::None;

  RECORD(PushNotifData, giftID, url, gift, title, subtitle, message, origin, type)
};
