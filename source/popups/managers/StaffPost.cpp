/*
 * Shows where a manager is posted, or that he has no post. Refresh first settles which of the two
 * roots is visible, then fills in the station's picture and the port's name for a placed manager.
 */
#include "popups/managers/StaffPost.h"

#include "core/data/AssetManager.h"
#include "core/economy/FeatureManager.h"
#include "core/startup/GameManager.h"
#include "core/util/AlterUtility.h"
#include "core/worlds/World.h"
#include "core/worlds/WorldsManager.h"
#include "engine/screen/Image.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "popups/managers/StaffView.h"
#include "progression/managers/StaffData.h"
#include "ui/frame/UIManager.h"

BIND_PART(StaffPost, BlockManagerOutline, StationRootInactive, StationRootActive, StationIcon, StationWorldBg,
          StationWorldText, ColorOutlineAssigned)

void StaffPost::Refresh(const GameManager& game, const StaffData& staff) const {
  const StaffSaveData& saved = *staff.SaveData;
  // A manager who is not unlocked shows neither root, whatever his save data says about a post.
  const bool isAssigned = staff.Unlocked() && staff.IsPlaced();
  StationRootActive->SetActive(isAssigned);
  StationRootInactive->SetActive(staff.Unlocked() && !isAssigned);
  BlockManagerOutline->SetColor(isAssigned ? ColorOutlineAssigned : Color());
  // Without a post nothing below is touched, so icon and port keep their last contents.
  if (!isAssigned) return;

  const int world = saved.assignWorldId;
  const bool isGate = staff.DBData.station == StationName::GateKeeper;
  // In the event world a gate gets the common event icon; elsewhere StationPicture looks up the
  // planet of the counter at assignId.
  StationIcon->SetPicture(isGate && World(world) == World::Event
                              ? game.assetManager->GetPlanetIcon("event")
                              : StaffView::StationPicture(game, staff.DBData.station, saved.assignId, world));
  StationIcon->SetScale(vec2(isGate ? 1 : 0.8f));

  const bool hasPort = game.featureManager->IsFeatureUnlocked(Feature::Type::WorldMap);
  AlterUtility::ReplaceAnchorY(*StationIcon, hasPort ? heights.withPort : heights.withoutPort);
  StationWorldBg->SetActive(hasPort);
  StationWorldBg->SetColor(game.uiManager->WorldColorLighter(world));
  StationWorldText->SetText(hasPort ? game.worldManager->GetWorldPortName(world) : "");
}
