#pragma once
#include <string>

#include "ui/frame/Popup.h"

class Animator;
class Bar;
class Button;
class Image;
class Text;
enum class CopyEnum;
enum class EventRewardType;

// How many passengers the event wants, and what they bring. When the event is over, it is the way out: it closes once
// every prize that was won has been claimed.
class PopupEventMilestone : public Popup {
public:
  void Init(UIManager& root) override;
  void ShowPopup() override;
  void DoUpdate(float deltaTime) override;
  void OnBackButton() override;
  void HideCharacter();  // the guide speaks in its place

private:
  void Bind(Binder&) override;
  void ButtonCloseOnClick();
  void ButtonRewardOnClick(int index);
  void ButtonClaimRewardOnClick(int index);
  void ShowRewardFeedback(EventRewardType rewardType, vec2 position);
  void ShowMilestoneDetail();
  void HideMilestoneDetail();

  bool IsFinished() const;
  void ShowEvent();
  void ShowMilestones();
  void ShowEventCharacterText();
  CopyEnum GetAdvice(bool isWon) const;
  void UpdateProgress();
  void UpdateReward();

  Text* textMilestoneStamps[7] = {};
  Text* textMilestoneStampRewardAmounts[7] = {};
  Text* textRewardDetails[6] = {};
  Text* textEventDetail = nullptr;
  Text* textEventDate = nullptr;
  Text* textEventDeadline = nullptr;
  Text* textEventProgress = nullptr;
  Text* textEventCharacterBubble = nullptr;
  Text* textCurrentPassengersSent = nullptr;
  Button* buttonClaimRewards[7] = {};
  Button* buttonRewards[6] = {};
  Button* buttonClose = nullptr;
  Button* buttonShowMilestoneDetail = nullptr;
  Button* buttonHideMilestoneDetail = nullptr;
  Animator* animRewardDetail[6] = {};
  Image* imageReward[6] = {};
  Image* eventChar = nullptr;
  std::string spriteRewardPanel[2];
  std::string spriteEventChar[2];
  Widget* objRewardClaimed[7] = {};
  Widget* imageRewardAmount[6] = {};
  Widget* objCompleteRibbon = nullptr;
  Widget* objCharacterEvent = nullptr;
  Widget* objCharacterBubble = nullptr;
  Widget* objMilestoneDetail = nullptr;
  Widget* objOverlay = nullptr;
  Bar* sliderProgress = nullptr;
};
