#include "popups/managers/PopupHrdItemDetail.h"

#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupHrdItemDetail, Popup, StaffName, StaffRarity, StaffAssignedHintText, LevelText, ExpText, Buff1Val, Buff2Val,
     StationWorldText, StaffImage, BlockManagerOutline, RarityBg, RarityBgDarker, LevelLayoutRoot, Buff1Image,
     Buff2Image, StationIcon, StationWorldBg, LevelBar, ButtonClose, ButtonAssign, ButtonUnassign, StaffNotHired,
     RarityHighlight, Buff1Root, Buff2Root, StationRootInactive, StationRootActive, ColorOutlineAssigned,
     ColorRarityLighterLocked, ColorRarityLighterN, ColorRarityLighterR, ColorRarityLighterSS, ColorRarityBaseLocked,
     ColorRarityBaseN, ColorRarityBaseR, ColorRarityBaseSS, ColorRarityDarkerLocked, ColorRarityDarkerN,
     ColorRarityDarkerR, ColorRarityDarkerSS)
