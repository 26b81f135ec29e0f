#include "popups/managers/PanelAssignManager.h"

#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PanelAssignManager, Popup, TitleText, StaffName, StaffRarity, LevelText, ExpText, Buff1Val, Buff2Val, StaffImage,
     BlockManagerColor, LevelBox, Buff1Image, Buff2Image, LevelBar, ButtonClose, ItemScrollContainer, ItemTempContainer,
     RarityHighlight, Buff1Root, Buff2Root, PickerItemPrefab, spriteManagerColorNormal, spriteManagerColorRare,
     spriteManagerColorSpecial, ColorRarityLighterN, ColorRarityLighterR, ColorRarityLighterSS)
