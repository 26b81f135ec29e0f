#pragma once
#include <memory>
#include <string>

#include "core/startup/Manager.h"
#include "engine/tree/Component.h"

class FlyingItemStation;
struct FlyingItemConfig;
struct FlyingItemData;

// Cash trucks that come while the port earns money, and wait for a tap.
class FlyingItemManager : public Component, public Manager {
public:
  void Init();
  void Reset();  // for another world or save, after StopTimer
  void DoUpdate();
  void StopTimer();

  void SetupTimer(bool fromInit);  // begins to send trucks, if there is anything to earn
  void AddItem(bool isDebug);      // one comes
  bool Claim(int id);              // says whether it has paid
  double GetMoneyPrize() const;
  bool IsReadyToCollect() const;
  void RefreshCashTruckNotif();
  int GetUserHasItem() const;
  std::string GetNextClaimTime() const;

  bool active = false;  // trucks come
  FlyingItemStation* flyingItemStationObject = nullptr;

private:
  void Bind(Binder&) override;
  const FlyingItemConfig& Config() const;
  void StartTimer();
  void OnTruckDue() { AddItem(false); }

  std::shared_ptr<FlyingItemData> flyingItemData;
  bool hasInit = false, isWaitToSetupTimer = false;
};
