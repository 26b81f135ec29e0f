#pragma once
#include "engine/base/Record.h"

// What a message brings.
struct InboxGift {
  bool hasGift = false;
  int gem = 0, money = 0, timewarp = 0;

  void ParseData(int amount, const std::string& type);
  void AddGiftFrom(const InboxGift& other);
};

// A message that the online service has for this player.
struct InboxItem {
  int info_id = 0, pinned = 0, status = 0;
  std::string title, message;
  std::string reward_1, reward_2, reward_3;  // "100,GEM"
  bool use_webview = false, is_claimed = false, is_read = false, is_checked = false;
  std::string url_scheme, link_url, video_url, image, survey_url;
  std::string target_device, target_fb, os;
  std::string valid_from, valid_to;  // "2026-01-05 09:00:00"
  std::string device_id;

  RECORD(InboxItem, info_id, pinned, status, title, message, reward_1, reward_2, reward_3, use_webview, is_claimed,
         is_read, is_checked, url_scheme, link_url, video_url, image, survey_url, target_device, target_fb, os,
         valid_from, valid_to, device_id)

  void ParseGift(const std::string& reward);
  std::optional<int64_t> ValidFrom() const;  // s since 1970; nothing without a full date
  std::optional<int64_t> ValidTo() const;

  InboxGift gift;  // of all rewards
};
