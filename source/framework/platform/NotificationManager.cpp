/*
 * Plans notices on the phone and passes incoming pushes to the game, remembering in the save which
 * ids were planned and which gifts were claimed. Initialize must come first, since it loads both
 * lists and sets the phone and the receiver that later calls use. Local notices gather in a batch
 * until ScheduleLocalNotifications sends it. Pushes wait in cacheData, and Update offers them
 * again until the receiver returns true or their gift is claimed.
 */
#include "framework/platform/NotificationManager.h"

#include <algorithm>

#include "framework/boot/KVX.h"
#include "framework/platform/NativeWrapper.h"
#include "framework/save/SaveDataManager.h"

// The names of the two records in the save. Under a changed name the old lists would not be found,
// and claimed gifts would count as new.
static constexpr char kLocalNotifKey[] = "LocalNotifKey", kPushNotifKey[] = "PushNotifKey";

void NotificationManager::Initialize(NativeWrapper& phone, OnReceiveData receiver, int iconColor,
                                     const std::string& channelId, const std::string& channelName) {
  nativeWrapper = &phone;
  onReceiveData = std::move(receiver);
  notifIconColor = iconColor;
  notificationGift = KVX.Save->GetData<NotificationGift>(kPushNotifKey).value_or(NotificationGift());
  notificationSchedule = KVX.Save->GetData<NotificationSchedule>(kLocalNotifKey).value_or(NotificationSchedule());
  localNotificationWrapper = {.notifications = {}, .androidChannelId = channelId, .androidChannelName = channelName};
}

// ---- to call the player back

void NotificationManager::AddLocalNotification(int id, int type, const std::string& title, const std::string& message,
                                               double delay) {
  // Added before the check for a known id, so a notice planned in an earlier run can be planned
  // again; only the saved list is kept free of duplicates.
  localNotificationWrapper.notifications.push_back({id, type, title, message, delay});
  if (std::ranges::count(notificationSchedule.scheduledID, id)) return;
  notificationSchedule.scheduledID.push_back(id);
  KVX.Save->SetData(kLocalNotifKey, notificationSchedule);
}

void NotificationManager::ScheduleLocalNotifications() {
  if (localNotificationWrapper.notifications.empty()) return;
  nativeWrapper->ScheduleLocalNotifications(localNotificationWrapper, notifIconColor);
  // Emptied after sending, so the next call does not send the same notices twice.
  localNotificationWrapper.notifications.clear();
}

void NotificationManager::CancelAllLocalNotifications() {
  // The ids come from the save, so notices planned by earlier runs are cancelled too. The list
  // itself is kept.
  for (int id : notificationSchedule.scheduledID) nativeWrapper->CancelLocalNotificationWithId(id);
}

// ---- from the game's makers

static PushNotifType TypeOf(const PushNotifData& push) {
  // An empty text means the part is absent: a giftID alone gives Gift, a url alone gives URL, both
  // give GiftURL.
  if (push.giftID.empty()) return push.url.empty() ? PushNotifType::None : PushNotifType::URL;
  return push.url.empty() ? PushNotifType::Gift : PushNotifType::GiftURL;
}

void NotificationManager::ProcessPushNotif(const OrderedTexts& data) {
  const auto text = [&data](const char* name) {
    const std::string* found = data.Find(name);
    return found ? *found : std::string();
  };
  PushNotifData push{.giftID = text("giftID"),
                     .url = text("url"),
                     .gift = text("gift"),
                     .title = text("title"),
                     .subtitle = text("subtitle"),
                     .message = text("body"),
                     .origin = text("origin")};
  push.type = TypeOf(push);
  // Drops a push whose gift is already claimed, or one equal to a push still waiting, so a
  // repeated delivery is not offered twice.
  if (IsClaimed(push.giftID) || std::ranges::count(cacheData, push)) return;
  cacheData.push_back(std::move(push));
}

void NotificationManager::Update() {
  if (cacheData.empty()) return;
  std::vector<PushNotifData> refused;
  // The exchange empties cacheData first, so a push that arrives while the receiver runs goes into
  // the new list and does not disturb this loop. Claims are checked again because the receiver may
  // have claimed the same gift a moment ago.
  for (PushNotifData& push : std::exchange(cacheData, {}))
    if (!IsClaimed(push.giftID) && !onReceiveData(push)) refused.push_back(std::move(push));
  // Refused pushes go to the front to keep their order: if A is refused and C arrives meanwhile,
  // the list becomes A, C.
  cacheData.insert(cacheData.begin(), refused.begin(), refused.end());
}

bool NotificationManager::IsClaimed(const std::string& giftID) const {
  // A push without a gift has an empty id and never counts as claimed.
  return !giftID.empty() && std::ranges::count(notificationGift.processedID, giftID);
}

void NotificationManager::ClaimGiftID(const std::string& giftID) {
  if (IsClaimed(giftID)) return;
  notificationGift.processedID.push_back(giftID);
  KVX.Save->SetData(kPushNotifKey, notificationGift);
}

void NotificationManager::ClearProcessedPushData() {
  // From here on the same gift ids are accepted again, in memory as well as in the save.
  notificationGift.processedID.clear();
  KVX.Save->Remove(kPushNotifKey);
}
