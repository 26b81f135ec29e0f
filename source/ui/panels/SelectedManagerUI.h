#pragma once
#include <string>

#include "engine/tree/Component.h"

class AssetManager;
class Bar;
class Image;
class Text;
class Widget;
struct StaffData;

// The card of the manager who works at a station.
class SelectedManagerUI : public Component {
public:
  void SetStaffData(const StaffData* staff, const AssetManager& assets);  // nobody: the card stays as it is
  void OnFrame() override;

private:
  void Bind(Binder&) override;
  void SetEffectLayout(const AssetManager& assets);
  void SetTimerLayout();

  // What the bar under the portrait shows: how full it is, whether the skill is there to be used, and a text.
  struct Timing {
    float fill;
    bool isActive, isGlowing;
    std::string text;
  };
  Timing GetTiming() const;

  const StaffData* staffData = nullptr;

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
