#pragma once
#include <string>

#include "engine/base/Callback.h"
#include "engine/tree/Object.h"

class Image;
class VideoPlayer;

// Plays one video at a time, for the developer tools.
class VideoManager {
public:
  void Init() {}
  Routine PlayVideo(Object* parent, std::string url, Image* image, Callback<> onFinished);  // the image may be missing
  void ResumeVideo();
  void PauseVideo();
  void StopVideo();

private:
  void OnEnd();

  Handle<VideoPlayer> videoPlayer;
  Callback<> onVideoFinished;
};
