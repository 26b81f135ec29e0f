#include "ui/panels/SelectedManagerUI.h"

#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(SelectedManagerUI, Component, managerNameText, managerTimerText, Buff1Text, Buff2Text, managerImage, Buff1Icon,
     Buff2Icon, ImageRarityOutline, managerActiveBar, managerCooldownBar, TimerActiveGlow, Buff1Root, Buff2Root,
     RarityOutlineColorN, RarityOutlineColorR, RarityOutlineColorSS)
