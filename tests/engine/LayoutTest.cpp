#include <gtest/gtest.h>

#include "ContentFolder.h"
#include "engine/Canvas.h"
#include "engine/ClassFields.h"
#include "engine/Engine.h"
#include "engine/Faults.h"
#include "engine/LayoutLoader.h"

TEST(Layouts, AllLoadWithoutALooseEnd) {
  Engine engine;
  engine.assets.Open(ContentFolder());
  Faults faults;
  LayoutLoader loader(engine, ClassFields::Load(engine.assets, faults));
  for (auto& file : engine.assets.List("layouts"))
    if (std::isupper(file[0])) loader.Load(file.substr(0, file.rfind('.')), engine.Screens(), faults);
  EXPECT_TRUE(faults.IsEmpty()) << faults.All();
}
