#pragma once
#include <memory>

#include "engine/tree/Component.h"
#include "popups/missions/MissionClaim.h"
#include "popups/missions/MissionColors.h"

class GameManager;
class Image;
class Text;
class Widget;
struct MissionData;

// A mission in the list: what it is about, how far it has come, and its reward.
class MissionItem : public Component {
public:
  void Init(GameManager& game, std::shared_ptr<MissionData> mission);
  void RefreshLayout();
  bool IsClaimAllowed() const;

  std::shared_ptr<MissionData> missionData;
  MissionClaim claim;
  Widget* canvasGroup = nullptr;  // the row as a whole

private:
  void Bind(Binder&) override;
  void SetMissionImage();
  void SetMissionPort();

  GameManager* game = nullptr;

  Widget* missionUpgradeIcon = nullptr;
  Text *descText = nullptr, *portName = nullptr;
  Image *missionIcon = nullptr, *missionIconBg = nullptr, *portBg = nullptr;
  MissionColors colors;
};
