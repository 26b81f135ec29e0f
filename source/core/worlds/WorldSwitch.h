#pragma once
#include "core/startup/Manager.h"
#include "engine/base/Callback.h"

// The journey to another world. All worlds share one port, which stands still meanwhile: its bodies go back, the
// content is exchanged, and every manager takes the records of the world that is entered.
class WorldSwitch : public Manager {
public:
  void SwitchWorld(int target);
  void SwitchToEventWorld();                            // unless the event is over
  void LoadCloudData(int target, bool fromEventWorld);  // into a save that has replaced the last one

private:
  void LeaveWorld(int target, Callback<> onArrival);
  void OnSwitchWorldReset(int target, bool fromEventWorld, bool toEventWorld);
  void OnLoadCloudDataReset(int target, bool fromEventWorld);
  void StopPort();
  void ResetPort();
  void ResetStations();
  void EnterEventWorld();
  void ExitEventWorld();
  void ResumeTimers();
  void StartWorld();
};
