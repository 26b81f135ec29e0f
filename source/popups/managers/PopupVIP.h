#pragma once
#include <string>

#include "engine/base/Callback.h"
#include "ui/frame/Popup.h"

class Animator;
class Button;
class Text;
struct VIPItem;

// The guest of honour offers a gift for a video. One answer, and she leaves.
class PopupVIP : public Popup {
public:
  using Popup::ShowPopup;

  void Init(UIManager& root) override;
  void DoUpdate(float deltaTime) override;
  void OnBackButton() override { DeclineOffer(); }

  void ShowPopup(const std::string& source);
  void SetWorldSpecificSprite() { OnWorldChange(); }  // the pictures come from the world's own atlas by themselves
  vec2 GetParticlePosition() const;                   // where the gift flies up; a pixel of the screen

  void OnGiveRewardCallback();  // the gift has been paid

  // The first gift is free; the lesson pays it.
  void ShowTutorialOffer(int gems, Callback<> onClaim);

private:
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;
  void Refresh();
  std::string Describe(const VIPItem& gift, float value) const;
  void SetVideoAvailable(bool isAvailable);
  void OnWatchClick();
  void DeclineOffer();
  void Leave();
  void OnVIPExit() { ClosePopup(); }

  bool isAnswered = false;  // since it was shown
  Callback<> onTutorialClaim;

  Text* rewardText = nullptr;
  Text* watchButtonText = nullptr;
  Text* thxText = nullptr;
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
};
