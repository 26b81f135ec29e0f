#include "popups/managers/PopupDuplicateManager.h"

#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupDuplicateManager, BaseUI, Anim, ButtonClose, ManagerImage1, ManagerImage2, ManagerImage, ManagerEffect1Icon,
     ManagerEffect2Icon, RarityBg, RarityBgDarker, LevelLayoutRoot, NameText, RarityText, ManagerEffect1Desc,
     ManagerEffect2Desc, ManagerLevelLabel, ManagerLevelProgressLabel, InfoText, ManagerLevelSlider,
     ManagerEffect2Container, ManagerLevelRoot, SkillLayoutRoot, RarityHighlight, ColorRarityLighterN,
     ColorRarityLighterR, ColorRarityLighterSS, ColorRarityBaseN, ColorRarityBaseR, ColorRarityBaseSS,
     ColorRarityDarkerN, ColorRarityDarkerR, ColorRarityDarkerSS)
