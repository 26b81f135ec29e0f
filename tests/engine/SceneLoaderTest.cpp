#include "engine/SceneLoader.h"

#include <gtest/gtest.h>

#include "ContentFolder.h"
#include "engine/ClassFields.h"
#include "engine/Engine.h"
#include "engine/Faults.h"
#include "engine/LayoutLoader.h"
#include "engine/PlacedObject.h"

TEST(SceneLoader, BuildsThePortWithoutALooseEnd) {
  Engine engine;
  engine.assets.Open(PackagedFolder());
  Faults faults;
  auto fields = ClassFields::Load(engine.assets, faults);
  LayoutLoader layouts(engine, fields);
  SceneLoader loader(engine, layouts, fields);
  loader.Load("port", engine.Port(), faults);
  EXPECT_TRUE(faults.IsEmpty()) << faults.All();
}
