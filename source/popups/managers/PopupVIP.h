#pragma once
#include <string>

#include "ui/frame/Popup.h"

class Animator;
class Button;
class Image;
class Text;

// A rich visitor offers something for a video.
class PopupVIP : public Popup {
public:
  using Popup::ShowPopup;
  void ShowPopup(const std::string& /*source*/) {}
  void SetWorldSpecificSprite() {}

private:
  void Bind(Binder&) override;

  Text* rewardText = nullptr;
  Text* cancelButtonText = nullptr;
  Text* watchButtonText = nullptr;
  Text* videoLoadingText = nullptr;
  Text* videoLoadingDescText = nullptr;
  Text* thxText = nullptr;
  Text* vipNameText = nullptr;
  Text* vipDescText = nullptr;
  Text* vipRewardText = nullptr;
  Text* rewardTopText = nullptr;
  Text* PermanentBoosterEffectText = nullptr;
  Button* watchButton = nullptr;
  Button* closeButton = nullptr;
  Widget* videoAvailable = nullptr;
  Widget* videoLoading = nullptr;
  Widget* iconWatchVideo = nullptr;
  Widget* rewardBubbleChat = nullptr;
  Widget* thxBubbleChat = nullptr;
  Widget* PermanentBoosterRoot = nullptr;
  Widget* particleStartPos = nullptr;
  Animator* vipAnimator = nullptr;
  Color rewardColorNormal;
  Color rewardColorIncreased;
  Image* vipHead = nullptr;
  Image* vipGlasses = nullptr;
  Image* vipMouth = nullptr;
  Image* vipBrowRight = nullptr;
  Image* vipBrowLeft = nullptr;
  Image* vipLeftHand = nullptr;
  Image* vipRightHand = nullptr;
  Image* vipBody = nullptr;
  Image* backgroundImage = nullptr;
  Image* roadImage = nullptr;
  Image* car1Image = nullptr;
  Image* car2Image = nullptr;
  Image* car3Image = nullptr;
  Image* stone1Image = nullptr;
  Image* stone2Image = nullptr;
  Image* lamp1 = nullptr;
  Image* lamp2 = nullptr;
  Image* cloud1 = nullptr;
  Image* cloud2 = nullptr;
  Image* cloud3 = nullptr;
  Image* shine1 = nullptr;
  Image* shine2 = nullptr;
  Image* bubbleTip = nullptr;
  Image* car = nullptr;
};
