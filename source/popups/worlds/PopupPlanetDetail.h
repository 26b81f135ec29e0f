#pragma once
#include <string>
#include <vector>

#include "engine/tree/Component.h"

class Animator;
class Bar;
class Button;
class GameManager;
class Image;
class PopupMap;
class Text;
class Widget;
struct PlayerWorldData;

enum class DetailLayoutState {
  NONE,
  CurrentActive,
  Unlockable,
  Building,
  BuildCompleted,
  OfflineEarning,
  OfflineEarningClaimed
};

// A world's own page on the star map. Here its port is bought and finished, here the player flies there, and takes what
// it has earned meanwhile.
class PopupPlanetDetail : public Component {
public:
  void Init(PopupMap& popupMap);
  void RefreshAll(int index);  // shows this world
  void ShowPage();
  void Hide();

  bool isShowing = false;
  Button* unlockButton = nullptr;

private:
  void OnFrame() override;  // only while a port is being built, or has earned
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;

  void RefreshPrice();  // of a world that is for sale
  void RefreshLayout();
  DetailLayoutState FindState() const;
  void SetDetailLayoutState(DetailLayoutState state);
  void ShowOfflineEarning();
  void UpdateBuildingProgress();
  void OnUpdateMoney();

  bool TakesTaps() const;  // not while it leaves
  void ClaimButtonPressed();
  void UnlockButtonPressed();
  void OnUnlockWorldAutoFinish(int index);
  void FinishBuildPressed();
  void BuyFinishBuildWithGem();
  void EnterButtonPressed();
  void CloseButtonPressed();
  void OnYellowNotifClick();
  void NextButtonPressed(int direction);
  void ChangeContent() { RefreshAll(nextIndex); }  // the old world has slid out
  void OnAnimationExit();

  PlayerWorldData& World() const;

  int worldIndex = 0;
  int nextIndex = 0;  // slides in next
  DetailLayoutState currentDetailState = DetailLayoutState::NONE;
  GameManager* game = nullptr;
  PopupMap* map = nullptr;

  Animator* PopupAnimator = nullptr;
  Image* planetImage = nullptr;
  Image* backdropImage = nullptr;
  std::vector<Image*> portImages;
  std::string planetImagesInOrder[2];
  std::string backdropsInOrder[2];
  std::string portsInOrder[2];
  Widget* unlockableLayout = nullptr;
  Widget* unlockedLayout = nullptr;
  Widget* notifMessage = nullptr;
  Widget* offlineEarningPanel = nullptr;
  Widget* permanentBoosterContainer = nullptr;
  Widget* claimedPanel = nullptr;
  Widget* youAreHerePanel = nullptr;
  Widget* currentLocationPointer = nullptr;
  Widget* buildingPanel = nullptr;
  Widget* buildingCompletePanel = nullptr;
  Button* prevPlanetButton = nullptr;
  Button* nextPlanetButton = nullptr;
  Button* closeButton = nullptr;
  Button* enterButton = nullptr;
  Button* notifYellow = nullptr;
  Button* claimButton = nullptr;
  Button* buttonFinishBuild = nullptr;
  Button* firstOpenButton = nullptr;
  Text* planetName = nullptr;
  Text* planetLevel = nullptr;
  Text* unlockPriceText = nullptr;
  Text* unlockElementPriceText = nullptr;
  Text* unlockTimeText = nullptr;
  Text* earningText = nullptr;
  Text* permanentBoosterEffectText = nullptr;
  Text* claimedText = nullptr;
  Text* buildingProcessTimerText = nullptr;
  Text* buttonFinishPriceText = nullptr;
  Bar* buildingProcessSlider = nullptr;
};
