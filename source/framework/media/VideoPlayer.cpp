#include "framework/media/VideoPlayer.h"

#include "engine/base/Log.h"
#include "engine/screen/Image.h"

void VideoPlayer::Prepare(const std::string& url, Image* image) {
  Log::WarnOnce("There is no decoder for the video " + url);
  source = url;
  if (image) image->SetColor({0, 0, 0, 255});
}

void VideoPlayer::Stop() {
  isPlaying = false;
  source.clear();
}

void VideoPlayer::OnFrame() {
  if (!isPlaying) return;
  isPlaying = false;
  onEnd();
}
