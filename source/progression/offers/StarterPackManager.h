#pragma once
#include <memory>

#include "core/startup/Manager.h"

struct PlayerData;
struct Timer;

// Decides which packs are offered, and how often a window does so by itself. The first starter pack is on sale for two
// days from its first showing; the last call follows as soon as the player is short of gems.
class StarterPackManager : public Manager {
public:
  void Init();
  void Reset();                // for another save
  void StartPack2Countdown();  // the first pack is being shown
  void ActivateMarsPack();
  bool ShouldOfferMarsPack() const;
  bool ShouldOfferStarterPack2() const;
  bool ShouldShowPackPopupOffer();  // counts the occasions; true at every third

private:
  PlayerData& Player() const;
  void RunCountdown();
  void OnStarterPack1Expire();
  void UpdateStarterPack2(int gems);

  std::shared_ptr<Timer> countdown;  // that of the save it was started in
};
