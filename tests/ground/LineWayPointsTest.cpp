/*
 * Moves bodies along lines of way points in steps of known length and checks how points become
 * samples and how walkers arrive, leave and give way. Samples are numbered from the head, so a
 * walker goes from high numbers down to 0. The tests call MoveCustomers themselves and write
 * collisions into collidedWith by hand, so that one step shows one decision. Several callbacks
 * remove walkers during that call, which the line has to survive.
 */
#include "ground/lines/LineWayPoints.h"

#include <gtest/gtest.h>

#include <glm/geometric.hpp>

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/tree/Engine.h"

namespace {

class LineTest : public testing::Test {
protected:
  LineWayPoints& AddLine(std::vector<std::pair<const char*, vec3>> points, int entry = 1) {
    auto object = std::make_unique<SceneObject>("line");
    auto& line = object->AddComponent<LineWayPoints>();
    line.entryPointIndex = entry;
    for (auto& [name, at] : points) {
      auto& marker = static_cast<SceneObject&>(object->Add(std::make_unique<SceneObject>(name)));
      marker.SetPosition(at);
      line.wayPointQueues.push_back(&marker);
    }
    // Joining the tree makes the line check its settings and compute its samples, so fields and
    // markers must be complete by now. It also turns entryPointIndex from a point number into a
    // sample number.
    engine.Port().Add(std::move(object));
    return line;
  }
  LineWayPoints& AddStraight(float length) { return AddLine({{"head", {0, 0, 0}}, {"end", {0, 0, length}}}); }
  SceneObject& AddBody(float z) {
    auto& body = static_cast<SceneObject&>(engine.Port().Add(std::make_unique<SceneObject>("body")));
    body.SetPosition({0, 0, z});
    return body;
  }
  // A walker on its way from one sample to the next.
  LineWayPoints::AssignedCustomer& AddWalker(LineWayPoints& line, float z, int arrived, int target) {
    // The 2 is the speed ratio: with the basic 5 units a second, walkers here cover 10.
    line.EnqueueCustomer(AddBody(z), 2);
    auto& walker = *line.customers.back();
    // Overrides the entry that joining has chosen, so that a test can begin in the middle of a
    // walk.
    walker.arrivedWaypoint = arrived;
    walker.targetWaypoint = target;
    return walker;
  }

  Engine engine;
};

TEST_F(LineTest, StraightPartsAreSampledUpToTheirPointAndCurvesBetweenTheirs) {
  auto& straight = AddStraight(3.5f);
  // One sample for each unit, and the point itself at 3.5 as the last. The map leads from sample
  // to point: sample 4 is point 1, so entry point 1 becomes sample 4.
  const std::vector<vec3> samples = {{0, 0, 0}, {0, 0, 1}, {0, 0, 2}, {0, 0, 3}, {0, 0, 3.5f}};
  EXPECT_EQ(straight.waypoints, samples);
  EXPECT_EQ(straight.originalPointIndex, (std::map<int, int>{{0, 0}, {4, 1}}));
  EXPECT_EQ(straight.entryPointIndex, 4);
  EXPECT_EQ(straight.originalEntryPointIndex, 4);

  auto& curve = AddLine({{"head", {0, 0, 0}}, {"bezier", {0, 0, 2}}, {"knee", {0, 0, 4}}, {"end", {0, 0, 5}}}, 2);
  // Around the point named bezier the samples run 1, 2, 3 and pass over the knee at 4, which is
  // mapped to sample 3. Entry point 2 therefore becomes sample 3.
  EXPECT_EQ(curve.waypoints, (std::vector<vec3>{{0, 0, 0}, {0, 0, 1}, {0, 0, 2}, {0, 0, 3}, {0, 0, 5}}));
  EXPECT_EQ(curve.originalPointIndex, (std::map<int, int>{{0, 0}, {1, 1}, {3, 2}, {4, 3}}));
  EXPECT_EQ(curve.entryPointIndex, 3);
}

TEST_F(LineTest, ABadLineIsToldAndItsWalkersStand) {
  std::string said;
  Log::Listen([&](Log::Kind, const std::string& line) { said += line + "\n"; });
  auto& bad = AddLine({{"head", {0, 0, 0}}});
  // Two points have the numbers 0 and 1, so entry 2 is out of range.
  AddLine({{"head", {0, 0, 0}}, {"end", {0, 0, 3}}}, 2);
  // Stops listening, since the callback holds a reference to a local string.
  Log::Listen({});
  EXPECT_NE(said.find("wayPointQueues must be at least 2 points"), std::string::npos);
  EXPECT_NE(said.find("entryPointIndex must be within wayPointQueues"), std::string::npos);
  auto& body = AddBody(7);
  // A line without samples still accepts a walker, but has nowhere to send it, so the body stays
  // at 7.
  bad.EnqueueCustomer(body, 2);
  bad.MoveCustomers(1);
  EXPECT_EQ(body.Position().z, 7);
}

TEST_F(LineTest, WalkersReachTheHeadAndLeaveOneAFrameWhenTheyMay) {
  auto& line = AddStraight(3);
  std::string log;
  bool mayLeave = false;
  line.onCustomerVisitedLastPoint = [&](LineWayPoints::AssignedCustomer& walker, int point) {
    // Logged relative to the id of the line, so the expected text does not depend on how many
    // objects were created before.
    log += "head " + std::to_string(walker.goId - line.object->id) + "/" + std::to_string(point) + " ";
  };
  line.onCustomerExit = [&](LineWayPoints::AssignedCustomer&) { return mayLeave; };
  auto &first = AddBody(9), &second = AddBody(9);
  line.EnqueueCustomer(first, 2);
  line.EnqueueCustomer(second, 2);
  // Newcomers head for the entry, here the last of the samples 0 to 3, and not straight for the
  // head.
  EXPECT_EQ(line.customers[0]->targetWaypoint, 3);
  line.MoveCustomers(0.1f);
  EXPECT_FLOAT_EQ(first.Position().z, 8);  // 5 u/s times the speed ratio
  // The modifier divides: 10 / 0.5 = 20 units a second, so the next step of 0.1 s covers 2 units,
  // from 8 to 6.
  line.SetSpeedMod(0.5f);
  line.MoveCustomers(0.1f);
  EXPECT_FLOAT_EQ(first.Position().z, 6);
  // More than enough for both to arrive. As neither may leave, they stand at the head for many
  // steps, yet each is announced once.
  for (int i = 0; i < 20; ++i) line.MoveCustomers(0.1f);
  const int id = first.id - line.object->id;
  EXPECT_EQ(log, "head " + std::to_string(id) + "/0 head " + std::to_string(id + 1) + "/0 ");
  EXPECT_TRUE(line.CustomerCanExit(first.id));
  EXPECT_EQ(line.GetCustomerCountInWaypoint(), 2);
  // Both are at the head now, but each step lets only one of them go.
  mayLeave = true;
  line.MoveCustomers(0.1f);
  // Returns false because the walker has already left by itself.
  EXPECT_FALSE(line.DequeueCustomer(first.id));
  EXPECT_EQ(line.GetCustomerCountInWaypoint(), 1);
  line.MoveCustomers(0.1f);
  EXPECT_EQ(line.GetCustomerCountInWaypoint(), 0);
}

TEST_F(LineTest, TheOwnerMayTakeTheWalkerInTheMiddleOfItsCall) {
  auto &line = AddStraight(1), &next = AddStraight(5);
  // The walker is used again after it was dequeued, so the line has to keep its record alive until
  // the callback returns.
  line.onCustomerVisitedLastPoint = [&](LineWayPoints::AssignedCustomer& walker, int) {
    line.DequeueCustomer(walker.goId);
    next.EnqueueCustomer(*walker.tr, 2);
  };
  // The comma supplies the bool that the callback must return after it has reported the failure.
  line.onCustomerExit = [&](LineWayPoints::AssignedCustomer&) { return ADD_FAILURE() << "it had left", true; };
  line.EnqueueCustomer(AddBody(0), 2);
  for (int i = 0; i < 3; ++i) line.MoveCustomers(0.1f);
  EXPECT_EQ(line.GetCustomerCountInWaypoint(), 0);
  EXPECT_EQ(next.GetCustomerCountInWaypoint(), 1);
}

TEST_F(LineTest, AllMayLeaveInTheMiddleOfACall) {
  // The first round removes the two others one by one, the second empties the whole line,
  // including the walker whose arrival is being reported.
  for (const bool atOnce : {false, true}) {
    auto& line = AddStraight(5);
    AddWalker(line, 0, 0, 0);
    auto &one = AddWalker(line, 3, 4, 3), &other = AddWalker(line, 2.9f, 4, 3);
    // Each names the other as an obstacle, so after the callback these ids belong to nobody, while
    // the step is still going through the walkers.
    one.collidedWith = {other.goId}, other.collidedWith = {one.goId};
    line.onCustomerVisitedLastPoint = [&, ids = std::vector{one.goId, other.goId}](auto&, int) {
      if (atOnce) return line.DequeueAllCustomer();
      for (int id : ids) line.DequeueCustomer(id);
    };
    EXPECT_NO_THROW(line.MoveCustomers(0.1f));
  }
}

TEST_F(LineTest, WhoIsInTheWayDecidesWhetherOneWaitsOrGivesWay) {
  struct Case {
    const char* what;
    int arrived, target, blockerTarget;
    float blockerZ;
    int newTarget;
    float z;  // of the walker, who stands at 5.5
  };
  for (auto& c : {Case{"further along: one sample back", 6, 5, 4, 5.2f, 6, 5.5f},
                  Case{"on the same way: waits", 6, 5, 5, 5.2f, 5, 5.5f},
                  Case{"has reached no sample yet: gives way to all", -1, 5, 5, 5.2f, 6, 5.5f},
                  Case{"is behind: walks on", 6, 5, 4, 5.9f, 5, 5.4f}}) {
    auto& line = AddStraight(9);
    auto& walker = AddWalker(line, 5.5f, c.arrived, c.target);
    auto& blocker = AddWalker(line, c.blockerZ, 9, c.blockerTarget);
    // This walker leaves before the step, so its id is stale: it must neither block nor stay in
    // collidedWith, which ends with one entry.
    const int gone = AddWalker(line, 5.1f, 9, 5).goId;
    walker.collidedWith = {blocker.goId, gone};
    line.DequeueCustomer(gone);
    // 0.01 s at 10 units a second are 0.1 units: whoever walks on gets from 5.5 to 5.4, the others
    // stand still in this step.
    line.MoveCustomers(0.01f);
    EXPECT_EQ(walker.targetWaypoint, c.newTarget) << c.what;
    EXPECT_FLOAT_EQ(walker.tr->Position().z, c.z) << c.what;
    EXPECT_EQ(walker.collidedWith.size(), 1u);
  }
}

TEST_F(LineTest, AtTheFarEndOneBacksAwayForAMoment) {
  auto& line = AddStraight(9);
  // Stands beyond the last sample, 9, and has reached none, so there is no sample further back to
  // give way to.
  auto& walker = AddWalker(line, 10, -1, 9);
  auto& blocker = AddWalker(line, 9.5f, 9, 8);
  walker.collidedWith = {blocker.goId};
  line.MoveCustomers(0.1f);
  // Backs away by 0.2, a fifth of the 1 unit that a full step would cover.
  EXPECT_FLOAT_EQ(walker.tr->Position().z, 10.2f);
  // At least 0.15 is longer than a step of 0.1, so the next step backs away as well.
  EXPECT_GE(walker.backstep, 0.15f);
  EXPECT_LE(walker.backstep, 0.3f);
  line.MoveCustomers(0.1f);
  EXPECT_FLOAT_EQ(walker.tr->Position().z, 10.4f);
}

TEST_F(LineTest, TheEntryFollowsTheEndOfTheQueue) {
  auto& line = AddLine({{"head", {0, 0, 0}}, {"entry", {0, 0, 4}}, {"end", {0, 0, 9}}});
  line.overrideEntryPointWhenNearestExists = false;
  EXPECT_EQ(line.entryPointIndex, 4);
  // The one in front heads for sample 5, further along than 6, so this walker turns back to sample
  // 7, where it came from. The entry moves along, so that newcomers join behind it.
  auto& walker = AddWalker(line, 6.5f, 7, 6);
  auto& last = AddWalker(line, 6.2f, 6, 5);
  walker.collidedWith = {last.goId};
  line.MoveCustomers(0.01f);
  EXPECT_EQ(line.entryPointIndex, 7);  // it gave way to that sample
  EXPECT_EQ(line.CurrentEntryVector().z, 7);
  walker.collidedWith.clear();
  // Up to 30 units of way, enough for both to pass the entry, which then returns to its original
  // sample.
  for (int i = 0; i < 30; ++i) line.MoveCustomers(0.1f);
  EXPECT_EQ(line.entryPointIndex, 4);  // never nearer to the head
}

TEST_F(LineTest, InAWaitingRoomEachFindsASpotAndStays) {
  auto object = std::make_unique<SceneObject>("room");
  auto& room = object->AddComponent<LineWayPoints>();
  // A room needs no way points: its two corners span the area in which spots are chosen.
  room.isWaitingRoom = true;
  room.maxCustomer = 2;
  for (auto [corner, x, z] : {std::tuple{&room.leftMin, 2.f, 3.f}, {&room.rightMax, 6.f, 4.f}}) {
    *corner = static_cast<SceneObject*>(&object->Add(std::make_unique<SceneObject>("corner")));
    (*corner)->SetPosition({x, 0, z});
  }
  engine.Port().Add(std::move(object));
  // Leave is always granted, and still both must be there at the end: in a room nobody goes by
  // himself.
  room.onCustomerExit = [](LineWayPoints::AssignedCustomer&) { return true; };
  auto &first = AddBody(0), &second = AddBody(0);
  room.EnqueueCustomer(first, 2);
  EXPECT_FALSE(room.IsMax());
  room.EnqueueCustomer(second, 2);
  // Up to 20 units of way, far more than the distance from the start to any spot in the room.
  for (int i = 0; i < 20; ++i) room.MoveCustomers(0.1f);
  EXPECT_TRUE(room.IsMax());
  EXPECT_GT(glm::distance(first.Position(), second.Position()), 1);
  for (auto* body : {&first, &second}) {
    const vec3 at = body->Position();
    EXPECT_TRUE(at.x >= 2 && at.x <= 6 && at.z >= 3 && at.z <= 4) << at.x << " " << at.z;
  }
}

}  // namespace
