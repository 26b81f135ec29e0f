#pragma once
#include "core/startup/Manager.h"

class AudioManager;
class Object;
struct AudioClip;

// Music of the worlds and the sounds of the port, by name.
class SoundManager : public Manager {
public:
  enum class BGM { Earth = 0, Mars = 1, Event = 99 };  // by World
  enum class SFX {
    ButtonHit,
    TapCheckIn,
    FinishCheckIn,
    TrainStart,
    TrainMoving,
    RocketStart,
    GetMoney,
    BuyHit,
    BuyMilestone,
    CashTruck,
    CoffeeTime,
    GetFreeGacha,
    GetNormalManager,
    GetSpecialManager,
    GetSuperManager,
    FirstOpenGacha,
    OpenGacha,
    OpenTutorial,
    TruckComing,
    UnlockGate,
    UseManagerSkill,
    UseBooster,
    GetCrystal,
    HireManager,
    GetAutoCollect,
    AssignManager,
    LaunchExploration,
    ResetExploration,
    PushExplorationReward,
    ResearchScaleUp,
    SkillInfo,
    SkillUpgrade,
    Merge,
    UpgradeUnlock,
    ExplorationNotif,
    PickManager,
    StaffLevelUp,
    StaffExpUp,
    Exploring,
    EndExploration,
    MissionComplete,
    VIPArrive,
    LoadingWorld,
    WelcomeNewWorld,
    StartBuildCounterOrRocket,
    OpenBuildBox,
    StartUpgradeTrainOrRocket,
    FinishUpgradeTrainOrRocket,
    UnlockNewArea,
    SwitchPlanet,
    BuyNewAirport,
    CandyGenerator,
    GetCandy,
    TapVending,
    GetVendingReward,
    CoffeeGem,
    GoldenTicketOffer,
    GoldenTicketActive,
    UpgradeSpaceport,
    VisualUpgrade,
    LevelUpClaim
  };

  void Init(AudioManager& audioManager);

  void playBGM(BGM music);
  void playSFX(SFX effect, bool loop = false);  // a loop plays until it is stopped
  void play3dSFX(Object& at, SFX effect);
  void stopSFX(SFX effect);
  float getSFXDuration(SFX effect) const;  // s; 0 when there is no such sound
  AudioClip* GetSFXClip(SFX effect) const;

  void MuteAudio(bool mute);  // for a while: the player's own choice stays as it is
  void ToggleAudio();         // the player's choice

private:
  AudioManager* audio = nullptr;
};
