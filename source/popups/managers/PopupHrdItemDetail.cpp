#include "popups/PopupHrdItemDetail.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PopupHrdItemDetail, Popup, StaffName, StaffRarity, StaffAssignedHintText, LevelText, ExpText, Buff1Val, Buff2Val,
     StationWorldText, StaffImage, BlockManagerOutline, RarityBg, RarityBgDarker, LevelLayoutRoot, Buff1Image,
     Buff2Image, StationIcon, StationWorldBg, LevelBar, ButtonClose, ButtonAssign, ButtonUnassign, StaffNotHired,
     RarityHighlight, Buff1Root, Buff2Root, StationRootInactive, StationRootActive, ColorOutlineAssigned,
     ColorRarityLighterLocked, ColorRarityLighterN, ColorRarityLighterR, ColorRarityLighterSS, ColorRarityBaseLocked,
     ColorRarityBaseN, ColorRarityBaseR, ColorRarityBaseSS, ColorRarityDarkerLocked, ColorRarityDarkerN,
     ColorRarityDarkerR, ColorRarityDarkerSS)
