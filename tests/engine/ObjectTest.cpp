/*
 * Drives a small component through an engine stepped by hand and reads the order of its hooks and
 * routine steps from a log string. AddGate gives the object to the tree and returns a reference
 * into it. Blink hands over to Close when its count runs out, and Binder fills fields through the
 * slots that BIND lists.
 */
#include <gtest/gtest.h>

#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"

namespace {

// A gate that opens, blinks three times and calls back.
class Gate : public Component {
public:
  std::string log;
  Object* lamp = nullptr;
  std::vector<Object*> desks;
  float pause = 0.5f;

  void OnCreate() override { log += "create "; }
  void OnStart() override { log += "start "; }
  void OnDisable() override { log += "hide "; }
  void OnFrame() override { ++frames; }
  void Bind(Binder&) override;

  Routine Blink(int times) {
    while (times-- > 0) {
      log += "blink ";
      co_await Wait{pause};
    }
    auto close = Close();
    co_await close;
    log += "end ";
  }
  Routine Close() {
    log += "close ";
    co_await NextFrame{};
  }
  int frames = 0;
};
BIND(Gate, Component, lamp, desks, pause)

Gate& AddGate(Engine& engine) {
  auto object = std::make_unique<Object>("gate");
  auto& gate = object->AddComponent<Gate>();
  engine.Root().Add(std::move(object));
  return gate;
}

}  // namespace

TEST(Object, HooksComeOnceInOrderAndOnlyWhileActiveInTheTree) {
  Engine engine;
  // With the root switched off first, the added gate gets its create hook but no start and no
  // frames.
  engine.Root().SetActive(false);
  Gate& gate = AddGate(engine);
  engine.Step(0.1f);
  EXPECT_EQ(gate.log, "create ");
  EXPECT_EQ(gate.frames, 0);
  engine.Root().SetActive(true);
  engine.Step(0.1f);
  gate.object->SetActive(false);
  gate.object->SetActive(true);
  EXPECT_EQ(gate.log, "create start hide ");
  EXPECT_EQ(gate.frames, 1);
}

TEST(Object, DestroyedInItsOwnFrameHookIsGoneAfterTheFrame) {
  Engine engine;
  struct Bomb : Component {
    void OnFrame() override { object->Destroy(); }
  };
  auto owned = std::make_unique<Object>("bomb");
  owned->AddComponent<Bomb>();
  // Add took the object, so the handle comes from the reference it returns.
  Handle<Object> bomb = &engine.Root().Add(std::move(owned));
  engine.Step(0.1f);
  EXPECT_FALSE(bomb);
  EXPECT_EQ(engine.Root().Find("bomb"), nullptr);
}

TEST(Routine, RunsToItsFirstWaitAtOnceAndEndsWithItsHost) {
  Engine engine;
  Gate& gate = AddGate(engine);
  gate.log.clear();
  auto blinking = gate.StartRoutine(gate.Blink(2));
  EXPECT_EQ(gate.log, "blink ");
  // The first blink came at the start. With a pause of 0.5 s, steps of 0.25 s bring the second
  // blink at step 2 and Close at step 4; Close waits one frame, so the end needs a fifth step.
  for (int i = 0; i < 4; ++i) engine.Step(0.25f);
  EXPECT_EQ(gate.log, "blink blink close ");
  engine.Step(0.25f);
  EXPECT_EQ(gate.log, "blink blink close end ");
  EXPECT_FALSE(blinking.IsRunning());

  gate.log.clear();
  blinking = gate.StartRoutine(gate.Blink(9));
  gate.object->SetActive(false);
  EXPECT_FALSE(blinking.IsRunning());
  EXPECT_FALSE(gate.StartRoutine(gate.Blink(1)).IsRunning());
  EXPECT_EQ(gate.log, "blink hide ");
}

TEST(Binder, FillsFieldsByNameAndRefusesTheWrongKind) {
  Engine engine;
  Gate& gate = AddGate(engine);
  Binder binder;
  gate.Bind(binder);
  ASSERT_EQ(binder.slots.size(), 3u);
  // Index 1 on an empty list makes room for two entries.
  EXPECT_TRUE(binder.slots[1].take(*gate.object, nullptr, 1));
  EXPECT_EQ(gate.desks.size(), 2u);
  EXPECT_TRUE(binder.slots[2].read("0.25", 0));
  EXPECT_EQ(gate.pause, 0.25f);
  EXPECT_FALSE(binder.slots[2].read("soon", 0));
}
