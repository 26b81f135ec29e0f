#pragma once
#include <memory>

#include "engine/tree/Component.h"
#include "popups/missions/MissionColors.h"

class Bar;
class Button;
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
  Button* buttonClaim = nullptr;
  Widget* canvasGroup = nullptr;  // the row as a whole

private:
  void Bind(Binder&) override;
  void SetRewardText();
  void SetMissionImage();
  void SetMissionPort();
  void ShowProgress(bool isDone);

  GameManager* game = nullptr;

  Widget *layoutButtonClaimActive = nullptr, *layoutClaimed = nullptr, *buttonClaimDisabled = nullptr,
         *missionUpgradeIcon = nullptr, *notifCheck = nullptr;
  Text *descText = nullptr, *rewardText = nullptr, *rewardText2 = nullptr, *portName = nullptr, *textProgress = nullptr;
  Image *missionIcon = nullptr, *missionIconBg = nullptr, *portBg = nullptr;
  Bar* progressSlider = nullptr;
  MissionColors colors;
};
