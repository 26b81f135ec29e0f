#pragma once

class AssetBundleManager;
class AudioManager;
class CopyManager;
class NetUtility;
class PrefabManager;
class SaveDataManager;
class VideoManager;
class WebRequestManager;

// The game's one global: leads to the services that AppManager holds. Empty before it begins and after it ends.
struct Services {
  AudioManager* Audio = nullptr;
  CopyManager* Copy = nullptr;
  VideoManager* Video = nullptr;
  PrefabManager* Prefab = nullptr;
  SaveDataManager* Save = nullptr;
  AssetBundleManager* Asset = nullptr;
  WebRequestManager* Web = nullptr;
  NetUtility* Net = nullptr;
};
inline Services KVX;
