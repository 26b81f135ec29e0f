/*
 * Declares the gallery entry, which shows one manager at a time and can be given another through
 * SetStaffData.
 */
#pragma once
#include <string>

#include "engine/tree/Component.h"
#include "popups/managers/StaffFacts.h"
#include "popups/managers/StaffPost.h"

class Button;
class Image;
class Text;
class Widget;

// A manager in the gallery: grey until hired, an expert a mere shadow.
class PopupHrdItem : public Component {
public:
  void OnCreate() override;
  // Must come before Refresh or a tap, as both rely on what it stores.
  void SetStaffData(GameManager& game, StaffData& staff);
  void Refresh();  // what changes with the manager's career

private:
  void Bind(Binder&) override;
  void RefreshRarityLayout();
  void OnOpenDetail();

  GameManager* game = nullptr;
  // Borrowed, not owned: the manager's data has to outlive its use here.
  StaffData* staffData = nullptr;

  Button* ButtonOpenDetail = nullptr;
  Image *StaffImage = nullptr, *BlockManagerColor = nullptr, *LevelLayoutRoot = nullptr;
  Text *StaffName = nullptr, *StaffRarity = nullptr;
  Widget* NewNotif = nullptr;
  StaffFacts facts;
  StaffPost post{{.withoutPort = -6, .withPort = -2}};
  std::string spriteManagerColorGray, spriteManagerColorNormal, spriteManagerColorRare, spriteManagerColorSpecial;
  // Matches the sprites above: one for managers not yet hired, then one for each rarity.
  Color ColorRarityBaseLocked, ColorRarityBaseN, ColorRarityBaseR, ColorRarityBaseSS;
};
