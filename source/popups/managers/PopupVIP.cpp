#include "popups/managers/PopupVIP.h"

#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupVIP, Popup, rewardText, cancelButtonText, watchButtonText, videoLoadingText, videoLoadingDescText, thxText,
     vipNameText, vipDescText, vipRewardText, rewardTopText, PermanentBoosterEffectText, watchButton, closeButton,
     videoAvailable, videoLoading, iconWatchVideo, rewardBubbleChat, thxBubbleChat, PermanentBoosterRoot,
     particleStartPos, vipAnimator, rewardColorNormal, rewardColorIncreased, vipHead, vipGlasses, vipMouth,
     vipBrowRight, vipBrowLeft, vipLeftHand, vipRightHand, vipBody, backgroundImage, roadImage, car1Image, car2Image,
     car3Image, stone1Image, stone2Image, lamp1, lamp2, cloud1, cloud2, cloud3, shine1, shine2, bubbleTip, car)
