#pragma once
#include <functional>
#include <vector>

#include "engine/base/OrderedTexts.h"
#include "framework/platform/LocalNotifications.h"
#include "framework/platform/PushNotifData.h"

class NativeWrapper;

struct NotificationSchedule {
  std::vector<int> scheduledID;  // all that were ever planned
  RECORD(NotificationSchedule, scheduledID)
};

struct NotificationGift {
  std::vector<std::string> processedID;  // of gifts that are paid
  RECORD(NotificationGift, processedID)
};

// Notices in both directions: those that call the player back, and those that the game's makers send him.
class NotificationManager {
public:
  using OnReceiveData = std::function<bool(const PushNotifData&)>;  // false: not now
  void Initialize(NativeWrapper& phone, OnReceiveData onReceiveData, int iconColor, const std::string& channelId,
                  const std::string& channelName);

  // A batch of them goes to the phone at once.
  void AddLocalNotification(int id, int type, const std::string& title, const std::string& message, double delay);
  void ScheduleLocalNotifications();
  void CancelAllLocalNotifications();

  void ProcessPushNotif(const OrderedTexts& data);
  void Update();  // offers what has come until the game takes it
  bool IsClaimed(const std::string& giftID) const;
  void ClaimGiftID(const std::string& giftID);
  void ClearProcessedPushData();

private:
  NativeWrapper* nativeWrapper = nullptr;
  OnReceiveData onReceiveData;
  int notifIconColor = 0;  // RGB
  NotificationSchedule notificationSchedule;
  NotificationGift notificationGift;
  LocalNotificationWrapper localNotificationWrapper;
  std::vector<PushNotifData> cacheData;
};
