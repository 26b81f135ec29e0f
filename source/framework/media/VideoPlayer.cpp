/*
 * Plays a film by the engine's clock: each frame adds to the time played, and pictures are taken
 * from the reader until their number matches that time. The sound runs beside them from its own
 * source. Prepare comes first, and Play does nothing until the reader is ready.
 */
#include "framework/media/VideoPlayer.h"

#include <filesystem>

#include "engine/screen/Image.h"
#include "engine/sound/SoundSource.h"
#include "engine/tree/Engine.h"
#include "framework/media/FilmReader.h"

static constexpr char kPicture[] = "film";

VideoPlayer::VideoPlayer() = default;
VideoPlayer::~VideoPlayer() = default;

void VideoPlayer::Prepare(const std::string& url, Image* screen) {
  Stop();
  image = screen;
  const auto packaged = GetEngine().assets.Path("films/" + url);
  film = std::make_unique<FilmReader>(std::filesystem::is_regular_file(packaged) ? packaged.string() : url);
}

bool VideoPlayer::IsPrepared() const { return film && film->IsReady(); }

void VideoPlayer::Play() {
  if (!IsPrepared()) return;
  if (!loudspeaker) loudspeaker = &object->AddComponent<SoundSource>();
  // No sound yet means a first start; otherwise this continues after a pause.
  if (!sound) {
    sound = GetEngine().sound.Make(film->TakeSound());
    loudspeaker->clip = sound.get();
    loudspeaker->Play();
  } else {
    loudspeaker->Resume();
  }
  isPlaying = true;
}

void VideoPlayer::Pause() {
  isPlaying = false;
  if (loudspeaker) loudspeaker->Pause();
}

void VideoPlayer::Stop() {
  isPlaying = false;
  // The source stops before the clip it points to is freed.
  if (loudspeaker) loudspeaker->Stop();
  film.reset();
  sound.reset();
  played = shown = 0;
}

void VideoPlayer::OnFrame() {
  if (!isPlaying) return;
  played += GetEngine().clock.Frame();
  ShowDue();
  if (!film->HasEnded()) return;
  // Stopping first lets onEnd prepare the next film without losing it.
  Stop();
  onEnd();
}

void VideoPlayer::ShowDue() {
  std::optional<Sprites::Pixels> latest;
  // After 0.1 s three pictures are due. Late ones are taken but only the newest is drawn; if the
  // reader lags, shown stays behind and catches up later.
  while (shown < played * FilmReader::kPerSecond) {
    auto next = film->Next();
    if (!next) break;
    latest = std::move(next);
    ++shown;
  }
  if (!latest || !image) return;
  GetEngine().sprites.ShowFilm(kPicture, std::move(*latest));
  image->SetPicture(kPicture);
  image->Redraw();
}
