#include "popups/PanelAssignManager.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"

BIND(PanelAssignManager, Popup, TitleText, StaffName, StaffRarity, LevelText, ExpText, Buff1Val, Buff2Val, StaffImage,
     BlockManagerColor, LevelBox, Buff1Image, Buff2Image, LevelBar, ButtonClose, ItemScrollContainer, ItemTempContainer,
     RarityHighlight, Buff1Root, Buff2Root, PickerItemPrefab, spriteManagerColorNormal, spriteManagerColorRare,
     spriteManagerColorSpecial, ColorRarityLighterN, ColorRarityLighterR, ColorRarityLighterSS)
