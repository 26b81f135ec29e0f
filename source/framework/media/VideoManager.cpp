/*
 * Plays a video through one player component, which is added on first use and then kept, and
 * reports its end once.
 */
#include "framework/media/VideoManager.h"

#include <utility>

#include "framework/media/VideoPlayer.h"

Routine VideoManager::PlayVideo(Object* parent, std::string url, Image* image, Callback<> onFinished) {
  onVideoFinished = std::move(onFinished);
  if (!videoPlayer) videoPlayer = &parent->AddComponent<VideoPlayer>();
  videoPlayer->onEnd = {this, &VideoManager::OnEnd};
  videoPlayer->Prepare(url, image);
  while (videoPlayer && !videoPlayer->IsPrepared()) co_await NextFrame{};
  ResumeVideo();
}

// The callback is taken out before it runs, so it may start another video without its successor
// being wiped.
void VideoManager::OnEnd() { std::exchange(onVideoFinished, {})(); }

void VideoManager::ResumeVideo() {
  if (videoPlayer) videoPlayer->Play();
}

void VideoManager::PauseVideo() {
  if (videoPlayer) videoPlayer->Pause();
}

void VideoManager::StopVideo() {
  if (videoPlayer) videoPlayer->Stop();
}
