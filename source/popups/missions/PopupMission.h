#pragma once
#include <memory>
#include <vector>

#include "engine/motion/Tween.h"
#include "ui/frame/Popup.h"

class Button;
class MissionItem;
class Text;
struct MissionData;

// The missions of the port with their rewards. A claimed one fades, those below move up, and the next one follows.
class PopupMission : public Popup {
public:
  void Init(UIManager& root) override;
  void Reset() override;  // the missions are others now
  void ShowPopup() override;
  void OnBackButton() override { OnButtonClosePressed(); }

  void UpdateMissionItem(const MissionData& mission);
  void RefreshMissionCompleteNotif();  // on the button of the heads-up display
  virtual int GetTotalReadyToClaimMission() const;

protected:
  void UpdateMission();
  void Bind(Binder&) override;

  bool isMissionClaimed = false;  // since it was opened

private:
  MissionItem& FreeRow();
  std::vector<MissionItem*> ShownRows() const;
  void Add(std::shared_ptr<MissionData> mission);
  void Claim(MissionItem* item);
  void AnimateMissionItemFade(MissionItem& item);
  void OnItemFadeCompleted(MissionItem* item);
  void OnButtonClosePressed();

  std::vector<MissionItem*> itemList;  // those without a mission are hidden
  Tween removal;                       // of a claimed one; no other is claimed meanwhile

  Button* closeButton = nullptr;
  Text* titleText = nullptr;
  MissionItem* itemPrefab = nullptr;
};
