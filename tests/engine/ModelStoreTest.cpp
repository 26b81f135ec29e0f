/*
 * Converts GLB models in memory and hands the result to a store through reader callbacks. The
 * first test keeps one reference while worlds come and go and watches the model behind it change.
 * The second feeds the same model cut short or with one byte overwritten. A reader that gives
 * nullopt leaves the model empty.
 */
#include "engine/scene/ModelStore.h"

#include <gtest/gtest.h>

#include "ContentFolder.h"
#include "bundler/ConvertModel.h"
#include "bundler/FilesBelow.h"
#include "engine/base/Assets.h"

namespace {

const std::filesystem::path kModels = ContentFolder() / "models";

ModelStore::Reader WorldFrom(const std::string& folder) {
  return [folder](const std::string& file) -> std::optional<std::string> {
    const auto glb = kModels / folder / std::filesystem::path(file).replace_extension("glb");
    if (!exists(glb)) return {};
    return ConvertModel(glb);
  };
}

}  // namespace

TEST(ModelStore, KeepsModelsInPlaceWhileWorldsChange) {
  Assets none;
  ModelStore models(none);
  const Model& land = models.Get("Airport_envi_full-mesh");
  EXPECT_TRUE(land.IsEmpty());
  models.OpenWorld("0", WorldFrom("model0"));
  EXPECT_EQ(land.slots, (std::vector<std::string>{"AirportBuilding", "Glass"}));
  models.OpenWorld("event", WorldFrom("modelevent"));
  EXPECT_EQ(land.slots.size(), 4u);
  EXPECT_EQ(&land, &models.Get("Airport_envi_full-mesh"));
  models.OpenWorld("1", [](auto&) { return std::nullopt; });
  EXPECT_TRUE(land.IsEmpty());
}

TEST(ModelStore, RefusesDamagedFiles) {
  const std::string whole = ConvertModel(FilesBelow(kModels / "scene").at("Rocket_0.glb"));
  std::string given = whole;
  Assets none;
  ModelStore models(none);
  // Captures the string by reference, so changing it and opening the world again is enough to load
  // the new bytes.
  const auto read = [&](auto&) { return std::optional(given); };
  models.OpenWorld("0", read);
  const Model& rocket = models.Get("Rocket_0");
  ASSERT_EQ(rocket.placing, "rocket");
  EXPECT_TRUE(rocket.parts[rocket.Find("flame")].hidden);
  // The cuts are at 0, 997, 1994 bytes and so on, below the full size, so the end is missing each
  // time.
  for (size_t length = 0; length < whole.size(); length += 997) {
    given = whole.substr(0, length);
    models.OpenWorld("0", read);
    EXPECT_TRUE(rocket.IsEmpty()) << length;
  }
  for (size_t i = 0; i < whole.size(); i += 97) {  // must not crash, whatever it reads
    given = whole;
    given[i] = char(0xC7);
    models.OpenWorld("0", read);
  }
}
