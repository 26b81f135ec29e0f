#include "engine/SceneLoader.h"

#include <gtest/gtest.h>

#include "ContentFolder.h"
#include "engine/ClassFields.h"
#include "engine/Engine.h"
#include "engine/Faults.h"
#include "engine/PlacedObject.h"

TEST(SceneLoader, BuildsThePortWithoutALooseEnd) {
  Engine engine;
  engine.assets.Open(ContentFolder());
  Faults faults;
  SceneLoader loader(engine, ClassFields::Load(engine.assets, faults));
  loader.Load("port", engine.Port(), faults);
  EXPECT_TRUE(faults.IsEmpty()) << faults.All();
}
