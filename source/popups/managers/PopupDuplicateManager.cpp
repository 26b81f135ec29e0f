#include "popups/PopupDuplicateManager.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupDuplicateManager, BaseUI, Anim, ButtonClose, ManagerImage1, ManagerImage2, ManagerImage, ManagerEffect1Icon,
     ManagerEffect2Icon, RarityBg, RarityBgDarker, LevelLayoutRoot, NameText, RarityText, ManagerEffect1Desc,
     ManagerEffect2Desc, ManagerLevelLabel, ManagerLevelProgressLabel, InfoText, ManagerLevelSlider,
     ManagerEffect2Container, ManagerLevelRoot, SkillLayoutRoot, RarityHighlight, ColorRarityLighterN,
     ColorRarityLighterR, ColorRarityLighterSS, ColorRarityBaseN, ColorRarityBaseR, ColorRarityBaseSS,
     ColorRarityDarkerN, ColorRarityDarkerR, ColorRarityDarkerSS)
