#pragma once
#include "engine/tree/Component.h"

class Bar;
class Image;
class Text;
class Widget;
struct StaffData;

// The card of the manager who works at a station.
class SelectedManagerUI : public Component {
public:
  void SetStaffData(const StaffData* /*staff*/) {}

private:
  void Bind(Binder&) override;

  Text* managerNameText = nullptr;
  Text* managerTimerText = nullptr;
  Text* Buff1Text = nullptr;
  Text* Buff2Text = nullptr;
  Image* managerImage = nullptr;
  Image* Buff1Icon = nullptr;
  Image* Buff2Icon = nullptr;
  Image* ImageRarityOutline = nullptr;
  Bar* managerActiveBar = nullptr;
  Bar* managerCooldownBar = nullptr;
  Widget* TimerActiveGlow = nullptr;
  Widget* Buff1Root = nullptr;
  Widget* Buff2Root = nullptr;
  Color RarityOutlineColorN;
  Color RarityOutlineColorR;
  Color RarityOutlineColorSS;
};
