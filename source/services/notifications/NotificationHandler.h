#pragma once
#include <string>

#include "core/startup/Manager.h"

struct PlayerWorldData;
struct PushNotifData;
struct Timer;

// Plans the notices that call the player back, for everything that ends while he is away, and hands out what the game's
// makers send him.
class NotificationHandler : public Manager {
public:
  void Init();
  void Update(float dt);

  void ScheduleLocalNotification();   // the player leaves
  void CancelAllLocalNotification();  // he is back

  void ParseDeepLinkData(const std::string& url, bool fromPushNotification);
  bool OnReceiveData(const PushNotifData& data);  // false: not now

private:
  void Add(const char* text, double delay);  // s
  void AddAtEnd(const char* text, const Timer& timer);
  double SecondsLeft(const Timer& timer) const;
  double WholeSecondsLeft(const Timer& timer) const;
  void AddReminders();
  void AddManagers();
  void AddExpedition();
  void AddBuilds();
  void AddBuildsOf(const PlayerWorldData& world, bool isFirst);
  void AddFreeRecruitments();
  void AddEvent();
  void AddInEvent(const char* text, double delay);  // s
  void AddCandyGenerator();
  void AddFacilities();
  void PayGift(const PushNotifData& data);
  static void OpenLink(const std::string& url);

  float dtBuff = 0;  // s since the last look for messages
  int nextId = 1;
};
