/*
 * Turns the text fields of a message into amounts and times, leaving the gift or date empty when
 * the text does not fit.
 */
#include "framework/online/InboxItem.h"

#include <ctime>

#include "engine/base/ReadNumber.h"

void InboxGift::ParseData(int amount, const std::string& type) {
  int* kind = type == "GEM" ? &gem : type == "MONEY" ? &money : type == "TIMEWARP" ? &timewarp : nullptr;
  if (!kind) return;
  *kind = amount;
  hasGift = true;
}

void InboxGift::AddGiftFrom(const InboxGift& other) {
  gem += other.gem;
  money += other.money;
  timewarp += other.timewarp;
}

void InboxItem::ParseGift(const std::string& reward) {
  const size_t comma = reward.find(',');
  int amount = 0;
  if (comma == reward.npos || !ReadNumber(reward.substr(0, comma), amount)) return;
  // In "100,GEM" the comma is at 3, so the kind starts at 4 and runs to the next comma or the end.
  gift.ParseData(amount, reward.substr(comma + 1, reward.find(',', comma + 1) - comma - 1));
}

static std::optional<int64_t> ReadDate(const std::string& text) {
  std::tm date{};
  const char* end = strptime(text.c_str(), "%Y-%m-%d %H:%M:%S", &date);
  // Text left over after the seconds makes the date invalid. The time is taken as UTC: "2026-01-05
  // 09:00:00" gives 1767603600.
  return end && !*end ? std::optional<int64_t>(timegm(&date)) : std::nullopt;
}

std::optional<int64_t> InboxItem::ValidFrom() const { return ReadDate(valid_from); }
std::optional<int64_t> InboxItem::ValidTo() const { return ReadDate(valid_to); }
