#include "engine/sound/Sound.h"

#include <SDL_mixer.h>

#include <array>
#include <atomic>
#include <condition_variable>
#include <cstring>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/base/Assets.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/sound/Limiter.h"

namespace {
constexpr int kRate = 44100;  // of all our sounds
constexpr int kBuffer = 1024;
constexpr int kEffects = 32;
constexpr int kMusic = kEffects;     // the channel after those of the effects
constexpr double kSameSound = 0.05;  // s in which a second start of one effect would only make it louder

// An Ogg file ends with a page that says how many samples came before it; the first page holds their rate.
float ReadSeconds(const std::string& ogg) {
  constexpr size_t kRateAt = 40, kSamplesAt = 6;
  const size_t last = ogg.rfind("OggS");
  if (last == ogg.npos || ogg.size() < last + kSamplesAt + 8 || ogg.size() < kRateAt + 4) return 0;
  uint32_t rate;
  int64_t samples;
  std::memcpy(&rate, &ogg[kRateAt], sizeof rate);
  std::memcpy(&samples, &ogg[last + kSamplesAt], sizeof samples);
  return rate ? float(double(samples) / rate) : 0;
}

}  // namespace

struct Sound::Output {
  Limiter limiter;
  std::atomic<float> volume = 1;
  std::array<int, kEffects + 1> turns = {};
  bool opened = false;

  // Unpacking an effect takes longer than a frame has: it is done before anybody wants to hear it.
  std::mutex mutex;  // guards the list and the clips' samples
  std::condition_variable_any hasMore;
  std::vector<AudioClip*> packed;
  std::jthread unpacker;

  static void Finish(void* self, Uint8* bytes, int count) {
    auto& output = *static_cast<Output*>(self);
    output.limiter.Run(reinterpret_cast<float*>(bytes), size_t(count) / (2 * sizeof(float)), output.volume);
  }
};

Sound::Sound(const Assets& assets, const Clock& clock)
    : assets(assets), clock(clock), output(std::make_unique<Output>()) {}

Sound::~Sound() {
  output->unpacker = {};
  clips.clear();
  if (output->opened) Mix_CloseAudio();
}

void Sound::Open() {
  // Mixed as floating-point numbers, the sum can leave the loudspeaker's range until the limiter brings it back.
  if (Mix_OpenAudioDevice(kRate, AUDIO_F32SYS, 2, kBuffer, nullptr, 0) != 0) {
    Log::Message("No sound: " + std::string(Mix_GetError()));
    return;
  }
  output->opened = true;
  Mix_Init(MIX_INIT_OGG);
  Mix_AllocateChannels(kEffects);
  Mix_SetPostMix(Output::Finish, output.get());
  output->unpacker = std::jthread([this](std::stop_token stop) { UnpackAll(stop); });
}

void Sound::SetVolume(float volume) { output->volume = volume; }

void Sound::Pause(bool paused) {
  if (output->opened) paused ? Mix_Pause(-1) : Mix_Resume(-1);
}

AudioClip* Sound::Find(const std::string& name) {
  auto [place, isNew] = clips.try_emplace(name);
  if (!isNew) return place->second.get();
  auto ogg = assets.Read("sounds/" + name + ".ogg");
  if (!ogg) {
    Log::Warning("There is no sound " + name);
    return nullptr;
  }
  place->second = std::make_unique<AudioClip>();
  AudioClip& clip = *place->second;
  clip.name = name;
  clip.seconds = ReadSeconds(*ogg);
  if (output->opened && !clip.IsMusic()) {
    std::lock_guard lock(output->mutex);
    output->packed.push_back(&clip);
    output->hasMore.notify_one();
  }
  return &clip;
}

std::unique_ptr<AudioClip> Sound::Make(const std::string& wav) {
  constexpr float kBytes = kRate * 2 * 2;  // a second
  auto clip = std::make_unique<AudioClip>();
  clip->isMade = true;
  clip->seconds = float(wav.size()) / kBytes;
  if (output->opened && !wav.empty())
    clip->samples = std::shared_ptr<void>(Mix_LoadWAV_RW(SDL_RWFromConstMem(wav.data(), int(wav.size())), 1),
                                          [](void* samples) { Mix_FreeChunk(static_cast<Mix_Chunk*>(samples)); });
  return clip;
}

void Sound::UnpackAll(std::stop_token stop) {
  std::unique_lock lock(output->mutex);
  while (output->hasMore.wait(lock, stop, [this] { return !output->packed.empty(); })) {
    AudioClip& clip = *output->packed.back();
    output->packed.pop_back();
    lock.unlock();
    Unpack(clip);
    lock.lock();
  }
}

std::shared_ptr<void> Sound::Unpack(AudioClip& clip) {
  {
    std::lock_guard lock(output->mutex);
    if (clip.samples || clip.isMade) return clip.samples;
  }
  const std::string file = assets.Path("sounds/" + clip.name + ".ogg");
  auto samples = clip.IsMusic() ? std::shared_ptr<void>(Mix_LoadMUS(file.c_str()), Mix_FreeMusic)
                                : std::shared_ptr<void>(Mix_LoadWAV(file.c_str()), Mix_FreeChunk);
  if (!samples) Log::WarnOnce("The sound " + clip.name + " cannot be played: " + Mix_GetError());
  std::lock_guard lock(output->mutex);
  if (!clip.samples) clip.samples = samples;  // or the other thread was faster, and it may be playing
  return clip.samples;
}

Sound::Voice Sound::Start(AudioClip& clip, bool loop, float volume) {
  const bool doubled = clip.lastStart >= 0 && clock.Played() - clip.lastStart < kSameSound;
  if (!output->opened || (doubled && !loop)) return {};
  clip.lastStart = clock.Played();
  auto samples = Unpack(clip);
  if (!samples) return {};

  const int loops = loop ? -1 : 0;
  int channel = kMusic;
  if (clip.IsMusic()) {
    Mix_PlayMusic(static_cast<Mix_Music*>(samples.get()), loops);
  } else {
    channel = Mix_PlayChannel(-1, static_cast<Mix_Chunk*>(samples.get()), loops);
    if (channel < 0) return {};  // all channels are busy: nobody would hear one more
  }
  const Voice voice{channel, ++output->turns[channel]};
  SetVolume(voice, volume);
  return voice;
}

bool Sound::Holds(Voice voice) const { return voice.channel >= 0 && output->turns[voice.channel] == voice.turn; }

void Sound::Stop(Voice voice) {
  if (Holds(voice)) voice.channel == kMusic ? Mix_HaltMusic() : Mix_HaltChannel(voice.channel);
}

void Sound::SetVolume(Voice voice, float volume) {
  const int steps = int(std::lround(volume * MIX_MAX_VOLUME));
  if (Holds(voice)) voice.channel == kMusic ? Mix_VolumeMusic(steps) : Mix_Volume(voice.channel, steps);
}

void Sound::SetPaused(Voice voice, bool paused) {
  if (!Holds(voice)) return;
  if (voice.channel == kMusic)
    paused ? Mix_PauseMusic() : Mix_ResumeMusic();
  else
    paused ? Mix_Pause(voice.channel) : Mix_Resume(voice.channel);
}
