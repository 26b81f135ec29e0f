#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/base/Record.h"
#include "engine/tree/Routine.h"

struct AudioClip;
class Component;
class SaveDataManager;
class SoundSource;

enum class AudioType { BGM, SFX };

// Whether the player wants to hear music and effects, as saved.
struct AudioSetting {
  bool BGMEnabled = true;
  bool SFXEnabled = true;

  RECORD(AudioSetting, BGMEnabled, SFXEnabled)
};

// Plays music and effects by the names under which they were loaded.
class AudioManager {
public:
  explicit AudioManager(SaveDataManager& save) : save(save) {}
  void Init(Component& host);  // its object carries the sources, and the fades run on it

  bool IsAudioEnabled(AudioType type) const;
  void SetAudio(bool on, AudioType type);
  void ToggleAudio();  // both

  void LoadAudio(const std::string& name, const std::string& path, AudioType type);
  AudioClip* GetAudioClip(const std::string& name, AudioType type) const;
  void UnloadAll();

  // False for a name that was never loaded.
  bool PlayBGM(const std::string& name, float fadeDuration);  // s for each tenth of the volume; 0: a frame
  bool PlaySFX(const std::string& name);
  bool PlayLoopingSFX(const std::string& name);
  bool StopSFX(const std::string& name);

  void ResumeBGM();
  void PauseBGM();
  void StopBGM();

private:
  SoundSource& AddSource(AudioType type);
  bool Play(const std::string& name, bool loop);
  void Begin(SoundSource& next);
  Routine FadeIn(float step);
  Routine FadeOut(SoundSource* next, float step);

  SaveDataManager& save;
  Component* host = nullptr;
  SoundSource* currentBGM = nullptr;
  bool isPaused = false;
  AudioSetting setting;
  std::vector<SoundSource*> sfxList;           // grows when all are busy
  std::map<std::string, AudioClip*> sfxCache;  // nothing for a missing one
  std::map<std::string, SoundSource*> bgmList;
  RoutineHandle routine;
};
