#pragma once
#include "engine/tree/Component.h"

class Bar;
class Button;
class GameManager;
class PopupMap;
class Text;
class Widget;

enum class MapNodeLayoutState { NONE, Locked, CurrentActive, Unlocked, New, Building, BuildCompleted };

// A world on the star map, with what is going on there.
class MapNodeSelector : public Component {
public:
  void Init(int index, PopupMap& popupMap);
  void UpdateText();
  void RefreshNotifYellow();  // something waits there for a tap
  void RefreshLayout();

  Button* enterButtonFromPlanetImage = nullptr;

private:
  void OnFrame() override { UpdateBuildingProgress(); }  // only while its port is being built
  void Bind(Binder&) override;

  MapNodeLayoutState FindState() const;
  void SetNodeLayoutState(MapNodeLayoutState state);
  void UpdateBuildingProgress();
  void EnterButtonPressed();

  int worldIndex = 0;
  GameManager* game = nullptr;
  PopupMap* map = nullptr;

  Button* bubbleOfflineEarning = nullptr;
  Button* currentLocationPointer = nullptr;
  Widget* lockedLayout = nullptr;
  Widget* newLayout = nullptr;
  Widget* newNotif = nullptr;
  Widget* affordableNotif = nullptr;
  Widget* unlockedLayout = nullptr;
  Widget* notifYellow = nullptr;
  Widget* buildingPanel = nullptr;
  Widget* buildingCompletePanel = nullptr;
  Text* unlockRequirementText = nullptr;  // the first world asks for nothing
  Text* planetLevelText = nullptr;
  Text* buildingProcessTimerText = nullptr;
  Text* buildCompleteText = nullptr;
  Bar* buildingProcessSlider = nullptr;
};
