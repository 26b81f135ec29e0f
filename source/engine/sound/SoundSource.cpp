/*
 * Judges whether a clip still plays by the game's clock, not by the loudspeaker. Play notes the
 * time at which the clip will end, Pause turns that into the seconds left, and Resume turns it
 * back into a time.
 */
#include "engine/sound/SoundSource.h"

#include "engine/tree/Engine.h"

void SoundSource::Play() {
  Stop();
  if (!clip) return;
  state = Playing;
  end = GetEngine().clock.Played() + clip->seconds;
  voice = GetEngine().sound.Start(*clip, loop, muted ? 0 : volume);
}

void SoundSource::Stop() {
  if (state != Stopped) GetEngine().sound.Stop(voice);
  state = Stopped;
}

void SoundSource::Pause() {
  if (!IsPlaying()) return;
  state = Paused;
  // A 3 s clip begun at 10 ends at 13; paused at 11 it keeps 2, and resumed at 20 it ends at 22.
  end -= GetEngine().clock.Played();
  GetEngine().sound.SetPaused(voice, true);
}

void SoundSource::Resume() {
  if (state != Paused) return;
  state = Playing;
  end += GetEngine().clock.Played();
  GetEngine().sound.SetPaused(voice, false);
}

bool SoundSource::IsPlaying() const { return state == Playing && (loop || GetEngine().clock.Played() < end); }

void SoundSource::SetVolume(float to) {
  volume = to;
  Apply();
}

void SoundSource::SetMuted(bool on) {
  muted = on;
  Apply();
}

void SoundSource::Apply() {
  if (state != Stopped) GetEngine().sound.SetVolume(voice, muted ? 0 : volume);
}
