#pragma once
#include "engine/sound/Sound.h"
#include "engine/tree/Component.h"

// Plays one clip at a time. Whether it still plays is told by the game's clock, heard or not.
class SoundSource : public Component {
public:
  ~SoundSource() override { Stop(); }

  AudioClip* clip = nullptr;  // both count from the next Play
  bool loop = false;

  void Play();  // from the beginning
  void Stop();
  void Pause();
  void Resume();
  bool IsPlaying() const;

  void SetVolume(float volume);  // 0 to 1
  float Volume() const { return volume; }
  void SetMuted(bool muted);
  bool IsMuted() const { return muted; }

private:
  void Apply();

  enum State { Stopped, Paused, Playing };
  State state = Stopped;
  Sound::Voice voice;
  float volume = 1;
  bool muted = false;
  double end = 0;  // s on the game's clock; while paused, from when it goes on
};
