/*
 * A page with separate screens for preparing an expedition, for one under way and for claiming
 * what it brought. The popup that owns it calls Init once. Each time the page comes to the front,
 * the popup activates its object, then calls RefreshShownScreen and RefreshPermanentBoosterLayout,
 * and from then on DoUpdate while the page stays visible.
 */
#pragma once
#include "engine/motion/Tween.h"
#include "engine/tree/Component.h"

class Animator;
class Bar;
class Button;
class ExplorationEntry;
class ExplorationManager;
class GameManager;
class Image;
class Text;
class Widget;
// A scoped enum without a stated base has int underneath, so this declaration is enough for
// UpdateEntry to take it by value.
enum class ExplorationLength;
struct Exploration;

// The expedition: three to choose from, the way there and back, or what waits in the rocket.
class ExplorationPage : public Component {
public:
  void Init(GameManager& game);
  // Gets no time step: the popup drops its own, and calls this only while it is showing with this
  // page active.
  void DoUpdate();
  void RefreshShownScreen();
  void RefreshPermanentBoosterLayout();

  void OnDisable() override;

  // A plain array of three, so an ExplorationLength used as its index must lie between 0 and 2.
  ExplorationEntry* entries[3] = {};  // by ExplorationLength
  Button *skipOngoingExplorationButton = nullptr, *explorationClaimButton = nullptr;

private:
  void Bind(Binder&) override;

  void ShowExplorationPrepScreen();
  void UpdateEntry(ExplorationLength place, const Exploration& exploration);
  void ShowExplorationOngoingScreen();
  void ShowExplorationClaimScreen();
  void UpdateOngoingExplorationTimer();
  void UpdateSkipExplorationButton();
  void UpdateResetButton();
  void SetMonitor(const char* trigger);

  // What the player does.
  void Launch(const Exploration& exploration);
  void ShowResetPopup();
  void OnClickResetPopup();
  void resetOptions();
  void SkipExploration();
  void SkipExplorationWithGem();
  void SkipExplorationWithAd();
  void OnClaimButtonPressed();

  void StartSFXExploringLoop(float delay);
  void StopSFXExploringLoop();
  Routine PlaySFXExploring(float delay);
  Routine AnimateDynamicText();

  bool IsSkipFree() const;  // while the guide shows it

  GameManager* game = nullptr;
  ExplorationManager* manager = nullptr;
  bool hasReturned = false;  // the rocket has been seen at home since it was last sent
  Tween dealing;             // new offers take the place of the old ones
  RoutineHandle exploringSFX, dynamicTexts;

  // These pointers start out null and have no other initial value here, so nothing may use them
  // before Bind has run.
  Text *ongoingExplorationTitle = nullptr, *ongoingExplorationRewardCount = nullptr,
       *ongoingExplorationRemainingDuration = nullptr, *skipAmmountText = nullptr, *skipGemCostText = nullptr,
       *ongoingExplorationSkipTutorialText = nullptr, *explorationClaimTitle = nullptr, *dynamicText = nullptr,
       *PermanentBoosterTimeEffectText = nullptr, *PermanentBoosterRewardEffectText = nullptr;
  Widget *explorationPrepPage = nullptr, *explorationOngoingPage = nullptr, *explorationClaimPage = nullptr,
         *entryHolder = nullptr, *skipOngoingExplorationAd = nullptr, *skipOngoingExplorationGem = nullptr,
         *normalSkipExploration = nullptr, *loadingSkipExploration = nullptr, *explorationRewardSilhouette[4] = {},
         *PermanentBoosterTimeRoot = nullptr, *PermanentBoosterRewardRoot = nullptr,
         *ongoingExplorationOtherElements = nullptr;
  Button* resetButton = nullptr;
  Image* ongoingExplorationBoostedDropImage = nullptr;
  Bar* ongoingExplorationTimerBar = nullptr;
  Animator* monitorAnimator = nullptr;
  std::string resetPopupSprite, watchAdSprite;
};
