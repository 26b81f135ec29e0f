#include "popups/PopupVIP.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupVIP, Popup, rewardText, cancelButtonText, watchButtonText, videoLoadingText, videoLoadingDescText, thxText,
     vipNameText, vipDescText, vipRewardText, rewardTopText, PermanentBoosterEffectText, watchButton, closeButton,
     videoAvailable, videoLoading, iconWatchVideo, rewardBubbleChat, thxBubbleChat, PermanentBoosterRoot,
     particleStartPos, vipAnimator, rewardColorNormal, rewardColorIncreased, vipHead, vipGlasses, vipMouth,
     vipBrowRight, vipBrowLeft, vipLeftHand, vipRightHand, vipBody, backgroundImage, roadImage, car1Image, car2Image,
     car3Image, stone1Image, stone2Image, lamp1, lamp2, cloud1, cloud2, cloud3, shine1, shine2, bubbleTip, car)
