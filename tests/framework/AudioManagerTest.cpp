/*
 * Checks effects, music, remembered settings and the limiter, with an engine stepped by hand,
 * frame by frame. The manager's sources are components of one host object, and the tests reach
 * them there by position. Effects take further sources when the ones they have are busy, while two
 * fixed ones take turns with the music. The limiter is tested by itself on plain samples.
 */
#include "framework/media/AudioManager.h"

#include <gtest/gtest.h>

#include "ContentFolder.h"
#include "engine/sound/Limiter.h"
#include "engine/sound/SoundSource.h"
#include "engine/tree/Engine.h"
#include "framework/save/SaveDataManager.h"

namespace {
struct Audio : testing::Test {
  Engine engine;
  SaveDataManager save;
  AudioManager audio{save};
  Component* host = nullptr;

  Audio() {
    engine.assets.Open(ContentFolder());
    host = &engine.Root().Add(std::make_unique<Object>("audio")).AddComponent<Component>();
    audio.Init(*host);
    for (auto* music : {"BGM_Earth", "BGM_Mars"}) audio.LoadAudio(music, music, AudioType::BGM);
    for (auto* effect : {"SFX_Button", "SFX_Generator", "SFX_Nobody"}) audio.LoadAudio(effect, effect, AudioType::SFX);
  }
  void Frames(int count) {
    while (count-- > 0) engine.Step(1 / 60.f);
  }
  // Component 0 is the host, 1 and 2 play the music and the effects follow, so Source(2) belongs
  // to the first effect.
  SoundSource& Source(int index) { return static_cast<SoundSource&>(*host->object->Components()[1 + index]); }
  size_t Effects() const { return host->object->Components().size() - 3; }
};
}  // namespace

TEST_F(Audio, EffectsShareSourcesThatHaveEnded) {
  EXPECT_NEAR(audio.GetAudioClip("SFX_Button", AudioType::SFX)->seconds, 0.2f, 0.01f);
  EXPECT_TRUE(audio.PlaySFX("SFX_Button"));
  EXPECT_TRUE(audio.PlayLoopingSFX("SFX_Generator"));
  EXPECT_EQ(Effects(), 2u);
  // 13 frames last 0.217 seconds, just over the 0.2 of the clip.
  Frames(13);  // the button's sound is over, the generator hums on
  audio.PlaySFX("SFX_Button");
  EXPECT_EQ(Effects(), 2u);
  Frames(300);
  EXPECT_TRUE(Source(3).IsPlaying());
  EXPECT_TRUE(audio.StopSFX("SFX_Generator"));
  EXPECT_FALSE(Source(3).IsPlaying());

  EXPECT_TRUE(audio.PlaySFX("SFX_Nobody"));  // loaded, but there is no such file
  EXPECT_FALSE(audio.GetAudioClip("SFX_Nobody", AudioType::SFX));
  EXPECT_FALSE(audio.PlaySFX("never loaded"));
  EXPECT_FALSE(audio.StopSFX("never loaded"));
}

TEST_F(Audio, MusicFadesOutAndInByTenthsOfTheVolume) {
  auto &earth = Source(0), &mars = Source(1);
  EXPECT_FALSE(audio.PlayBGM("never loaded", 0));
  EXPECT_TRUE(audio.PlayBGM("BGM_Earth", 0));
  // The call itself sets the first tenth, so nine more frames reach 1.
  EXPECT_FLOAT_EQ(earth.Volume(), 0.1f);
  Frames(9);
  EXPECT_EQ(earth.Volume(), 1);
  audio.PlayBGM("BGM_Mars", 0);
  Frames(5);
  EXPECT_NEAR(earth.Volume(), 0.4f, 1e-5f);
  audio.PlayBGM("BGM_Mars", 0);  // begins again from full volume
  EXPECT_NEAR(earth.Volume(), 0.9f, 1e-5f);
  // Nine frames take 0.9 down to nought, but the old piece stops one frame later, when the new one
  // begins at 0.1.
  Frames(9);
  EXPECT_TRUE(earth.IsPlaying());
  Frames(1);
  EXPECT_FALSE(earth.IsPlaying());
  EXPECT_TRUE(mars.IsPlaying());
  EXPECT_FLOAT_EQ(mars.Volume(), 0.1f);

  audio.PauseBGM();
  EXPECT_FALSE(mars.IsPlaying());
  audio.ResumeBGM();
  EXPECT_TRUE(mars.IsPlaying());

  audio.PauseBGM();  // while one piece gives way to the next
  audio.PlayBGM("BGM_Earth", 0);
  // The change goes on during the pause without a sound, and resuming then plays the piece asked
  // for last.
  Frames(10);
  EXPECT_FALSE(earth.IsPlaying());
  audio.ResumeBGM();
  EXPECT_TRUE(earth.IsPlaying());
}

TEST_F(Audio, RemembersWhatThePlayerWantsToHear) {
  audio.PlaySFX("SFX_Button");
  audio.SetAudio(false, AudioType::SFX);
  EXPECT_TRUE(Source(2).IsMuted());
  AudioManager next(save);
  next.Init(*host);
  EXPECT_TRUE(next.IsAudioEnabled(AudioType::BGM));
  EXPECT_FALSE(next.IsAudioEnabled(AudioType::SFX));
  // Both kinds are flipped, not set alike: the one that was on goes off and the other comes on.
  next.ToggleAudio();
  EXPECT_FALSE(next.IsAudioEnabled(AudioType::BGM));
  EXPECT_TRUE(next.IsAudioEnabled(AudioType::SFX));
}

TEST(Limiter, KeepsEverySumInRangeAndLeavesQuietSoundsAlone) {
  Limiter limiter;
  std::vector<float> quiet(2000, 0.25f), loud(2000), after = quiet;
  for (size_t i = 0; i < loud.size(); ++i) loud[i] = 5 * std::sin(float(i) * 0.05f);
  limiter.Run(quiet.data(), 1000, 1);
  EXPECT_EQ(quiet, after);
  limiter.Run(loud.data(), 1000, 1);
  for (float sample : loud) ASSERT_LE(std::abs(sample), 1);
  after.resize(88200, 0.25f);
  limiter.Run(after.data(), 44100, 0.5f);
  // The loud samples have pressed the gain down and it recovers slowly, so the first sample is
  // below 0.25 * 0.5 = 0.125; by the end it is exactly that again.
  EXPECT_LT(after.front(), 0.1f);
  EXPECT_EQ(after.back(), 0.125f);
}
