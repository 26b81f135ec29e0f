#pragma once
#include <map>
#include <memory>
#include <stop_token>
#include <string>

class Assets;
class Clock;

// A recorded sound. Long ones are music: streamed from their file, and only one of them at a time.
struct AudioClip {
  std::string name;
  float seconds = 0;

  bool isMade = false;  // not from a file of ours, and played from memory

  bool IsMusic() const { return seconds > 20 && !isMade; }

private:
  friend class Sound;
  std::shared_ptr<void> samples;
  double lastStart = -1;  // s on the game's clock
};

// The loudspeaker. Things that make sounds use a SoundSource.
class Sound {
public:
  Sound(const Assets& assets, const Clock& clock);
  ~Sound();

  void Open();                   // until then, and on a machine that cannot play, all is silent but takes its time
  void SetVolume(float volume);  // of everything, on top of the sources' own
  void Pause(bool paused);       // the effects; music has its own reasons to pause
  std::unique_ptr<AudioClip> Make(const std::string& wav);
  AudioClip* Find(const std::string& name);  // sounds/<name>.ogg; nothing, and one warning, when it is missing

private:
  friend class SoundSource;
  struct Voice {
    int channel = -1;
    int turn = 0;  // the next sound on the channel has another one
  };
  Voice Start(AudioClip& clip, bool loop, float volume);
  void Stop(Voice voice);
  void SetVolume(Voice voice, float volume);
  void SetPaused(Voice voice, bool paused);
  bool Holds(Voice voice) const;
  void UnpackAll(std::stop_token stop);
  std::shared_ptr<void> Unpack(AudioClip& clip);

  struct Output;
  const Assets& assets;
  const Clock& clock;
  std::map<std::string, std::unique_ptr<AudioClip>> clips;  // missing ones, too
  std::unique_ptr<Output> output;
};
