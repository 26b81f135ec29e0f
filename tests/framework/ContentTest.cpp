/*
 * Checks zip bundles, templates that are built once and copied, and pools of such copies. Bundles
 * are packed into the test's folder and asked by bundle and asset name; what they lack gives an
 * empty answer, not an error. Templates are built under the shelf and their copies under the hall,
 * and a count of builds tells a newly made object from one that is handed out again.
 */
#include <gtest/gtest.h>
#include <zip.h>

#include <fstream>

#include "Folder.h"
#include "engine/tree/Engine.h"
#include "engine/tree/Object.h"
#include "framework/media/AssetBundleManager.h"
#include "framework/media/ObjectPool.h"
#include "framework/media/PrefabManager.h"

namespace {
struct Bundles : testing::Test {
  Engine engine;
  AssetBundleManager bundles{engine.models};
  Folder folder;

  std::filesystem::path Pack(const std::string& name, const std::map<std::string, std::string>& files) {
    const auto path = folder.path / name;
    zip_t* zip = zip_open(path.c_str(), ZIP_CREATE, nullptr);
    // The last 0 leaves the texts with the caller: libzip reads them when zip_close writes the
    // file, so the map has to live until then.
    for (auto& [file, text] : files)
      zip_file_add(zip, file.c_str(), zip_source_buffer(zip, text.data(), text.size(), 0), 0);
    zip_close(zip);
    return path;
  }
};

struct Desk : Component {};

struct Templates : testing::Test {
  Engine engine;
  Object& shelf = engine.Root().Add(std::make_unique<Object>("shelf"));
  Object& hall = engine.Root().Add(std::make_unique<Object>("hall"));
  int built = 0;

  template <class... Parts>
  Object& Build(Object& parent) {
    ++built;
    auto object = std::make_unique<Object>("copy");
    (object->AddComponent<Parts>(), ...);
    // The blueprint builds the same parts under another parent, so a copy raises the count too and
    // can itself be copied.
    object->SetBlueprint(std::make_shared<Object::Blueprint>(
        [this](Object& under, const Object&) -> Object& { return Build<Parts...>(under); }));
    return parent.Add(std::move(object));
  }
};
}  // namespace

TEST_F(Bundles, AnswerByAssetNameAndWithNothingWhenTheyLackIt) {
  const auto db = Pack("db", {{"ManagerData.tsv", "rows"}, {"0_MAT_Glass", "Glass"}, {"PopupVIP0/index.txt", "vip"}});
  EXPECT_TRUE(bundles.LoadBundle("db", db));
  EXPECT_FALSE(bundles.LoadBundle("db", folder.path / "other"));
  EXPECT_EQ(bundles.GetText("db", "ManagerData"), "rows");
  EXPECT_EQ(bundles.GetMaterial("db", "0_MAT_Glass"), "Glass");
  EXPECT_EQ(bundles.GetSpriteAtlas("db", "PopupVIP0")("index.txt"), "vip");
  EXPECT_FALSE(bundles.GetText("db", "Manager"));
  EXPECT_FALSE(bundles.GetText("db0", "ManagerData"));
  EXPECT_FALSE(bundles.GetMesh("db", "Car001"));
  EXPECT_FALSE(bundles.GetSpriteAtlas("db", "PopupVIP1"));

  // Taken before the unloading, this reader still finds its files afterwards, while the manager no
  // longer does.
  auto shown = bundles.GetFiles("db");
  EXPECT_TRUE(bundles.UnloadBundle("db", true));
  EXPECT_FALSE(bundles.UnloadBundle("db", true));
  EXPECT_FALSE(bundles.GetText("db", "ManagerData"));
  EXPECT_EQ(shown("ManagerData.tsv"), "rows");
  EXPECT_TRUE(bundles.LoadBundle("db", db));
}

TEST_F(Bundles, RefuseWhatIsMissingOrBroken) {
  EXPECT_FALSE(bundles.LoadBundle("none", folder.path / "none"));
  std::ofstream(folder.path / "half") << "PK\3\4 and then the connection broke";
  EXPECT_FALSE(bundles.LoadBundle("half", folder.path / "half"));
  // Written by hand because Pack cannot make it: zip_close leaves no file for an archive without
  // entries.
  std::ofstream(folder.path / "empty") << std::string("PK\5\6", 4) + std::string(18, '\0');
  EXPECT_TRUE(bundles.LoadBundle("empty", folder.path / "empty"));
  EXPECT_FALSE(bundles.IsAssetLoaded("none"));
}

TEST_F(Templates, AreBuiltOnceAndCopied) {
  PrefabManager prefabs(shelf);
  prefabs.Init(
      [this](const std::string& path, Object& parent) { return path == "Desk" ? &Build<Desk>(parent) : nullptr; });
  Object& named = prefabs.GetClone("Desk", &hall, "front desk");
  EXPECT_EQ(named.name, "front desk");
  EXPECT_TRUE(named.IsActiveInTree());
  EXPECT_FALSE(prefabs.GetPrefab("Desk").IsActiveInTree());
  EXPECT_EQ(prefabs.GetClone("Desk", &hall, "").name, "copy");
  // The template and two clones. Once the template is removed, asking for it again costs a fourth
  // build.
  EXPECT_EQ(built, 3);
  EXPECT_TRUE(prefabs.RemovePrefab("Desk"));
  EXPECT_FALSE(prefabs.RemovePrefab("Desk"));
  prefabs.GetPrefab("Desk");
  EXPECT_EQ(built, 4);
  EXPECT_THROW(prefabs.GetPrefab("Chair"), std::out_of_range);
}

TEST_F(Templates, PoolsGrowOnlyWhenAllAreInUse) {
  ObjectPool<Desk> pool;
  pool.Init("desk", Build<Desk>(shelf), hall, 3);
  // The fourth round finds the three copies from Init in use, so the pool has to add "desk 3".
  for (int i = 0; i < 4; ++i) {
    Object& desk = *pool.GetNewObject()->object;
    EXPECT_EQ(desk.name, "desk " + std::to_string(i));
    desk.SetActive(true);
  }
  EXPECT_EQ(pool.CountActiveObject(), 4);
  pool.KillAll();
  EXPECT_EQ(pool.GetNewObject(), pool.ToArray()[0]);
  pool.ToArray()[0]->object->Destroy();
  // A step of no length is enough to clear away what was destroyed. The first place in the array
  // stays and is passed over.
  engine.Step(0);
  EXPECT_EQ(pool.GetNewObject(), pool.ToArray()[1]);
  pool.DestroyAll();
  engine.Step(0);
  EXPECT_TRUE(hall.Children().empty());

  // This object has no Desk, so there is no component to hand out.
  pool.Init("chair", Build<>(shelf), hall, 1);
  EXPECT_EQ(pool.GetNewObject(), nullptr);
}
