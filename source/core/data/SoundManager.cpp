/*
 * Plays music and effects by turning the enums into clip names for the AudioManager. Init comes
 * first, as it stores the manager that the other playing methods use, applies the saved mute
 * choice and loads the clips under their own names. Most sounds are then played by the manager,
 * while play3dSFX takes the loaded clip and plays it from a SoundSource on the given object.
 * Muting sets the volume of the engine's sound and stops nothing.
 */
#include "core/data/SoundManager.h"

#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/sound/SoundSource.h"
#include "engine/tree/Engine.h"
#include "framework/media/AudioManager.h"
#include "services/analytics/TrackingData.h"
#include "services/analytics/TrackingHandler.h"

// In the order of the effects.
static constexpr const char* kClips[] = {"SFX_Button",
                                         "SFX_CheckInTap",
                                         "SFX_FinishCheckIn",
                                         "SFX_StartTrain",
                                         "SFX_TrainMove",
                                         "SFX_RocketLaunched",
                                         "SFX_GetMoney",
                                         "SFX_BuyBusiness",
                                         "SFX_BuyMilestone",
                                         "SFX_CashTruck",
                                         "SFX_CoffeeTime",
                                         "SFX_GetFreeGacha",
                                         "SFX_GetNormalManager",
                                         "SFX_GetSpecialManager",
                                         "SFX_GetSuperManager",
                                         "SFX_OpenGacha01",
                                         "SFX_OpenGacha02",
                                         "SFX_OpenTutorial",
                                         "SFX_TruckBeforeComing",
                                         "SFX_UnlockGate",
                                         "SFX_UseManagerSkill",
                                         "SFX_UseBooster",
                                         "SFX_GetCrystal",
                                         "SFX_HireManager",
                                         "SFX_GetAutoCollect",
                                         "SFX_AssignManager",
                                         "SFX_LaunchExp",
                                         "SFX_ResetExp",
                                         "SFX_RewardExpStone",
                                         "SFX_ResearchScaleUp",
                                         "SFX_SkillInfo",
                                         "SFX_SkillUpgrade",
                                         "SFX_Merge",
                                         "SFX_UpgradeUnlocked",
                                         "SFX_EndExploration",
                                         "SFX_PickManager",
                                         "SFX_StaffLevelUp",
                                         "SFX_StaffExpUp",
                                         "SFX_Exploring",
                                         "SFX_EndExploration",
                                         "SFX_MissionComplete",
                                         "SFX_VIPArrives",
                                         "SFX_LoadingWorld",
                                         "SFX_WelcomeNewWorld",
                                         "SFX_StartBuild",
                                         "SFX_OpenBox",
                                         "SFX_BuyParts",
                                         "SFX_FinishBuild",
                                         "SFX_OpenNewArea",
                                         "SFX_SwitchPlanet",
                                         "SFX_BuyNewAirport",
                                         "SFX_Generator",
                                         "SFX_GetCandy",
                                         "SFX_TapVending",
                                         "SFX_GetVendingReward",
                                         "SFX_CoffeeActiveGem",
                                         "SFX_GoldenTicketOffer",
                                         "SFX_GoldenTicketActive",
                                         "SFX_SpaceportLvlUp",
                                         "SFX_visualUpgrade",
                                         "SFX_claimButton"};
// This catches a missing name but not two that are swapped, which would compile and play the wrong
// sounds. A new effect goes to the same position in both lists, and one added after LevelUpClaim
// must take its place here.
static_assert(std::size(kClips) == int(SoundManager::SFX::LevelUpClaim) + 1);

static const char* Clip(SoundManager::SFX effect) { return kClips[int(effect)]; }
// Whatever is not Earth gets the music of Mars, Event included, so two clips cover all three
// values.
static const char* Clip(SoundManager::BGM music) {
  return music == SoundManager::BGM::Earth ? "BGM_Earth" : "BGM_Mars";
}

void SoundManager::Init(AudioManager& audioManager) {
  audio = &audioManager;
  MuteAudio(game->userData->muteSoundSetting);
  // ExplorationNotif and EndExploration share SFX_EndExploration. That name is loaded twice here,
  // and stopSFX passes on the same name for either effect.
  for (const char* clip : kClips) audio->LoadAudio(clip, clip, AudioType::SFX);
  for (BGM music : {BGM::Earth, BGM::Mars}) audio->LoadAudio(Clip(music), Clip(music), AudioType::BGM);
}

void SoundManager::playBGM(BGM music) { audio->PlayBGM(Clip(music), 0); }

void SoundManager::playSFX(SFX effect, bool loop) {
  if (loop)
    audio->PlayLoopingSFX(Clip(effect));
  else
    audio->PlaySFX(Clip(effect));
}

// Takes the first source on the object that is silent, so a sound still playing is not cut off.
// Three calls in a row, with the earlier sounds still playing, leave three sources on an object
// that had none; later calls use them again once they fall silent.
void SoundManager::play3dSFX(Object& at, SFX effect) {
  SoundSource* free = nullptr;
  for (auto& component : at.Components()) {
    auto* source = dynamic_cast<SoundSource*>(component.get());
    if (!free && source && !source->IsPlaying()) free = source;
  }
  // Added after the loop, because a new component changes the list that the loop walks.
  if (!free) free = &at.AddComponent<SoundSource>();
  // A source that is used again still has its former clip and loop setting, so both are set before
  // it plays.
  free->clip = GetSFXClip(effect);
  free->loop = false;
  free->Play();
}

// The stop goes to the manager by clip name; the sources that play3dSFX started are not touched
// here.
void SoundManager::stopSFX(SFX effect) { audio->StopSFX(Clip(effect)); }

float SoundManager::getSFXDuration(SFX effect) const {
  // Without the clip there is no length to read, and callers that wait for the sound to end get 0.
  const AudioClip* clip = GetSFXClip(effect);
  return clip ? clip->seconds : 0;
}

AudioClip* SoundManager::GetSFXClip(SFX effect) const { return audio->GetAudioClip(Clip(effect), AudioType::SFX); }

// The saved choice is not written here. If it is "not muted" and a caller mutes for a while,
// ToggleAudio in that time turns the choice to muted, and the sound stays off.
void SoundManager::MuteAudio(bool mute) { game->GetEngine().sound.SetVolume(mute ? 0 : 1); }

void SoundManager::ToggleAudio() {
  // A reference, so the flip lands in the user data itself.
  bool& muted = game->userData->muteSoundSetting;
  muted = !muted;
  MuteAudio(muted);
  // Set after the flip, so that tracking gets the new state.
  GamePlayData(*game).user_sound = muted ? "off" : "on";
}
