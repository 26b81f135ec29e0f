#include "popups/managers/PopupGachaResult.h"

#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupGachaResult, BaseUI, TextReroll, tapToSkipText, ManagerNameLabel, ManagerRarityLabel, ManagerEffect1Label,
     ManagerEffect2Label, RibbonText, HireButtonLabel, RibbonImage, ManagerImage, ManagerStationIcon,
     ManagerEffect1Icon, ManagerEffect2Icon, ManagerRaylineImage, ButtonRerollGem, ButtonRerollAds, ButtonClose,
     AnimationCover, Animator, Overlay, Container, ScrollRectContainer, ManagerEffect2Container, normalEnvelope,
     specialEnvelope, superEnvelope, superAndSpecialItems, NormalRerollAds, LoadingRerollAds, ItemPrefab, StationIcons,
     RibbonSprites, normalTextColor, specialTextColor, superTextColor, normalGlowColor, specialGlowColor,
     superGlowColor)
