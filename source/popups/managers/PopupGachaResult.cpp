#include "popups/PopupGachaResult.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupGachaResult, BaseUI, TextReroll, tapToSkipText, ManagerNameLabel, ManagerRarityLabel, ManagerEffect1Label,
     ManagerEffect2Label, RibbonText, HireButtonLabel, RibbonImage, ManagerImage, ManagerStationIcon,
     ManagerEffect1Icon, ManagerEffect2Icon, ManagerRaylineImage, ButtonRerollGem, ButtonRerollAds, ButtonClose,
     AnimationCover, Animator, Overlay, Container, ScrollRectContainer, ManagerEffect2Container, normalEnvelope,
     specialEnvelope, superEnvelope, superAndSpecialItems, NormalRerollAds, LoadingRerollAds, ItemPrefab, StationIcons,
     RibbonSprites, normalTextColor, specialTextColor, superTextColor, normalGlowColor, specialGlowColor,
     superGlowColor)
