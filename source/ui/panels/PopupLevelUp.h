#pragma once
#include <string>

#include "core/data/ElementCounts.h"
#include "engine/base/Callback.h"
#include "progression/RewardType.h"
#include "ui/frame/Popup.h"

class Button;
class Text;

// Celebrates the new look of a station or a new level of the whole port. The reward has been paid already: its claim
// only shows it.
class PopupLevelUp : public Popup {
public:
  struct LevelUp {
    bool isMilestone = true;  // of a station; else the port's level
    int level = 0;
    std::string title;
    std::string icon, secondIcon;        // the second for a train: head and tail
    std::string oldIcon, secondOldIcon;  // what it looked like before
    RewardType rewardType = RewardType::None;
    int rewardValue = 0;
    ElementCounts rewardStones;  // of several colours, in place of that
    std::string buffReward;      // likewise
    Callback<> onClaim;
  };

  void Init(UIManager& root) override;
  void Show(const LevelUp& levelUp);
  void OnBackButton() override { OnClaim(); }

private:
  using Popup::Show;
  void ShowStation(const LevelUp& levelUp);
  void ShowPort(const LevelUp& levelUp);
  void ShowReward(const LevelUp& levelUp);
  void OnClaim();
  void Celebrate();
  void OnAnimationFinish() { Popup::ClosePopup(); }
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;

  Text* milestoneTitleText = nullptr;
  Text* milestoneLevelText = nullptr;
  Text* airportTitleText = nullptr;
  Text* airportSubtitleText = nullptr;
  Text* airportLevelText = nullptr;
  Text* airportLevelTextOld = nullptr;
  Text* rewardValueText = nullptr;
  Text* buffRewardText = nullptr;
  Text* rewardTitle = nullptr;
  Text* claimButtonText = nullptr;
  Image* singleImageIcon = nullptr;
  Image* singleImageIconOld = nullptr;
  Image* doubleImageIconHead = nullptr;
  Image* doubleImageIconTail = nullptr;
  Image* doubleImageIconHeadOld = nullptr;
  Image* doubleImageIconTailOld = nullptr;
  Image* planetImage = nullptr;
  Image* rewardIcon = nullptr;
  Widget* milestoneGroup = nullptr;
  Widget* airportLevelGroup = nullptr;
  Widget* rewardGroup = nullptr;
  Widget* buffReward = nullptr;
  Widget* materialReward = nullptr;
  Button* claimButton = nullptr;

  RewardType rewardType = RewardType::None;
  int rewardVal = 0;
  ElementCounts stones;
  Callback<> callback;  // when it is claimed
};
