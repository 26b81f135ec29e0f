#pragma once
#include <array>
#include <memory>
#include <string>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "engine/tree/Component.h"
#include "progression/offers/VIPItem.h"

class VIPCar;
struct VIPConfig;
struct VIPProgress;

// Now and then a guest of honour drives up and offers a gift for a video, up to a limit for each session and day.
class VIPManager : public Component, public Manager {
public:
  void Init();
  void Reset();  // for another world or save, after StopTimer
  void DoUpdate();
  void StopTimer();
  void ResetClaimCount(bool forceNewSession);  // the player comes back

  void SetupTimer();       // of the next visit, if there is anything to earn
  void SetNextVIPTimer();  // after a gift
  void ShowVIP();          // the car drives up
  void HideVIP();

  const VIPItem* GetCurrentReward() const;  // nothing when nobody has one
  double GetCash(float minutes) const;      // so many of income
  void ClaimReward(Callback<> onRewardedCallback);
  void DeclineOffer();

  // For developers.
  void GenerateCycle();
  void ResetCycle();  // no gifts
  void ForceResetClaimCount();
  void SkipVIPTime();
  int GetVIPClaimedThisSession() const { return vipClaimedSession; }
  int GetVIPClaimedToday() const;
  int GetLastClaimedDay() const;
  std::string GetNextVIPTime() const;
  std::string GetVIPCycleRewardTypeInString() const;

  VIPCar* vipCar = nullptr;
  bool active = false;    // the port earned something when the next visit was last planned
  std::string vipSource;  // where the offer was opened, for analytics

private:
  void Bind(Binder&) override;
  const VIPConfig& Config() const;
  int Today() const;
  bool IsAllowed() const;  // one more visit
  void StartTimer();
  void OnArrival();

  VIPItem GetNextReward(VIPItem::RewardType type);
  void GetVIPReward();
  void Give(const VIPItem& gift);

  std::shared_ptr<VIPProgress> progress;
  int vipClaimedSession = 0;               // in all worlds
  std::array<bool, 3> sessionResetList{};  // the worlds that were entered in this session
  bool isCheckingVipVisual = false;        // the next frame brings the waiting car, or the countdown goes on
};
