/*
 * Turns the control points of a line into samples about distancePerQueuer apart and walks people
 * down them to sample 0, the head. OnCreate samples once; EnqueueCustomer then gives a body a
 * record with its first target, and MoveCustomers moves the records on through Walk, IsBlocked or
 * a step back. The customers list and customerById share these records, so both have to change
 * together. Walk and IsBlocked also shift entryPointIndex as the queue shrinks or grows. A waiting
 * room has no samples: FindFreeSpot picks a spot and Wander leads there.
 */
#include "ground/lines/LineWayPoints.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <limits>
#include <optional>

#include "core/data/RandomUtility.h"
#include "core/util/AlterUtility.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

BIND(LineWayPoints, Component, wayPointQueues, distancePerQueuer, entryPointIndex, overrideEntryPointWhenNearestExists,
     waypointSpeed, congestionDelay, isWaitingRoom, leftMin, rightMax, rightMin, canCollide, maxCustomer)

static constexpr float kPace = 5;  // u/s of a body with speed 1

// Bodies stay upright, and what they hang in is never turned.
static void Face(SceneObject& body, vec3 target) {
  const vec3 way = target - body.WorldPosition();
  // A body straight above or on its target keeps its heading, as atan2(0, 0) would turn it to yaw
  // 0.
  if (way.x || way.z) body.SetRotation(glm::angleAxis(std::atan2(way.x, way.z), vec3(0, 1, 0)));
}

// ---- the line

void LineWayPoints::OnCreate() {
  if (isWaitingRoom) return;
  const int count = int(wayPointQueues.size());
  const char* fault = count < 2 ? "wayPointQueues must be at least 2 points"
                      : entryPointIndex < 0 || entryPointIndex >= count
                          ? "entryPointIndex must be within wayPointQueues"
                      : distancePerQueuer <= 0 ? "distancePerQueuer must be above 0"
                                               : nullptr;
  // After a fault waypoints stays empty, and MoveCustomers leaves everybody standing. A distance
  // of 0 has to be caught here: on a curve it gives a step of 0 and a loop without end.
  if (fault)
    Log::Error(object->name + ": " + fault);
  else
    Sample();
}

void LineWayPoints::Sample() {
  // The entry point is copied because record overwrites the member with a sample index. With
  // points 3 apart, distance 1 and entry point 1, the member becomes 3, and control point 3 would
  // then match it by mistake.
  const auto record = [this, entryPoint = entryPointIndex](int point) {
    const int sample = int(waypoints.size()) - 1;
    originalPointIndex[sample] = point;
    if (point == entryPoint) entryPointIndex = originalEntryPointIndex = sample;
  };
  const int count = int(wayPointQueues.size());
  vec3 at = wayPointQueues[0]->WorldPosition();
  waypoints = {at};
  record(0);
  for (int i = 1; i < count; ++i) {
    const vec3 next = wayPointQueues[i]->WorldPosition();
    if (i + 1 < count && wayPointQueues[i]->name.find("bezier") != std::string::npos) {
      const vec3 end = wayPointQueues[i + 1]->WorldPosition();
      const float step = distancePerQueuer / AlterUtility::EstimatedBezierDistance(at, next, end);
      bool isHalfway = false;
      // The point named "bezier" is only pulled towards, so the last sample before the middle of
      // the curve stands for it: with a step of 0.2 that is t = 0.4. The end gets no sample of its
      // own; the last one with t below 1 stands for it.
      for (float t = step; t < 1; t += step) {
        waypoints.push_back(AlterUtility::NextPosBezierPercent(at, next, end, t));
        if (t + step >= 0.5f && !std::exchange(isHalfway, true)) record(i);
      }
      at = end;
      ++i;
    } else {
      while (at != next) waypoints.push_back(at = AlterUtility::NextPos(at, next, distancePerQueuer));
    }
    record(i);
  }
}

vec3 LineWayPoints::CurrentEntryVector() const { return waypoints.empty() ? vec3(0) : waypoints[entryPointIndex]; }

// ---- who is on it

void LineWayPoints::EnqueueCustomer(SceneObject& body, float speedRatio) {
  // A body has at most one record on a line; joining again starts afresh at the end of the list.
  DequeueCustomer(body.id);
  auto customer = std::make_shared<AssignedCustomer>(
      AssignedCustomer{.tr = &body, .targetWaypoint = entryPointIndex, .goId = body.id, .speedRatio = speedRatio});
  const vec3 at = body.WorldPosition();
  if (isWaitingRoom) {
    // The spot is chosen before the record joins customers, or the newcomer's own unset waitingPos
    // would count as a neighbour.
    customer->waitingPos = FindFreeSpot(at.y);
  } else if (overrideEntryPointWhenNearestExists && !waypoints.empty()) {
    const auto nearer = [at](vec3 a, vec3 b) { return glm::distance(a, at) < glm::distance(b, at); };
    customer->targetWaypoint = int(std::ranges::min_element(waypoints, nearer) - waypoints.begin());
  }
  customers.push_back(customer);
  customerById[body.id] = customer;
}

// Of a few spots anywhere in the room, the one that leaves the others the most space.
vec3 LineWayPoints::FindFreeSpot(float height) const {
  constexpr int kTries = 20;
  const vec3 low = leftMin->WorldPosition(), high = rightMax->WorldPosition();
  Random& random = GetEngine().random;
  vec3 best{0};
  // Below any distance, so the first try is always taken. Tries whose closest neighbours are 1, 3
  // and 2 away yield the second; in an empty room the first one stands.
  float most = -1;
  for (int i = 0; i < kTries; ++i) {
    const float x = RandomUtility::Float(random, low.x, high.x);
    const vec3 spot(x, height, RandomUtility::Float(random, low.z, high.z));
    float room = std::numeric_limits<float>::max();
    for (auto& other : customers) room = std::min(room, glm::distance(spot, other->waitingPos));
    if (room <= most) continue;
    most = room;
    best = spot;
  }
  return best;
}

// A body that leaves while all are being moved still takes that step, but is no longer in anybody's way.
bool LineWayPoints::DequeueCustomer(int custId) {
  const auto leaving = customerById.extract(custId);
  if (!leaving) return false;
  // The pass in MoveCustomers may still hold this record. With its contacts cleared, IsBlocked
  // returns early and looks up nobody who has since left.
  leaving.mapped()->collidedWith.clear();
  std::erase_if(customers, [custId](auto& customer) { return customer->goId == custId; });
  // IsBlocked looks up contacts with customerById.at, which throws for an id that is no longer on
  // the line.
  for (auto& other : customers) std::erase(other->collidedWith, custId);
  return true;
}

void LineWayPoints::DequeueAllCustomer() {
  for (auto& customer : customers) customer->collidedWith.clear();
  customers.clear();
  customerById.clear();
}

bool LineWayPoints::CustomerCanExit(int custId) const {
  const auto found = customerById.find(custId);
  return found != customerById.end() && found->second->canExit;
}

bool LineWayPoints::IsSecondToLast(const AssignedCustomer& customer) const {
  // Counts by order of joining, not by place. The size check also keeps the unsigned subtraction
  // from wrapping.
  return customers.size() >= 2 && customers[customers.size() - 2].get() == &customer;
}

// ---- walking

void LineWayPoints::DoUpdate() { MoveCustomers(GetEngine().clock.Frame()); }

void LineWayPoints::MoveCustomers(float deltaTime) {
  if (waypoints.empty() && !isWaitingRoom) return;
  // A copy, because callbacks may add or remove customers while the loop runs.
  walking = customers;
  Customer leaving;
  for (auto& customer : walking) {
    if (isWaitingRoom) {
      Wander(*customer, deltaTime);
      continue;
    }
    // Having reached its sample, a body aims for the next one towards the head, from 3 to 2. At 0
    // it stands still, and only the first such body of a pass may leave.
    if (customer->arrivedWaypoint == customer->targetWaypoint) {
      if (customer->targetWaypoint == 0) {
        if (!std::exchange(customer->canExit, true)) onCustomerVisitedLastPoint(*customer, originalPointIndex[0]);
        if (!leaving) leaving = customer;
        continue;
      }
      --customer->targetWaypoint;
    }
    if (customer->backstep > 0) {
      customer->backstep -= deltaTime;
      AlterUtility::MoveWorldPosNonY(*customer->tr, customer->giveWay,
                                     -waypointSpeed * customer->speedRatio * deltaTime);
    } else if (!IsBlocked(*customer, deltaTime)) {
      Walk(*customer, deltaTime);
    }
  }
  walking.clear();

  // A callback may have taken it off the line already, or put it on anew.
  const auto isHere = [&] {
    const auto found = leaving ? customerById.find(leaving->goId) : customerById.end();
    // Records are compared, not ids: a body put back on this line has the same id but a new
    // record, which must not be removed.
    return found != customerById.end() && found->second == leaving;
  };
  if (isHere() && onCustomerExit && onCustomerExit(*leaving) && isHere()) DequeueCustomer(leaving->goId);
}

// They come in through the side that they are at: the straight way to their spots would lead through the queues.
void LineWayPoints::Wander(AssignedCustomer& customer, float deltaTime) {
  const vec3 at = customer.tr->WorldPosition();
  // In a room from x 2 to 8, a body at x -1 first walks to x 2 at its own z. Once inside, door
  // equals at.x and it heads for its spot.
  const float door = std::clamp(at.x, leftMin->WorldPosition().x, rightMax->WorldPosition().x);
  const vec3 target = at.x == door ? customer.waitingPos : vec3(door, at.y, at.z);
  if (!AlterUtility::Similar(at, target, 0.1f)) Face(*customer.tr, target);
  AlterUtility::MoveWorldPos(*customer.tr, target, waypointSpeed * customer.speedRatio * speedMod * deltaTime * kPace);
}

void LineWayPoints::Walk(AssignedCustomer& customer, float deltaTime) {
  const vec3 target = waypoints[customer.targetWaypoint];
  // On the way to its first sample a body ignores waypointSpeed, which holds only along the line.
  const float speed = customer.arrivedWaypoint < 0 ? 1 : waypointSpeed;
  Face(*customer.tr, target);
  AlterUtility::MoveWorldPos(*customer.tr, target, speed * customer.speedRatio * speedMod * deltaTime * kPace);
  if (!AlterUtility::Similar(customer.tr->WorldPosition(), target, customer.speedRatio / 3)) return;

  const int sample = customer.arrivedWaypoint = customer.targetWaypoint;
  // The entry point moves up with the last but one, but not past its original place: with original
  // 4 and entry 9, reaching sample 6 makes it 6.
  if (IsSecondToLast(customer) && sample >= originalEntryPointIndex && sample < entryPointIndex)
    entryPointIndex = sample;
}

// A body that touches this one and stands nearer to its goal is in its way: it waits, or makes room for those ahead.
bool LineWayPoints::IsBlocked(AssignedCustomer& customer, float deltaTime) {
  if (!canCollide || customer.collidedWith.empty()) return false;
  const vec3 at = customer.tr->WorldPosition(), target = waypoints[customer.targetWaypoint];
  const int last = int(waypoints.size()) - 1;
  const float way = glm::distance(at, target);
  const auto placeOf = [this](int id) { return customerById.at(id)->tr->WorldPosition(); };
  const auto isAhead = [&](int id) { return glm::distance(placeOf(id), target) < way; };

  // Of several in the way, the one met last decides.
  const auto blocker = std::find_if(customer.collidedWith.rbegin(), customer.collidedWith.rend(), isAhead);
  if (blocker == customer.collidedWith.rend()) return false;
  // Once on the line, a body simply waits for a blocker bound for the same sample or one farther
  // from the head.
  if (customer.arrivedWaypoint >= 0 && customerById.at(*blocker)->targetWaypoint >= customer.targetWaypoint)
    return true;

  std::optional<vec3> nearest;
  // Tested before the target is moved back, so only a body already bound for the last sample steps
  // away from its closest blocker.
  if (customer.targetWaypoint == last)
    for (int id : customer.collidedWith)
      if (isAhead(id) && (!nearest || glm::distance(placeOf(id), at) < glm::distance(*nearest, at)))
        nearest = placeOf(id);

  // Retreats by one sample. A body between 6 and 5 gets target 6, which it has already reached, so
  // the next pass sends it to 5 again. One that has not joined yet slides farther back while it
  // stays blocked.
  const int sample = customer.targetWaypoint = std::min(customer.targetWaypoint + 1, last);
  if (IsSecondToLast(customer) && sample > originalEntryPointIndex && sample > entryPointIndex)
    entryPointIndex = sample;
  if (nearest) {
    customer.giveWay = *nearest;
    // With the default delay this lasts 0.15 to 0.3 s, during which MoveCustomers skips the
    // blocking test.
    customer.backstep = RandomUtility::Float(GetEngine().random, congestionDelay / 2, congestionDelay);
    AlterUtility::MoveWorldPosNonY(*customer.tr, customer.giveWay,
                                   -waypointSpeed * customer.speedRatio * speedMod * deltaTime);
  }
  return true;
}
