#pragma once
#include <string>
#include <vector>

#include "ui/frame/BaseUI.h"

class Animator;
class Button;
class GachaResultItem;
class Image;
class Text;
enum class GachaType;
struct StaffData;

// Reveals the managers that a recruitment has drawn, one after the other, then all together. They are the player's when
// he hires them; before that he may draw others in their place, once.
class PopupGachaResult : public BaseUI {
public:
  using Results = std::vector<StaffData*>;

  void Init(UIManager& root) override;
  void Reset() override;
  void DoUpdate(float deltaTime) override;
  void OnBackButton() override;
  void Show(GachaType type, const Results& results);
  void ShowRerollResult(const Results& results);
  void ShowTutorialRollResult(const Results& results);

  bool isShow = false;  // until they are hired

private:
  using BaseUI::Show;
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;

  void GenerateResultItem(const Results& results);
  void ShowEnvelope(GachaType type);
  void OfferReroll();
  void HideRerolls();
  void Open();
  void Start(const char* trigger);  // with the first manager
  void SetCurrentData(int index);
  void ShowNextItem();
  void ShowSummary();

  // Called by the clips.
  void PlayFirstOpenSound();
  void PlayOpenSound();
  void PlayManagerSound();
  void OnRevealAnimationFinish();
  void OnIdleAnimationFinish() { ShowNextItem(); }
  void OnHidden() { Hide(); }

  void SkipAnimationClick();
  void RerollForGems();
  void RerollForVideo();
  void ClosePanel();
  void DoRefreshStaffPanelItem();

  GachaType currGachaType{};
  int gachaCount = 0, gachaIndex = 0;
  bool isInAnimation = true;
  bool isShowingFromTutorial = false;
  std::vector<GachaResultItem*> ItemList;

  ::Animator* Animator = nullptr;
  Button* AnimationCover = nullptr;

  // The manager on display.
  Image* RibbonImage = nullptr;
  Text* RibbonText = nullptr;
  Image *ManagerImage = nullptr, *ManagerStationIcon = nullptr;
  Text *ManagerNameLabel = nullptr, *ManagerRarityLabel = nullptr;
  Image *ManagerEffect1Icon = nullptr, *ManagerEffect2Icon = nullptr;
  Text *ManagerEffect1Label = nullptr, *ManagerEffect2Label = nullptr;
  Widget* ManagerEffect2Container = nullptr;
  std::vector<Image*> ManagerRaylineImage;
  std::vector<Widget*> superAndSpecialItems;
  Widget *normalEnvelope = nullptr, *specialEnvelope = nullptr, *superEnvelope = nullptr;
  std::string StationIcons[3];   // by StationName
  std::string RibbonSprites[4];  // by ManagerRarity, and of all together
  Color normalTextColor, specialTextColor, superTextColor, normalGlowColor, specialGlowColor, superGlowColor;

  // All together.
  Widget* ScrollRectContainer = nullptr;
  GachaResultItem* ItemPrefab = nullptr;
  Button *ButtonRerollGem = nullptr, *ButtonRerollAds = nullptr, *ButtonClose = nullptr;
  Text *TextReroll = nullptr, *HireButtonLabel = nullptr;
  Widget *NormalRerollAds = nullptr, *LoadingRerollAds = nullptr;
};
