/*
 * Bundles a small source folder, mostly links to the real content, and looks at the files that
 * come out. SetUp lays the folder out, Make runs the bundler and returns its online output, and
 * the tests change the source between two runs to compare the results. The folder's name carries
 * the process id, so that test programs that run at the same time do not meet.
 */
#include "bundler/Content.h"

#include <gtest/gtest.h>

#include <fstream>

#include "ContentFolder.h"
#include "bundler/Files.h"
#include "bundler/FilesBelow.h"
#include "engine/base/File.h"

namespace fs = std::filesystem;

namespace {

// A small content folder that is made into bundles.
class ContentTest : public testing::Test {
protected:
  void SetUp() override {
    const fs::path real = ContentFolder();
    models = FilesBelow(real / "models/scene");
    for (auto* part : {"tables", "textures", "layouts", "materials.json"}) Link(real / part, source / part);
    // Each world gets the same model under the same name, so a later difference between bundles
    // comes from what the test changes.
    for (std::string world : {"0", "1", "event"}) {
      fs::create_directories(source / "models" / ("model" + world));
      fs::copy(models["Palm_0.glb"], source / "models" / ("model" + world) / "Bus.glb");
      fs::create_directories(source / "sprites" / ("PopupVIP" + world));
    }
    std::ofstream(source / "sprites/inline.json") << "[]";
  }
  void TearDown() override { fs::remove_all(folder); }

  // The key is the bare file name, so two files of one name in different folders would count as
  // one.
  std::map<std::string, std::string> Make() {
    Content(source, folder / "made", "1").Make();
    std::map<std::string, std::string> files;
    for (auto& file : fs::recursive_directory_iterator(folder / "made/online"))
      if (file.is_regular_file()) files[file.path().filename()] = ReadFile(file.path());
    return files;
  }

  fs::path folder = fs::temp_directory_path() / ("content test " + std::to_string(getpid())),
           source = folder / "source";
  std::map<std::string, fs::path> models;  // of the game
};

TEST_F(ContentTest, BundlesChangeOnlyWithWhatIsInThem) {
  const auto before = Make();
  // 19 bundles, each with its manifest, and the one list of them: 39 files.
  ASSERT_EQ(before.size(), 2 * 19 + 1u);
  EXPECT_NE(before.at("onlineAssets.txt").find(File::Checksum(before.at("model1"))), std::string::npos);
  // The blanks in the folder's name must be escaped where the list gives the path.
  EXPECT_NE(before.at("onlineAssets.txt").find("/content%20test%20"), std::string::npos);
  EXPECT_EQ(ReadFile(folder / "made/packaged/Bundle/model0"), before.at("model0"));
  EXPECT_EQ(Make(), before);

  // One world gets another model under the old name, one keeps its model under a new name, and
  // world 0 is left alone.
  fs::copy(models["Palm_1.glb"], source / "models/model1/Bus.glb", fs::copy_options::overwrite_existing);
  fs::rename(source / "models/modelevent/Bus.glb", source / "models/modelevent/Car001.glb");
  const auto after = Make();
  EXPECT_EQ(after.at("model0"), before.at("model0"));
  EXPECT_NE(after.at("model1"), before.at("model1"));
  EXPECT_EQ(after.at("modelevent.manifest"), "modelevent\n  Car001.mesh\n");
}

TEST_F(ContentTest, FilesAreKnownByTheirNamesInWhateverFolderTheyLie) {
  const auto before = Make();
  const fs::path bus = source / "models/model1/Bus.glb", road = source / "models/model1/road";
  fs::create_directory(road);
  fs::rename(bus, road / "Bus.glb");
  EXPECT_EQ(Make(), before);
  // Now two files of one world share a name, which the bundler has to refuse.
  fs::copy(road / "Bus.glb", bus);
  EXPECT_THROW(Make(), std::runtime_error);
}

TEST_F(ContentTest, ALinkToAllLayoutsGivesWayToOneForEach) {
  // SetUp left a link to the real layouts here. A copy takes its place, so that a bundler that
  // wrote through the output's link would spoil the copy and not the game's content.
  fs::remove(source / "layouts");
  fs::copy(ContentFolder() / "layouts", source / "layouts", fs::copy_options::recursive);
  const auto before = FilesBelow(source / "layouts");
  Link(source / "layouts", folder / "made/packaged/layouts");
  Make();
  EXPECT_EQ(FilesBelow(source / "layouts"), before);
  EXPECT_EQ(FilesIn(folder / "made/packaged/layouts").size(), before.size());
}

TEST_F(ContentTest, ABrokenModelIsNamed) {
  std::ofstream(source / "models/model1/Bus.glb") << "no model";
  try {
    Make();
    FAIL();
  } catch (const std::exception& failure) {
    EXPECT_NE(std::string(failure.what()).find("model1/Bus.glb"), std::string::npos);
  }
}

}  // namespace
