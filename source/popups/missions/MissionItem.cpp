/*
 * Draws a mission row and tells whether its reward may be claimed. Init takes the mission and sets
 * what stays fixed, the picture and the reward, then calls RefreshLayout for the port, description
 * and progress. RefreshLayout can be repeated alone later, but needs the game and mission that
 * Init stored.
 */
#include "popups/missions/MissionItem.h"

#include "core/startup/GameManager.h"
#include "core/util/AlterUtility.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/WorldsManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "progression/missions/MissionData.h"
#include "progression/research/ExplorationElement.h"
#include "ui/frame/UIManager.h"

BIND(MissionItem, Component, canvasGroup, claim, missionUpgradeIcon, descText, portName, missionIcon, missionIconBg,
     portBg, colors)

// In the event world whatever has the colour of a candy shows as one.
static std::string Stones(const MissionDBData& row, bool inEvent) {
  const auto type = Util::ToEnum<ExplorationElement>(row.rewardStoneType);
  // Anything above Yellow is a candy everywhere, anything below it only in the event world. Yellow
  // itself stays an element in both.
  const bool isCandy = type > ExplorationElement::Yellow || (inEvent && type < ExplorationElement::Yellow);
  if (!isCandy) return TextUtil::ElementFormatter(type, row.rewardStoneValue);
  // The remainder folds elements and candies onto one range of CandyType: CandyRed gives 0, and so
  // does the element with value 0.
  return TextUtil::CandyFormatter(CandyType(int(type) % int(ExplorationElement::CandyRed)), row.rewardStoneValue);
}

static std::string Reward(const MissionDBData& row, bool inEvent) {
  // The first positive amount wins, in the order cash, crystals, stones. A row with 50 cash and 10
  // crystals shows only the cash, and one without any amount gives an empty text.
  if (row.rewardCashValue > 0) return TextUtil::CoinFormatter(Util::CurrencyToString(row.rewardCashValue), inEvent);
  if (row.rewardCrystalValue > 0) return TextUtil::GemFormatter(row.rewardCrystalValue);
  return row.rewardStoneValue > 0 ? Stones(row, inEvent) : "";
}

// ---- the row

void MissionItem::Init(GameManager& newGame, std::shared_ptr<MissionData> mission) {
  game = &newGame;
  missionData = std::move(mission);
  // Undoes any fade or shift left on the row, so it can be used again for another mission.
  canvasGroup->SetAlpha(1);
  canvasGroup->SetPosition(vec2(0));
  SetMissionImage();
  claim.ShowReward(Reward(missionData->dbData, game->IS_IN_EVENT_WORLD));
  RefreshLayout();
}

// The same condition under which MissionClaim::ShowState shows the claim button; keep the two in
// step.
bool MissionItem::IsClaimAllowed() const { return missionData->RequirementMeet() && !missionData->saveData->claimed; }

void MissionItem::RefreshLayout() {
  SetMissionPort();
  descText->SetText(missionData->GetMissionDesc());
  descText->SetColor(game->IS_IN_EVENT_WORLD ? colors.colorPurple : colors.colorBlack);
  claim.ShowState(missionData->RequirementMeet(), missionData->saveData->claimed,
                  missionData->GetCurrentProgressValue(), missionData->GetTargetProgressValue());
}

void MissionItem::SetMissionImage() {
  const MissionDBData& row = missionData->dbData;
  const bool isUpgrade = row.requirementType == MissionRequirementType::UpgradeStationLevel ||
                         row.requirementType == MissionRequirementType::UpgradeGenerator;
  missionIcon->SetPicture(missionData->GetPicture());
  missionIconBg->SetColor(colors.GetIconBgColor(row.requirementType, row.requirementTarget));
  missionUpgradeIcon->SetActive(isUpgrade);
}

// Icons make room for the world's name below them.
void MissionItem::SetMissionPort() {
  constexpr float missionIconPosY = 6, missionUpgradeIconPosY = -13, kRoom = 10;
  const int world = missionData->dbData.worldTarget;
  const bool isNamed = missionData->ShowsWorld();
  // Heights are set from fixed bases, not added to the current ones, so repeated refreshes do not
  // drift. With a name the icons sit at 16 and -3, without one at 6 and -13.
  const float up = isNamed ? kRoom : 0;
  AlterUtility::ReplaceAnchorY(*missionIcon, missionIconPosY + up);
  AlterUtility::ReplaceAnchorY(*missionUpgradeIcon, missionUpgradeIconPosY + up);
  portBg->SetActive(isNamed);
  if (!isNamed) return;
  portBg->SetColor(game->uiManager->WorldColorLighter(world));
  portName->SetText(game->worldManager->GetWorldPortName(world));
}
