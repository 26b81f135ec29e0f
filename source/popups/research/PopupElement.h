#pragma once
#include <vector>

#include "engine/motion/Tween.h"
#include "ui/frame/Popup.h"

class Button;
class Image;
class Text;

// Reveals what the player has got: the stones colour by colour, then the gems, then all together. A video adds more
// stones to what an expedition has brought.
class PopupElement : public Popup {
public:
  void Init(UIManager& root) override;
  void SetupRewards(const std::vector<int>& stones, int crystalReward, int extraRewardCount);  // before it shows
  void ShowPopup() override { ShowPopup(false); }
  void ShowPopup(bool isPurchase);
  void OnBackButton() override {}
  void OnAnimationExit() override;

  Button* claimButton = nullptr;

private:
  void Bind(Binder&) override;
  void PushNextReward();
  void Push(const char* trigger);
  void ShowStone(int index);
  void ShowSummary();
  void ShowCounts(const std::vector<int>& counts);
  void StartExtraRewardBounce();
  void OnClickExtraReward();
  void OnExtraElementAdFinish();
  void OnCloseButton();

  std::vector<int> rewards{0, 0, 0, 0}, extraRewards;  // by ExplorationElement
  int currentRewardIndex = -1;                         // the colour that is being revealed
  bool isOnExtras = false;
  bool shouldShowBonus = false;  // there are gems to come
  bool isFromIAP = false;        // no expedition has brought it
  Tween waiting;                 // for the next one

  Text *pushElementLabel = nullptr, *pushCrystalLabel = nullptr, *summaryLabels[4] = {}, *summaryCrystalLabel = nullptr,
       *extraElementGainAmmount = nullptr;
  Image *pushElementImage = nullptr, *pushElementGlow = nullptr;
  Widget *summaryObject[4] = {}, *resultBonus = nullptr;
  Button *buttonHit = nullptr, *extraElementButton = nullptr, *closeButton = nullptr;
  Color elementColors[4], glowColors[4];
  float waitTime = 0;
};
