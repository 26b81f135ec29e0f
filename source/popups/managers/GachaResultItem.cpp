/*
 * Fills the card of one recruited person with portrait, names, level, skills and the look of the
 * rarity. InitData stores the staff pointer first, because ShowNextLevel and ShowRarity read from
 * it.
 */
#include "popups/managers/GachaResultItem.h"

#include "core/data/AssetManager.h"
#include "core/startup/GameManager.h"
#include "engine/base/Format.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "popups/managers/StaffView.h"
#include "progression/managers/StaffData.h"

BIND(GachaResultItem, Component, NameText, RarityText, ManagerEffect1Label, ManagerEffect1Desc, ManagerEffect2Label,
     ManagerEffect2Desc, ManagerLevelLabel, ManagerLevelProgressLabel, ManagerImage, ManagerStationIcon,
     ManagerEffect1Icon, ManagerEffect2Icon, BoxHighlight, BoxBG, LevelBG, RaylineImage, ManagerLevelSlider,
     ManagerEffect2Container, SparkleContainer, normalLevelColor, normalGlowColor, specialLevelColor, specialGlowColor,
     superLevelColor, superGlowColor, normalSprite, specialSprite, superSprite)

void GachaResultItem::InitData(const GameManager& game, StaffData& staff, const std::string& stationIcon) {
  // Keeps the address and no copy, so the StaffData must outlive the card's use of it.
  staffData = &staff;
  ManagerImage->SetPicture(game.assetManager->GetManagerPortraitBig(staff.DBData.imageName));
  ManagerStationIcon->SetPicture(stationIcon);
  NameText->SetText(staff.DBData.shortName);
  RarityText->SetText(staff.GetRarityString(false));
  ShowNextLevel(game);
  ShowRarity();
}

void GachaResultItem::ShowNextLevel(const GameManager& game) {
  // Level, progress and skill values below come from this simulated result and not from the
  // current level, so that they agree with each other.
  const StaffLevelData next = staffData->SimulateAddExp(1, true);
  ManagerLevelLabel->SetText(Format("lv {0}", next.level));
  StaffView::ShowExp(next, *ManagerLevelProgressLabel, *ManagerLevelSlider);

  const ManagerEffect first = staffData->DBData.effect1, second = staffData->DBData.effect2;
  // The first skill has no container and passes nullptr; the second hands its own to ShowSkill.
  StaffView::ShowSkill(game, first, next.effect1Desc, nullptr, *ManagerEffect1Icon, *ManagerEffect1Desc);
  StaffView::ShowSkill(game, second, next.effect2Desc, ManagerEffect2Container, *ManagerEffect2Icon,
                       *ManagerEffect2Desc);
  // Both values are asked for next.level, to match the level label above.
  ManagerEffect1Label->SetText(staffData->GetEffectString(first, staffData->GetEffect1Val(next.level)));
  ManagerEffect2Label->SetText(staffData->GetEffectString(second, staffData->GetEffect2Val(next.level)));
}

void GachaResultItem::ShowRarity() {
  const ManagerRarity rarity = staffData->DBData.rarity;
  // The arguments go by position: normal, special, super. A swapped pair would still compile and
  // give the wrong look.
  const Color color = StaffView::ByRarity(rarity, normalLevelColor, specialLevelColor, superLevelColor);
  BoxBG->SetPicture(StaffView::ByRarity(rarity, normalSprite, specialSprite, superSprite));
  RarityText->SetColor(color);
  LevelBG->SetColor(color);
  RaylineImage->SetColor(StaffView::ByRarity(rarity, normalGlowColor, specialGlowColor, superGlowColor));
  // The lights are for rarities above Normal, and are switched off explicitly in case the card
  // showed another person before. The list type is spelled out because Image and Widget pointers
  // are mixed.
  for (Widget* light : std::initializer_list<Widget*>{BoxHighlight, SparkleContainer, RaylineImage})
    light->SetActive(rarity != ManagerRarity::Normal);
}
