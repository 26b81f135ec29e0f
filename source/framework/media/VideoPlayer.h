#pragma once
#include <string>

#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class Image;

// Shows a video in a picture of the screen. The game comes without videos and without a decoder for them: until there
// is one, every video is black and over after a frame.
class VideoPlayer : public Component {
public:
  void Prepare(const std::string& url, Image* image);
  bool IsPrepared() const { return !source.empty(); }
  void Play() { isPlaying = IsPrepared(); }
  void Pause() { isPlaying = false; }
  void Stop();
  Callback<> onEnd;

private:
  void OnFrame() override;

  std::string source;
  bool isPlaying = false;
};
