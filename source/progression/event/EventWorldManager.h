#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/startup/Manager.h"
#include "engine/tree/Routine.h"
#include "progression/event/EventRewardItem.h"
#include "progression/event/EventWorldState.h"

struct EventWorldConfig;
struct EventWorldData;
struct Timer;

// Opens and closes the event world, leads the player in, and counts the passengers that are carried there.
class EventWorldManager : public Manager {
public:
  void ChooseEvent();  // before the worlds are loaded
  void Init();
  void Reset();     // after a cloud load
  void DoUpdate();  // every frame

  // On the way into the event world, in this order.
  void LoadEventWorldData(bool loadEventRewardDB);
  void InitManager();
  void ShowIntro();
  void StopIntro();

  void FinishEvent();                              // its time is up
  void ExitFromEvent();                            // the player has all prizes, and leaves for good with GetMissionGems
  void BeginNext(const EventWorldConfig& config);  // for a game that stays open after the last one

  void AddTransportedPassenger(int count);
  void UpdatePassengerPerSec();
  int GetOfflineTransportedPassenger(int64_t elapsed);  // ms away; counts them

  bool IsShowEventHUD() const;
  bool IsOpen() const;  // it runs, and the player has the way there
  bool IsJoined() const { return state == EventWorldState::Active && hasJoinedEvent; }  // it runs, with the player
  bool IsSystemComplete() const;  // the event's port runs without taps
  int GetDays() const;            // that it lasts
  bool IsMilestoneMaxed() const;
  bool IsEventCleared() const;  // no prize is left to be won
  int GetMissionGems() const;   // for missions that are done, and that nobody has claimed
  int GetTotalTransportedPassenger() const;
  int GetTargetTransportedPassenger() const;  // for the last prize
  float GetMilestoneProgress() const;         // passengers
  float GetVisualMilestoneProgress() const;   // prizes; 1: every one is won
  float GetPassengerPerSec() const;           // now
  const std::vector<EventRewardItem>& GetMilestoneRewardList() const { return milestoneRewardList; }

  std::string eventID;  // the one that this session is about
  EventWorldState state = EventWorldState::NoEvent;
  bool isInit = false, hasInitManager = false;
  bool hasJoinedEvent = false, hasFinishedEvent = false;
  std::shared_ptr<Timer> countDownTimer, eventTimer;  // to its beginning, to its end

private:
  EventWorldData* Event() const;
  void StartEvent();
  void RefreshJoined();
  bool IsSettled() const { return !hasJoinedEvent || hasFinishedEvent; }  // nothing is left to be won in it
  void ShowEnd();
  void CloseWindows();
  void FreeManagers();
  void EndBoosters();
  void StopGuide();
  void LookForNextTomorrow();
  bool HasRoomFor(const EventWorldConfig& next) const;
  void Begin(const EventWorldConfig& config);
  Routine RunIntro();
  Routine FinishIntro();

  std::vector<EventRewardItem> milestoneRewardList;
  RoutineHandle intro;
  std::shared_ptr<Timer> midnight;
  bool isWaitToStartFirstEventTutorial = false, isWaitToShowEnd = false, isWaitToLookForNext = false;
  bool hasJustLeft = false;  // until midnight
};
