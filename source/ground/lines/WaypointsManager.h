#pragma once
#include <vector>

#include "core/startup/Manager.h"
#include "ground/lines/LineWayPoints.h"

class Passenger;

// The walking lines of the port: moves everybody on them, and leads people from each to the next.
class WaypointsManager : public Component, public Manager {
public:
  void Init();
  void Reset();  // nobody is on any line

  LineWayPoints& FindNearestEscalator(int counterIndex);
  LineWayPoints& FindNearestTrainDoor(vec3 position) const;
  LineWayPoints& NextTrainQueue();
  LineWayPoints& NextRocketQueue();
  LineWayPoints& NextRocketLoungeExit();

  // After a station has been reset or has grown.
  void UpdateActiveTrainQueue();
  void UpdateActiveTrainDoor();
  void UpdateActiveRocketQueue();

  // The time factor of a station: people walk faster where it runs faster.
  void SetCounterStationWaypointsSpeed(float speed);
  void SetTrainStationWaypointsSpeed(float speed);
  void SetRocketStationWaypointsSpeed(float speed);

  void OnFrame() override;

  LineWayPoints* counterWaypoints[8] = {};  // by gate, these and the next two
  LineWayPoints* counterProcessWaypoints[8] = {};
  LineWayPoints* finishCounterWaypoints[8] = {};
  LineWayPoints* escalatorWaypoints[4] = {};
  LineWayPoints* trainQueueWaypoints[8] = {};
  LineWayPoints *trainLoungeWaypointSmall = nullptr, *trainLoungeWaypointLarge = nullptr;
  LineWayPoints *trainLoungeExitWaypointSmall = nullptr, *trainLoungeExitWaypointLarge = nullptr;
  LineWayPoints* trainDoorWaypoints[8] = {};
  LineWayPoints* rocketTrainDepartureWaypoints[8] = {};  // by the door of the train
  LineWayPoints* rocketLoungeExitWaypoints[3] = {};
  LineWayPoints* rocketQueueWaypoints[17] = {};
  LineWayPoints* rocketDoorWaypoints[4] = {};  // by pad
  LineWayPoints* trainWaitingRoom = nullptr;   // of the train station as it stands now

private:
  using Lines = std::vector<LineWayPoints*>;
  void Bind(Binder&) override;
  void SetWaypointCallback();
  void ComeToPlatform(Passenger& passenger);  // from the escalators
  void ComeToRockets(Passenger& passenger);   // from the train

  Lines all;  // in the order in which people move
  Lines activeTrainQueueWaypoints, activeRocketQueueWaypoints, activeTrainDoorWaypoints;
  LineWayPoints *trainPrepareWaypoint = nullptr, *trainDepartWaypoint = nullptr, *trainExitWaypoint = nullptr;
  int escalatorRoundRobin[2] = {};
  int trainQueueRoundRobin = -1, rocketLoungeExitRoundRobin = -1, rocketQueueRoundRobin = -1;
  bool isInit = false;
};
