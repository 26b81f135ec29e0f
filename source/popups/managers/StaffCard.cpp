/*
 * Fills a manager's card from his StaffData, leaving the choice of rarity colours and the drawing
 * of level and skills to StaffView. The colours are bound members like the widgets, so Bind must
 * run before Show or OutlineOf.
 */
#include "popups/managers/StaffCard.h"

#include "core/data/AssetManager.h"
#include "core/startup/GameManager.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "popups/managers/StaffView.h"
#include "progression/managers/StaffData.h"

BIND_PART(StaffCard, StaffName, StaffRarity, LevelText, ExpText, Buff1Text, Buff2Text, StaffImage, RarityOutline,
          Buff1Icon, Buff2Icon, ExpBar, Buff1Root, Buff2Root, RarityTextColorN, RarityTextColorR, RarityTextColorSS,
          RarityOutlineColorN, RarityOutlineColorR, RarityOutlineColorSS)

Color StaffCard::OutlineOf(const StaffData& staff) const {
  return StaffView::ByRarity(staff.DBData.rarity, RarityOutlineColorN, RarityOutlineColorR, RarityOutlineColorSS);
}

void StaffCard::Show(const GameManager& game, const StaffData& staff) const {
  const ManagerData& who = staff.DBData;
  StaffImage->SetPicture(game.assetManager->GetManagerPortraitSmall(who.imageName));
  RarityOutline->SetColor(OutlineOf(staff));
  StaffName->SetText(who.shortName);
  StaffRarity->SetText(staff.GetRarityString(false));
  StaffRarity->SetColor(StaffView::ByRarity(who.rarity, RarityTextColorN, RarityTextColorR, RarityTextColorSS));
  StaffView::ShowLevel(staff, *LevelText, *ExpText, *ExpBar);
  // The root goes in as a pointer, but icon and text are dereferenced here and must be bound even
  // for a manager without this skill. For ManagerEffect::None the call only hides the root and
  // leaves the old icon and text.
  StaffView::ShowSkill(game, who.effect1, staff.GetEffectDesc1(), Buff1Root, *Buff1Icon, *Buff1Text);
  StaffView::ShowSkill(game, who.effect2, staff.GetEffectDesc2(), Buff2Root, *Buff2Icon, *Buff2Text);
}
