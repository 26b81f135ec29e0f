/*
 * Declares the window for a single manager, whose data it keeps from one ShowPopup call to the
 * next.
 */
#pragma once
#include "popups/managers/StaffFacts.h"
#include "popups/managers/StaffPost.h"
#include "ui/frame/Popup.h"

class Button;
class Image;
class Text;

// One manager, large, and the way to a post.
class PopupHrdItemDetail : public Popup {
public:
  void Init(UIManager& root) override;
  // The base overload without a manager is made private below, so callers of this class have to
  // name one.
  void ShowPopup(StaffData& staff);

private:
  using Popup::ShowPopup;
  void Bind(Binder&) override;
  void UpdateLayout();
  void RefreshRarity();
  void RefreshPost();
  void OnAssign();
  void OnUnassign();
  // A coroutine that OnAssign starts; it waits before it opens the station panel.
  Routine PickStation();

  // Null until the first ShowPopup and not owned. The button handlers use it unchecked, relying on
  // the window having been opened with a manager.
  StaffData* staffData = nullptr;

  Button *ButtonClose = nullptr, *ButtonAssign = nullptr, *ButtonUnassign = nullptr;
  Image* StaffImage = nullptr;
  Text *StaffName = nullptr, *StaffRarity = nullptr, *StaffAssignedHintText = nullptr;
  Widget *StaffNotHired = nullptr, *RarityHighlight = nullptr;
  Image *RarityBg = nullptr, *RarityBgDarker = nullptr, *LevelLayoutRoot = nullptr;
  StaffFacts facts;
  StaffPost post{{.withoutPort = 0, .withPort = 9}};
  // Three shades, each with a colour for managers not hired and one for each rarity.
  Color ColorRarityLighterLocked, ColorRarityLighterN, ColorRarityLighterR, ColorRarityLighterSS;
  Color ColorRarityBaseLocked, ColorRarityBaseN, ColorRarityBaseR, ColorRarityBaseSS;
  Color ColorRarityDarkerLocked, ColorRarityDarkerN, ColorRarityDarkerR, ColorRarityDarkerSS;
};
