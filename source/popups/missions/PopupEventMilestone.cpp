#include "popups/PopupEventMilestone.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupEventMilestone, Popup, textMilestoneStamps, textMilestoneStampRewardAmounts, textClaim, textClaimed,
     textRewardDetails, textEventDetail, textEventDate, textEventDeadline, textEventProgress, textEventCharacterBubble,
     textCurrentPassengersSent, textButtonShowMilestoneDetail, textTricksTitle, textTricksSubtitle, textTricks,
     buttonClaimRewards, buttonRewards, buttonClose, buttonShowMilestoneDetail, buttonHideMilestoneDetail,
     animRewardDetail, imageReward, eventChar, spriteRewardPanel, spriteEventChar, objRewardClaimed, imageRewardAmount,
     objCompleteRibbon, objCharacterEvent, objCharacterBubble, objMilestoneDetail, objOverlay, sliderProgress)
