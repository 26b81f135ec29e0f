/*
 * Moves bodies about and checks which of them the engine reports as touching. Diary writes each
 * begin as + and each end as - with the other's name, Person puts a body and a diary on one
 * object, and engine.Step brings the news. Two bodies touch when their centres are less than 1.2
 * apart on the ground.
 */
#include "engine/scene/Contacts.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/scene/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/tree/Engine.h"

namespace {

struct Diary : Component {
  void OnContactBegin(Object& other) override {
    lines += "+" + other.name;
    if (isShy) object->SetActive(false);
  }
  void OnContactEnd(Object& other) override { lines += "-" + other.name; }
  std::string Take() { return std::exchange(lines, {}); }
  std::string lines;
  bool isShy = false;
};

struct Person {
  SceneObject& place;
  Diary& diary;
  Person(Engine& engine, const char* name, float x)
      : place(static_cast<SceneObject&>(engine.Port().Add(std::make_unique<SceneObject>(name)))),
        diary(place.AddComponent<Diary>()) {
    place.SetPosition({x, 0, 0});
    place.AddComponent<Body>();
  }
};

}  // namespace

TEST(Contacts, TellBothSidesOnceWhenBodiesMeetAndPart) {
  Engine engine;
  Person ann(engine, "ann", 0), bob(engine, "bob", 1.3f), cid(engine, "cid", 9);
  engine.Step(0.1f);
  EXPECT_EQ(ann.diary.Take(), "");
  bob.place.SetPosition({1.1f, 0, 0});
  engine.Step(0.1f);
  engine.Step(0.1f);
  EXPECT_EQ(ann.diary.Take() + bob.diary.Take() + cid.diary.Take(), "+bob+ann");
  ann.place.SetPosition({8.5f, 5, 0});  // height does not matter
  // Ann leaves bob and meets cid in the same step, 0.5 apart on the ground although 5 higher.
  engine.Step(0.1f);
  EXPECT_EQ(ann.diary.Take() + bob.diary.Take() + cid.diary.Take(), "-bob+cid-ann+ann");
}

TEST(Contacts, WhoIsHiddenLeavesWithoutAWord) {
  Engine engine;
  Person ann(engine, "ann", 0), bob(engine, "bob", 1), cid(engine, "cid", 0.5f);
  ann.diary.isShy = true;  // hides while the news are told
  // All three touch. Ann hears of one, which is four characters, and hides, so bob's diary says
  // nothing of her.
  engine.Step(0.1f);
  EXPECT_EQ(ann.diary.Take().size(), 4u);
  EXPECT_EQ(bob.diary.Take(), "+cid");
  cid.diary.Take();
  ann.diary.isShy = false;
  ann.place.SetActive(true);
  cid.place.Destroy();
  engine.Step(0.1f);
  // Ann is met anew, and the destroyed cid is gone without an end being told.
  EXPECT_EQ(ann.diary.Take() + bob.diary.Take(), "+bob+ann");
}

TEST(Contacts, InACrowdNobodyIsOverlooked) {
  Engine engine;
  engine.random.Seed(1);
  std::vector<Person> people;
  for (int i = 0; i < 100; ++i) people.emplace_back(engine, "somebody", 0.f);
  for (int round = 0; round < 5; ++round) {
    for (auto& one : people) one.place.SetPosition({engine.random.Between(-6, 6), 0, engine.random.Between(-6, 6)});
    engine.Step(0.1f);
    for (auto& one : people)
      for (auto& other : people) {
        const bool touches = &one != &other && glm::distance(one.place.Position(), other.place.Position()) < 1.2f;
        const auto& known = one.place.Get<Body>()->Touched();
        // Counting instead of searching also finds a body listed twice or among its own contacts.
        EXPECT_EQ(std::ranges::count(known, other.place.Get<Body>()), touches);
      }
  }
}
