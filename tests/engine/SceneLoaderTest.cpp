/*
 * Builds scenes from JSON files and checks the resulting tree, the bound fields and the wording of
 * the faults. LoadedPort sets up an engine with a loader on a content folder, either the packaged
 * one or a Village, which writes its own small files into a folder. A test loads a scene below the
 * engine's port, then looks objects up by name or through the fields of a component. Village files
 * may be rewritten during a test, to be read by a second port or picked up by Reload.
 */
#include "engine/scene/SceneLoader.h"

#include <gtest/gtest.h>

#include <fstream>

#include "Folder.h"
#include "PackagedContent.h"
#include "engine/base/Faults.h"
#include "engine/base/File.h"
#include "engine/scene/Model.h"
#include "engine/scene/PlacedObject.h"
#include "engine/scene/TapBox.h"
#include "engine/screen/LayoutLoader.h"
#include "engine/tree/ClassFields.h"
#include "engine/tree/Engine.h"

namespace {

// A port from scene files, in the first world.
struct LoadedPort {
  // The order counts: the class fields are read from the opened assets, the layouts need those
  // fields, and the loader needs both. That is why the last two are optionals, filled only here.
  explicit LoadedPort(const std::filesystem::path& content) {
    engine.assets.Open(content);
    fields = ClassFields::Load(engine.assets, faults);
    layouts.emplace(engine, fields);
    loader.emplace(engine, *layouts, fields);
  }
  // The name must exist, as the pointer is dereferenced at once; an object that is no SceneObject
  // throws std::bad_cast and fails the test.
  SceneObject& Find(std::string_view name) { return dynamic_cast<SceneObject&>(*engine.Port().Find(name)); }

  // Members are destroyed from the last to the first, so the loader and the layouts go before the
  // engine they were built on.
  Engine engine;
  Faults faults;
  std::shared_ptr<const ClassFields> fields;
  std::optional<LayoutLoader> layouts;
  std::optional<SceneLoader> loader;
};

// A small one, written for the test.
struct Village : Folder {
  Village() {
    std::filesystem::create_directories(path / "scene");
    std::filesystem::create_directories(path / "layouts");
    Write("layouts/styles", "{}");
    // The list "houses[2]" wants two entries, and the mark in "smoke?" lets the field stay empty
    // without a fault. Both classes have a "smoke", so the tests can tell which of them gets the
    // object.
    Write("scene/fields", R"({ "Village": { "House": ["houses[2]"], "object": ["well", "smoke?"] },
                               "House": { "object": ["door", "smoke"], "number": ["rooms"] } })");
    // The first node fills two fields at once: "door" of the House itself and "well" of the
    // Village around it. Its place "$wide" is taken from "set", which makes it (1, 0, 0).
    Write("scene/House",
          R"({ "class": "House", "set": { "rooms": 3, "wide": [1, 0, 0] }, "tap": [4, 3, 2, 0, 1, 0], "nodes": [
      { "object": ["door", "Village.well"], "xyz": "$wide" }, { "object": "smoke", "on": false } ],
      "views": { "warm": { "smoke": true } } })");
    Write("scene/village", R"({ "class": "Village", "nodes": [
      { "object": "houses[]", "file": "House", "xyz": [10, 0, 0] },
      { "object": "", "name": "hut {01}", "repeat": 2, "step": [0, 0, 5] } ],
      "views": { "winter": { "houses": ["warm"] } } })");
  }
  // The stream is a temporary, so the file is closed and complete when the statement ends. Writing
  // the same name again replaces the old text.
  void Write(const std::string& file, const std::string& text) { std::ofstream(path / (file + ".json")) << text; }
};

// Looks only at the first component and returns the first entry of that name, so for a list such
// as "houses" it gives the first house. Null means that there is no such entry or that it holds no
// object.
Object* Bound(Object& object, std::string_view field) {
  for (auto& known : object.Components()[0]->fields)
    if (known.name == field) return known.object;
  return nullptr;
}

}  // namespace

TEST(SceneLoader, BuildsTheDemosWithoutALooseEnd) {
  for (const char* demo : {"demo_passengers", "demo_capsules"}) {
    // A new port for each demo keeps objects and faults of the first out of the second.
    LoadedPort port(PackagedContent());
    port.loader->Load(demo, port.engine.Port(), port.faults);
    EXPECT_TRUE(port.faults.IsEmpty()) << port.faults.All();
  }
}

TEST(SceneLoader, BuildsThePortOfEveryWorldWithoutALooseEnd) {
  LoadedPort port(PackagedContent());
  port.loader->Load("port", port.engine.Port(), port.faults);
  EXPECT_TRUE(port.faults.IsEmpty()) << port.faults.All();
  for (std::string world : {"0", "1", "event"}) {
    const auto own = PackagedContent() / "../models" / ("model" + world);
    port.engine.models.OpenWorld(world, [&](auto& file) { return File::Read(own / file); });
    port.engine.Step(0.1f);
    // An object may have no model, or an empty one while it is hidden. Only an empty model on a
    // shown object counts as a loose end.
    for (auto* object : port.engine.Port().GetAll<PlacedObject>())
      EXPECT_FALSE(object->GetModel() && object->GetModel()->IsEmpty() && object->IsShown())
          << "world " << world << ": " << object->line["model"].Text();
  }
}

TEST(SceneLoader, GivesNamesToTheNearestClassAroundAndListsAllThatIsLoose) {
  Village village;
  LoadedPort port(village.path);
  auto& root = port.loader->Load("village", port.engine.Port(), port.faults);
  // One house for a list of two is the only fault here; the unfilled "smoke?" of the Village is
  // not reported.
  EXPECT_EQ(port.faults.All(), "scene/village.json: \"houses\" needs 2 and has 1\n");
  auto& house = *Bound(root, "houses");
  // The smoke stands inside the house, so the nearest class, House, takes it and the Village goes
  // without.
  EXPECT_EQ(Bound(root, "smoke"), nullptr);
  EXPECT_EQ(Bound(root, "well"), Bound(house, "door"));
  // The house stands at x = 10 and "$wide" adds 1.
  EXPECT_EQ(static_cast<SceneObject*>(Bound(house, "door"))->WorldPosition(), vec3(11, 0, 0));
  // Copies are numbered from 01 and the first stands at the start, so the second is one step of 5
  // away.
  EXPECT_EQ(port.Find("hut 02").Position(), vec3(0, 0, 5));
  auto* box = house.Get<TapBox>();
  EXPECT_EQ(box->receiver, house.Components()[0].get());
  // The tap box lists its size (4, 3, 2) and then the middle of its floor (0, 1, 0). So x runs
  // from -2 to 2, y from 1 to 1 + 3 = 4, and z from -1 to 1.
  EXPECT_EQ(box->low, vec3(-2, 1, -1));
  EXPECT_EQ(box->high, vec3(2, 4, 1));

  village.Write("scene/village",
                R"({ "class": "Village", "nodes": [ { "object": "hose", "xzy": [1, 2, 3] }, { "objekt": "" },
    { "object": "well", "ride": ["path", 0], "part": "roof", "set": { "deep": 3 } }, { "object": "", "file": "Mill" } ] })");
  LoadedPort broken(village.path);
  broken.loader->Load("village", broken.engine.Port(), broken.faults);
  // The order is part of the check. The missing way "path" belongs to an earlier node than the
  // missing Mill file, yet comes after it, because ways are looked up once the nodes are through.
  // Fields that stayed empty come last.
  EXPECT_EQ(broken.faults.All(),
            "scene/village.json, line 1: unknown key \"xzy\"\n"
            "scene/village.json, line 1: no class around has the field \"hose\"\n"
            "scene/village.json, line 1: a line needs exactly one of object, line, way, layout, effect\n"
            "scene/village.json, line 2: the model above has no part \"roof\"\n"
            "scene/village.json, line 2: \"set\" names \"deep\", which nothing uses\n"
            "scene/Mill.json: there is no such file\n"
            "scene/village.json, line 2: there is no way \"path\"\n"
            "scene/village.json: the field \"houses\" of Village is missing\n");
}

TEST(SceneLoader, CopiesTemplatesWithFieldsOfTheirOwn) {
  Village village;
  village.Write("scene/village",
                R"({ "class": "Village", "nodes": [ { "object": "houses[]", "file": "House", "template": true } ] })");
  LoadedPort port(village.path);
  auto& root = port.loader->Load("village", port.engine.Port(), port.faults);
  auto& model = static_cast<SceneObject&>(*Bound(root, "houses"));
  model.SetLooks({"Glass"});
  EXPECT_FALSE(model.IsActive());
  // This copies a copy, so a copy has to be as good a source as the template. The template itself
  // stays inactive while the copy is active.
  auto& copy = dynamic_cast<SceneObject&>(model.Copy(&port.engine.Port()).Copy());
  EXPECT_TRUE(copy.IsActiveInTree());
  EXPECT_EQ(copy.Looks(), model.Looks());
  // The copy's field must lead to its own door, not to the one in the template.
  EXPECT_TRUE(Bound(copy, "door")->IsBelow(copy));
  // The Village still has just "houses" and "well": copies do not enter themselves in the fields
  // of the class around.
  EXPECT_EQ(root.Components()[0]->fields.size(), 2u);
}

TEST(SceneLoader, MovesWhatStandsWhenItsFileChanges) {
  Village village;
  LoadedPort port(village.path);
  auto& root = port.loader->Load("village", port.engine.Port(), port.faults);
  auto& house = static_cast<SceneObject&>(*Bound(root, "houses"));
  // The file leaves hut 01 at the same place throughout, so this position has to outlast both
  // reloads; only what differs in the file is moved.
  port.Find("hut 01").SetPosition({7, 7, 7});  // by code
  port.loader->Reload();
  EXPECT_EQ(house.Position(), vec3(10, 0, 0));

  village.Write("scene/village", R"({ "class": "Village", "nodes": [
    { "object": "houses[]", "file": "House", "xyz": [12, 0, 1], "turn": 90 },
    { "object": "", "name": "hut {01}", "repeat": 2, "step": [0, 0, 6] } ] })");
  // Sets the time two seconds ahead, so that it differs from that of the first write even where
  // the file system keeps time coarsely.
  std::filesystem::last_write_time(village.path / "scene/village.json",
                                   std::filesystem::file_time_type::clock::now() + std::chrono::seconds(2));
  port.loader->Reload();
  EXPECT_EQ(house.Position(), vec3(12, 0, 1));
  EXPECT_EQ(port.Find("hut 01").Position(), vec3(7, 7, 7));
  EXPECT_EQ(port.Find("hut 02").Position(), vec3(0, 0, 6));
}

TEST(SceneLoader, ShowsViewsAndTidiesThemUpAgain) {
  Village village;
  LoadedPort small(village.path);
  auto& root = small.loader->Load("village", small.engine.Port(), small.faults);
  auto* smoke = Bound(*Bound(root, "houses"), "smoke");
  // The view reaches down a level: "winter" of the Village asks its houses for "warm", and "warm"
  // of the House switches the smoke on. The empty name afterwards takes that back.
  small.loader->ShowView(root, "winter");
  EXPECT_TRUE(smoke->IsActive());
  small.loader->ShowView(root, "");
  EXPECT_FALSE(smoke->IsActive());

  LoadedPort port(PackagedContent());
  auto& whole = port.loader->Load("port", port.engine.Port(), port.faults);
  auto count = [&] { return port.engine.Port().GetAll<SceneObject>().size(); };
  const size_t before = count();
  port.loader->ShowView(whole, "big");
  port.engine.Step(0.01f);
  // The big view brings in more than 200 scene objects, which the start view must remove again
  // without leaving one behind.
  EXPECT_GT(count(), before + 200);
  auto& train = *port.Find("trainContainer").Children().back();
  const vec3 head = static_cast<SceneObject&>(*train.Children()[0]).WorldPosition();
  // The expected x is 54 - 26 - 12 = 16.
  EXPECT_NEAR(head.x, 54 - 26 - 12, 0.01);  // where its clip has brought it, and 12 ahead
  EXPECT_FLOAT_EQ(head.z, -62);
  port.loader->ShowView(whole, "start");
  port.engine.Step(0.01f);
  EXPECT_EQ(count(), before);
}
