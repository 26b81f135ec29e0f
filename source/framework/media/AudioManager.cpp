/*
 * Plays music on one looping source per name, with one piece current and faded in and out, and
 * effects on a pool of sources that are reused when idle. LoadAudio must have stored a name before
 * it can be played, and Init must come before both, since it sets the host that carries the
 * sources and runs the fades. The on and off setting is saved at each change and applied as
 * muting.
 */
#include "framework/media/AudioManager.h"

#include <algorithm>

#include "engine/sound/SoundSource.h"
#include "engine/tree/Engine.h"
#include "framework/save/SaveDataManager.h"

static constexpr const char* kSettingKey = "audioSettingKey";
// The fadeDuration of PlayBGM is the wait after each step, not the whole time: 0.05 gives ten
// waits, 0.5 together, for each direction.
static constexpr float kFadeStep = 0.1f;  // single precision: ten steps each way

void AudioManager::Init(Component& newHost) {
  host = &newHost;
  setting = save.GetData<AudioSetting>(kSettingKey).value_or(AudioSetting());
}

bool AudioManager::IsAudioEnabled(AudioType type) const {
  return type == AudioType::BGM ? setting.BGMEnabled : setting.SFXEnabled;
}

void AudioManager::SetAudio(bool on, AudioType type) {
  if (type == AudioType::BGM) {
    setting.BGMEnabled = on;
    for (auto& [name, source] : bgmList) source->SetMuted(!on);
  } else {
    setting.SFXEnabled = on;
    for (auto* source : sfxList) source->SetMuted(!on);
  }
  save.SetData(kSettingKey, setting);
}

void AudioManager::ToggleAudio() {
  SetAudio(!setting.BGMEnabled, AudioType::BGM);
  SetAudio(!setting.SFXEnabled, AudioType::SFX);
}

SoundSource& AudioManager::AddSource(AudioType type) {
  auto& source = host->object->AddComponent<SoundSource>();
  source.SetMuted(!IsAudioEnabled(type));
  return source;
}

void AudioManager::LoadAudio(const std::string& name, const std::string& path, AudioType type) {
  if (type == AudioType::SFX ? sfxCache.contains(name) : bgmList.contains(name)) return;
  AudioClip* clip = host->GetEngine().sound.Find(path);
  if (type == AudioType::SFX) {
    sfxCache[name] = clip;
  } else if (clip) {
    auto& source = AddSource(type);
    source.clip = clip;
    source.loop = true;
    bgmList[name] = &source;
  }
}

AudioClip* AudioManager::GetAudioClip(const std::string& name, AudioType type) const {
  if (type == AudioType::SFX) {
    auto clip = sfxCache.find(name);
    return clip == sfxCache.end() ? nullptr : clip->second;
  }
  auto source = bgmList.find(name);
  return source == bgmList.end() ? nullptr : source->second->clip;
}

void AudioManager::UnloadAll() {
  // The fade has to stop first: after its wait it would use currentBGM, which is null below.
  routine.Stop();
  for (auto& [name, source] : bgmList) source->Stop();
  for (auto* source : sfxList) source->Stop();
  bgmList.clear();
  sfxList.clear();
  sfxCache.clear();
  currentBGM = nullptr;
}

bool AudioManager::PlayBGM(const std::string& name, float fadeDuration) {
  auto next = bgmList.find(name);
  if (next == bgmList.end()) return false;
  // Two fades at once would pull at the same volume.
  routine.Stop();
  if (currentBGM) {
    routine = host->StartRoutine(FadeOut(next->second, fadeDuration));
  } else {
    Begin(*next->second);
    routine = host->StartRoutine(FadeIn(fadeDuration));
  }
  return true;
}

// Music that begins while nobody is there waits for the player.
void AudioManager::Begin(SoundSource& next) {
  currentBGM = &next;
  next.Play();
  if (isPaused) next.Pause();
}

Routine AudioManager::FadeIn(float step) {
  currentBGM->SetVolume(0);
  while (currentBGM->Volume() < 1) {
    currentBGM->SetVolume(std::min(currentBGM->Volume() + kFadeStep, 1.f));
    co_await Wait{step};
  }
}

Routine AudioManager::FadeOut(SoundSource* next, float step) {
  currentBGM->SetVolume(1);
  while (currentBGM->Volume() > 0) {
    currentBGM->SetVolume(std::max(currentBGM->Volume() - kFadeStep, 0.f));
    co_await Wait{step};
  }
  currentBGM->Stop();
  // currentBGM changes only now, so a pause during the fade-out goes to the old music, and Begin
  // checks isPaused for the new.
  Begin(*next);
  auto fadeIn = FadeIn(step);
  co_await fadeIn;
}

void AudioManager::ResumeBGM() {
  isPaused = false;
  if (currentBGM) currentBGM->Resume();
}

void AudioManager::PauseBGM() {
  // Noted even without music, so that Begin can hold back what starts later.
  isPaused = true;
  if (currentBGM) currentBGM->Pause();
}

void AudioManager::StopBGM() {
  if (currentBGM) currentBGM->Stop();
}

bool AudioManager::PlaySFX(const std::string& name) { return Play(name, false); }
bool AudioManager::PlayLoopingSFX(const std::string& name) { return Play(name, true); }

bool AudioManager::Play(const std::string& name, bool loop) {
  auto clip = sfxCache.find(name);
  if (clip == sfxCache.end()) return false;
  auto idle = std::ranges::find_if(sfxList, [](auto* source) { return !source->IsPlaying(); });
  // The pool grows only when each source is busy: three effects at once need three sources. insert
  // gives the place of the new one, as the old iterator may be invalid once the list has grown.
  if (idle == sfxList.end()) idle = sfxList.insert(idle, &AddSource(AudioType::SFX));
  (*idle)->clip = clip->second;
  (*idle)->loop = loop;
  (*idle)->Play();
  return true;
}

bool AudioManager::StopSFX(const std::string& name) {
  auto clip = sfxCache.find(name);
  if (clip == sfxCache.end()) return false;
  // Compares clips, so overlapping plays of the effect stop together; true means that the name is
  // known, not that something was playing.
  for (auto* source : sfxList)
    if (source->clip == clip->second) source->Stop();
  return true;
}
