#include "popups/missions/PopupEventMilestone.h"

#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupEventMilestone, Popup, textMilestoneStamps, textMilestoneStampRewardAmounts, textClaim, textClaimed,
     textRewardDetails, textEventDetail, textEventDate, textEventDeadline, textEventProgress, textEventCharacterBubble,
     textCurrentPassengersSent, textButtonShowMilestoneDetail, textTricksTitle, textTricksSubtitle, textTricks,
     buttonClaimRewards, buttonRewards, buttonClose, buttonShowMilestoneDetail, buttonHideMilestoneDetail,
     animRewardDetail, imageReward, eventChar, spriteRewardPanel, spriteEventChar, objRewardClaimed, imageRewardAmount,
     objCompleteRibbon, objCharacterEvent, objCharacterBubble, objMilestoneDetail, objOverlay, sliderProgress)

void PopupEventMilestone::HideCharacter() { objCharacterEvent->SetActive(false); }
