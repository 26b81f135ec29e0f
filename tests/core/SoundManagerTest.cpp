/*
 * Checks the sound manager against the game's own content: clip lengths, overlapping sounds on one
 * object and the mute setting. The fixture opens the content folder before Init, because the clips
 * come from there.
 */
#include "core/data/SoundManager.h"

#include <gtest/gtest.h>

#include "Bookkeeping.h"
#include "ContentFolder.h"
#include "engine/sound/SoundSource.h"

namespace {
struct Sounds : testing::Test, Bookkeeping {
  Sounds() {
    app.engine.assets.Open(ContentFolder());
    audio.UnloadAll();
    sounds.Init(audio);
  }
  SoundManager& sounds = *game->soundManager;
};
}  // namespace

TEST_F(Sounds, ThereIsOneForEveryName) {
  // LevelUpClaim has to stay the last name, or the loop misses what follows it.
  for (int i = 0; i <= int(SoundManager::SFX::LevelUpClaim); ++i)
    EXPECT_GT(sounds.getSFXDuration(SoundManager::SFX(i)), 0) << i;
}

TEST_F(Sounds, OfOneThingOverlap) {
  Object& train = app.engine.Root().Add(std::make_unique<Object>("train"));
  for (int i = 0; i < 3; ++i) sounds.play3dSFX(train, SoundManager::SFX::TrainStart);
  EXPECT_EQ(train.Components().size(), 3);
  // Once the three have played out, the next sound takes over one of their sources, so the count
  // stays at 3.
  Play(sounds.getSFXDuration(SoundManager::SFX::TrainStart) + 0.1f);
  sounds.play3dSFX(train, SoundManager::SFX::TrainStart);
  EXPECT_EQ(train.Components().size(), 3);
}

TEST_F(Sounds, AreTurnedOffForGood) {
  sounds.ToggleAudio();
  EXPECT_TRUE(game->userData->muteSoundSetting);
  EXPECT_EQ(main.gameSupport->trackingHandler->trackingData->gamePlayData->user_sound, "off");
  sounds.ToggleAudio();
  EXPECT_FALSE(game->userData->muteSoundSetting);
  EXPECT_EQ(main.gameSupport->trackingHandler->trackingData->gamePlayData->user_sound, "on");
}
