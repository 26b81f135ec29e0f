#pragma once
#include <string>

#include "ui/frame/Popup.h"

class Bar;
class Button;
class Image;
class Text;

// Picks the manager for a gate, the train or a rocket.
class PopupStaffPicker : public Popup {
public:
  void RefreshButtonGachaLayout() {}
  void ShowTicketingStaffPicker(int /*counterId*/) {}
  void ShowTrainStaffPicker() {}
  void ShowAirTrafficStaffPicker(int /*rocketId*/) {}

private:
  void Bind(Binder&) override;

  Text* PopupTitleText = nullptr;
  Text* AssignInfo = nullptr;
  Text* emptyManagerText = nullptr;
  Text* StaffName = nullptr;
  Text* StaffRarity = nullptr;
  Text* LevelText = nullptr;
  Text* ExpText = nullptr;
  Text* Buff1Text = nullptr;
  Text* Buff2Text = nullptr;
  Text* TimerText = nullptr;
  Text* TextSkillActive = nullptr;
  Text* ButtonRemoveManagerText = nullptr;
  Text* ButtonReduceCooldownTitleText = nullptr;
  Text* ButtonReduceCooldownText = nullptr;
  Text* gachaGoldNameText = nullptr;
  Text* gachaSilverNameText = nullptr;
  Text* gachaGoldChanceText = nullptr;
  Text* gachaSilverChanceText = nullptr;
  Text* GachaGoldPriceText = nullptr;
  Text* GachaGoldDetailText = nullptr;
  Text* GachaSilverPriceText = nullptr;
  Text* GachaSilverDetailText = nullptr;
  Image* PopupTitleImage = nullptr;
  Image* StationImage = nullptr;
  Image* StaffImage = nullptr;
  Image* RarityOutline = nullptr;
  Image* Buff1Icon = nullptr;
  Image* Buff2Icon = nullptr;
  Bar* ExpBar = nullptr;
  Bar* SkillActiveSlider = nullptr;
  Bar* SkillCooldownSlider = nullptr;
  Button* ButtonClose = nullptr;
  Button* ButtonRemoveManager = nullptr;
  Button* ButtonActivateManagerEffect = nullptr;
  Button* ButtonReduceCooldown = nullptr;
  Button* ButtonGachaGold = nullptr;
  Button* ButtonGachaSilver = nullptr;
  Widget* Overlay = nullptr;
  Widget* Container = nullptr;
  Widget* ScrollRectContainer = nullptr;
  Widget* ItemTempContainer = nullptr;
  Widget* OtherStationContainer = nullptr;
  Widget* NoManagerCopy = nullptr;
  Widget* NoManagerLeftText = nullptr;
  Widget* ArrowLayout = nullptr;
  Widget* PurpleBgLayout = nullptr;
  Widget* GachaButtons = nullptr;
  Widget* ManagerSelected = nullptr;
  Widget* ManagerNotSelected = nullptr;
  Widget* Buff1Root = nullptr;
  Widget* Buff2Root = nullptr;
  Widget* ImageTimerActiveGlow = nullptr;
  Widget* TextSkillCooldown = nullptr;
  Widget* ButtonGachaGoldGemLayout = nullptr;
  Widget* ButtonGachaGoldAdsLayout = nullptr;
  Widget* ButtonGachaGoldAdsLayoutActive = nullptr;
  Widget* ButtonGachaGoldAdsLayoutLoading = nullptr;
  Widget* ButtonGachaSilverGemLayout = nullptr;
  Widget* ButtonGachaSilverAdsLayout = nullptr;
  Widget* ButtonGachaSilverAdsLayoutActive = nullptr;
  Widget* ButtonGachaSilverAdsLayoutLoading = nullptr;
  Component* ItemPrefab = nullptr;
  Component* OtherStationItemPrefab = nullptr;
  Color RarityTextColorN;
  Color RarityTextColorR;
  Color RarityTextColorSS;
  Color RarityOutlineColorN;
  Color RarityOutlineColorR;
  Color RarityOutlineColorSS;
  std::string iconTicketSprite;
  std::string iconTrainSprite;
  std::string iconRocketSprite;
};
