#pragma once
#include <functional>
#include <map>
#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class SceneObject;

// A line that people walk along, one behind the other, to its head, where its owner takes them off. In a waiting room
// each walks to a spot of its own and stays there.
class LineWayPoints : public Component {
public:
  struct AssignedCustomer {
    SceneObject* tr;
    int arrivedWaypoint = -1;
    int targetWaypoint;
    std::vector<int> collidedWith;  // people on this line who touch this one, as they met; kept by the body
    bool canExit = false;           // has reached the head
    int goId;
    float speedRatio;
    float backstep = 0;  // s left of stepping away
    vec3 giveWay{0};     // from this point
    vec3 waitingPos{0};
  };

  void EnqueueCustomer(SceneObject& body, float speedRatio);
  bool DequeueCustomer(int custId);
  void DequeueAllCustomer();
  void DoUpdate();
  void MoveCustomers(float deltaTime);

  vec3 CurrentEntryVector() const;
  bool CustomerCanExit(int custId) const;
  int GetCustomerCountInWaypoint() const { return int(customers.size()); }
  bool IsMax() const { return GetCustomerCountInWaypoint() >= maxCustomer; }
  void SetSpeedMod(float mod) { speedMod = 1 / mod; }  // the time factor of the station

  // From the head to the far end. One with "bezier" in its name pulls a curve between its neighbours.
  std::vector<SceneObject*> wayPointQueues;
  float distancePerQueuer = 1;
  int entryPointIndex = 1;  // a control point in the scene; from then on a sample, which follows the queue's end
  int originalEntryPointIndex = 1;  // the sample of that control point
  bool overrideEntryPointWhenNearestExists = true;
  float waypointSpeed = 1;
  float congestionDelay = 0.3f;  // s
  bool isWaitingRoom = false;
  SceneObject *leftMin = nullptr, *rightMax = nullptr, *rightMin = nullptr;

  using Customer = std::shared_ptr<AssignedCustomer>;
  std::vector<Customer> customers;        // as they joined
  std::vector<vec3> waypoints;            // the samples, from the head
  std::map<int, int> originalPointIndex;  // samples that stand for control points

  std::function<bool(AssignedCustomer&)> onCustomerExit;        // takes the one at the head, or lets it wait
  Callback<AssignedCustomer&, int> onCustomerVisitedLastPoint;  // once for each who reaches the head
  std::unordered_map<int, Customer> customerById;
  float speedMod = 1;
  bool canCollide = true;
  int maxCustomer = 100;

  void OnCreate() override;
  void Bind(Binder&) override;

private:
  void Sample();
  vec3 FindFreeSpot(float height) const;
  void Walk(AssignedCustomer& customer, float deltaTime);
  bool IsBlocked(AssignedCustomer& customer, float deltaTime);
  void Wander(AssignedCustomer& customer, float deltaTime);
  bool IsSecondToLast(const AssignedCustomer& customer) const;

  std::vector<Customer> walking;  // those of this pass; callbacks may change the others meanwhile
};
