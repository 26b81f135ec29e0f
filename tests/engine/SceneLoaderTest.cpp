#include "engine/SceneLoader.h"

#include <gtest/gtest.h>

#include <fstream>

#include "PackagedContent.h"
#include "engine/ClassFields.h"
#include "engine/ClipSets.h"
#include "engine/Engine.h"
#include "engine/Faults.h"
#include "engine/LayoutLoader.h"
#include "engine/PlacedObject.h"

namespace {

struct Port {
  Engine engine;
  Faults faults;
  std::shared_ptr<const ClassFields> fields;
  std::optional<LayoutLoader> layouts;
  std::optional<SceneLoader> loader;
  Port() {
    engine.assets.Open(PackagedContent());
    auto t0=std::chrono::steady_clock::now();
    auto say=[&](const char*w){auto t=std::chrono::steady_clock::now();fprintf(stderr,"%s %.1f ms\n",w,std::chrono::duration<double,std::milli>(t-t0).count());t0=t;};
    fields = ClassFields::Load(engine.assets, faults);
    say("fields");
    layouts.emplace(engine, fields);
    say("layouts");
    loader.emplace(engine, *layouts, fields);
    loader->Load("port", engine.Port(), faults);
    say("load");
    engine.Step(0.016f);
    say("step"); loader->Load("port", engine.Port(), faults); say("again");
    for (int i=0;i<100;++i) engine.Step(0.016f);
    say("100 steps");
  }
};

}  // namespace

TEST(SceneLoader, BuildsThePortWithoutALooseEnd) {
  Port port;
  EXPECT_TRUE(port.faults.IsEmpty()) << port.faults.All();
}
