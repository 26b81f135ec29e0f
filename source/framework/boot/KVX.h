#pragma once
#include <string>

class AdsManager;
class AppConfig;
class AssetBundleManager;
class AudioManager;
class CopyManager;
class DebugManager;
class FacebookManager;
class FirebaseManager;
class GDPRManager;
class IAPManager;
class InboxManager;
class InputManager;
class LeaderboardManager;
class NativeAndroid;
class NetUtility;
class NotificationManager;
class OnlineManager;
class PrefabManager;
class SaveDataManager;
class TrackingManager;
class VideoManager;
class WebRequestManager;

class OrderedTexts;

// Whose line of the log it is.
enum class KVXLogType {
  MgrAds,
  MgrIAP,
  MgrFB,
  MgrTracking,
  MgrDownload,
  MgrOnline,
  MgrNotif,
  MgrFirebase,
  GameAds,
  GameFirebase,
  GameIAP,
  GameNotif,
  GameTracking,
  GameFB,
  GameDebug,
  GameShare,
  GameOnline,
  GameCopy
};

// The game's one global: leads to the services that AppManager holds. Empty before it begins and after it ends.
struct Services {
  AudioManager* Audio = nullptr;
  CopyManager* Copy = nullptr;
  VideoManager* Video = nullptr;
  PrefabManager* Prefab = nullptr;
  SaveDataManager* Save = nullptr;
  InputManager* Input = nullptr;
  AssetBundleManager* Asset = nullptr;
  WebRequestManager* Web = nullptr;
  NetUtility* Net = nullptr;
  AppConfig* Config = nullptr;
  GDPRManager* GDPR = nullptr;
  FacebookManager* Facebook = nullptr;
  FirebaseManager* Firebase = nullptr;
  AdsManager* Ads = nullptr;
  IAPManager* IAP = nullptr;
  OnlineManager* Online = nullptr;
  NotificationManager* Notif = nullptr;
  InboxManager* Inbox = nullptr;
  LeaderboardManager* Leaderboard = nullptr;
  TrackingManager* Tracking = nullptr;
  NativeAndroid* Native = nullptr;
  DebugManager* Debug = nullptr;  // only with the developers' tools

  static void Log(KVXLogType type, const std::string& message);
  static void LogDictionary(KVXLogType type, const OrderedTexts& entries, const std::string& message);
  void LogTime(const std::string& identifier);  // how long it is since the last one

  std::string previousTimeIdentifier = "BEGINNING";
  double timeNow = RealTime();  // of it

private:
  static double RealTime();  // s since the start of the program
};
inline Services KVX;
