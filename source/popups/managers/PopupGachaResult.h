#pragma once
#include <string>
#include <vector>

#include "ui/frame/BaseUI.h"

class Animator;
class Button;
class Image;
class Text;
enum class GachaType;
struct StaffData;

// Reveals the managers that were recruited.
class PopupGachaResult : public BaseUI {
public:
  void Show(GachaType, const std::vector<StaffData*>& /*results*/) {}
  void ShowRerollResult(const std::vector<StaffData*>& /*results*/) {}
  void ShowTutorialRollResult(const std::vector<StaffData*>& /*results*/) {}

  bool isShow = false;

private:
  void Bind(Binder&) override;

  Text* TextReroll = nullptr;
  Text* tapToSkipText = nullptr;
  Text* ManagerNameLabel = nullptr;
  Text* ManagerRarityLabel = nullptr;
  Text* ManagerEffect1Label = nullptr;
  Text* ManagerEffect2Label = nullptr;
  Text* RibbonText = nullptr;
  Text* HireButtonLabel = nullptr;
  Image* RibbonImage = nullptr;
  Image* ManagerImage = nullptr;
  Image* ManagerStationIcon = nullptr;
  Image* ManagerEffect1Icon = nullptr;
  Image* ManagerEffect2Icon = nullptr;
  std::vector<Image*> ManagerRaylineImage;
  Button* ButtonRerollGem = nullptr;
  Button* ButtonRerollAds = nullptr;
  Button* ButtonClose = nullptr;
  Button* AnimationCover = nullptr;
  ::Animator* Animator = nullptr;
  Widget* Overlay = nullptr;
  Widget* Container = nullptr;
  Widget* ScrollRectContainer = nullptr;
  Widget* ManagerEffect2Container = nullptr;
  Widget* normalEnvelope = nullptr;
  Widget* specialEnvelope = nullptr;
  Widget* superEnvelope = nullptr;
  std::vector<Widget*> superAndSpecialItems;
  Widget* NormalRerollAds = nullptr;
  Widget* LoadingRerollAds = nullptr;
  Component* ItemPrefab = nullptr;
  std::string StationIcons[3];
  std::string RibbonSprites[4];
  Color normalTextColor;
  Color specialTextColor;
  Color superTextColor;
  Color normalGlowColor;
  Color specialGlowColor;
  Color superGlowColor;
};
