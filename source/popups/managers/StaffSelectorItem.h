#pragma once
#include "engine/tree/Component.h"
#include "popups/managers/StaffCard.h"

class Bar;
class Button;
class GameManager;
class Image;
class Text;
class Widget;
struct StaffData;

// A manager without a post, and the button that gives him the one of the window.
class StaffSelectorItem : public Component {
public:
  void OnCreate() override;
  void Show(GameManager& game, StaffData& staff);
  void OnFrame() override;

private:
  void Bind(Binder&) override;
  void OnSelect();
  void OnReduceCooldown();

  GameManager* game = nullptr;
  StaffData* staffData = nullptr;

  StaffCard card;
  Image* LevelOutline = nullptr;
  Text* TimerText = nullptr;
  Bar *ImageFillActive = nullptr, *ImageFillCooldown = nullptr;
  Widget* InfoStateCooldown = nullptr;
  Button *ButtonSelect = nullptr, *ButtonReduceCooldown = nullptr;
  Text* TimerReductionText = nullptr;
};
