#pragma once
#include <memory>
#include <string>

#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class FilmReader;
class Image;
class SoundSource;
struct AudioClip;

// Shows a film in a picture of the screen, with its sound.
class VideoPlayer : public Component {
public:
  VideoPlayer();
  ~VideoPlayer() override;

  // A web address, a file, or the name of a film that is packaged with the game. The image may be missing.
  void Prepare(const std::string& url, Image* image);
  bool IsPrepared() const;
  void Play();
  void Pause();
  void Stop();
  Callback<> onEnd;

private:
  void OnFrame() override;
  void ShowDue();

  std::unique_ptr<FilmReader> film;
  Image* image = nullptr;
  std::unique_ptr<AudioClip> sound;
  SoundSource* loudspeaker = nullptr;
  bool isPlaying = false;
  double played = 0;  // s
  int shown = 0;      // pictures
};
