#include "ui/SelectedManagerUI.h"

#include "engine/Binder.h"
#include "engine/Image.h"
#include "engine/Text.h"

BIND(SelectedManagerUI, Component, managerNameText, managerTimerText, Buff1Text, Buff2Text, managerImage, Buff1Icon,
     Buff2Icon, ImageRarityOutline, managerActiveBar, managerCooldownBar, TimerActiveGlow, Buff1Root, Buff2Root,
     RarityOutlineColorN, RarityOutlineColorR, RarityOutlineColorSS)
