#include "popups/managers/PopupStaffPicker.h"

#include "engine/screen/Button.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"

BIND(PopupStaffPicker, Popup, PopupTitleText, AssignInfo, emptyManagerText, StaffName, StaffRarity, LevelText, ExpText,
     Buff1Text, Buff2Text, TimerText, TextSkillActive, ButtonRemoveManagerText, ButtonReduceCooldownTitleText,
     ButtonReduceCooldownText, gachaGoldNameText, gachaSilverNameText, gachaGoldChanceText, gachaSilverChanceText,
     GachaGoldPriceText, GachaGoldDetailText, GachaSilverPriceText, GachaSilverDetailText, PopupTitleImage,
     StationImage, StaffImage, RarityOutline, Buff1Icon, Buff2Icon, ExpBar, SkillActiveSlider, SkillCooldownSlider,
     ButtonClose, ButtonRemoveManager, ButtonActivateManagerEffect, ButtonReduceCooldown, ButtonGachaGold,
     ButtonGachaSilver, Overlay, Container, ScrollRectContainer, ItemTempContainer, OtherStationContainer,
     NoManagerCopy, NoManagerLeftText, ArrowLayout, PurpleBgLayout, GachaButtons, ManagerSelected, ManagerNotSelected,
     Buff1Root, Buff2Root, ImageTimerActiveGlow, TextSkillCooldown, ButtonGachaGoldGemLayout, ButtonGachaGoldAdsLayout,
     ButtonGachaGoldAdsLayoutActive, ButtonGachaGoldAdsLayoutLoading, ButtonGachaSilverGemLayout,
     ButtonGachaSilverAdsLayout, ButtonGachaSilverAdsLayoutActive, ButtonGachaSilverAdsLayoutLoading, ItemPrefab,
     OtherStationItemPrefab, RarityTextColorN, RarityTextColorR, RarityTextColorSS, RarityOutlineColorN,
     RarityOutlineColorR, RarityOutlineColorSS, iconTicketSprite, iconTrainSprite, iconRocketSprite)
