#include "engine/tree/Binding.h"

#include <gtest/gtest.h>

#include <fstream>

#include "ContentFolder.h"
#include "Folder.h"
#include "engine/base/Assets.h"
#include "engine/tree/ClassFields.h"

namespace {

class Desk : public Component {
public:
  Object* lamp = nullptr;
  Object* drawers[3] = {};
  std::vector<Object*> pens;
  Color paint;
  std::vector<float> heights;
  void Bind(Binder&) override;
};
BIND(Desk, Component, lamp, drawers, pens, paint, heights)

}  // namespace

TEST(Data, RefusesWhatTheFormatForbidsAndSaysWhere) {
  std::string fault;
  const Data good = Data::Parse("{ // a gate\n\"size\": [2, 3],\n\"say\": \"// no comment\" }", fault);
  EXPECT_EQ(good["size"].Pair(), vec2(2, 3));
  EXPECT_EQ(good["say"].Text(), "// no comment");
  // The comment in the first line is skipped, but its line still counts.
  EXPECT_EQ(good["say"].line, 3);
  // Asking further into something that is not there gives nothing again and does not fail.
  EXPECT_TRUE(good["size"]["deep"][7].IsNothing());
  for (auto [text, wanted] : {std::pair{"{\"a\": 1,\n\"a\": 2}", "line 2: \"a\" is written twice"},
                              {"{\"a\": 1,\n}", "line 2: this is no JSON: "},
                              {"[1, 2", "line 1: this is no JSON: "},
                              {"", "line 1: this is no JSON: "}}) {
    fault.clear();
    EXPECT_TRUE(Data::Parse(text, fault).IsNothing()) << text;
    // Only the beginning is compared, because the parser's own words may follow the colon.
    EXPECT_EQ(fault.substr(0, std::string(wanted).size()), wanted);
  }
}

TEST(Binding, FillsEveryWayToNameAFieldAndListsAllThatIsLoose) {
  Desk desk;
  Object lamp, pen;
  Binding binding(desk, "Desk", "Desk.json");
  Faults faults;
  // A name may carry the class in front, [] takes the next place, and [1-2] puts one object into
  // both places.
  EXPECT_TRUE(binding.Take("Desk.lamp", lamp, nullptr, faults));
  EXPECT_TRUE(binding.Take("pens[]", lamp, nullptr, faults));
  EXPECT_TRUE(binding.Take("pens[]", pen, nullptr, faults));
  EXPECT_TRUE(binding.Take("drawers[1-2]", pen, nullptr, faults));
  std::string none;
  EXPECT_TRUE(binding.Set("paint", Data(std::string("#102030")), faults));
  EXPECT_TRUE(binding.Set("heights", Data::Parse("[1.5, 2]", none), faults));
  EXPECT_TRUE(faults.IsEmpty()) << faults.All();
  EXPECT_EQ(desk.pens, (std::vector<Object*>{&lamp, &pen}));
  EXPECT_EQ(desk.drawers[2], &pen);
  EXPECT_EQ(desk.heights, (std::vector<float>{1.5f, 2}));
  EXPECT_EQ(desk.fields.size(), 5u);

  binding.Take("lamb", lamp, nullptr, faults);
  binding.Take("lamp", pen, nullptr, faults);
  binding.Take("drawers[3]", pen, nullptr, faults);
  binding.Set("paint", Data(std::string("reddish")), faults);
  binding.Set("heights", Data(2.0), faults);
  // Gaps can be told only now, since a later line could still have filled them: drawers[0] was
  // never taken, so 2 of 3 are there.
  binding.Close(faults);
  EXPECT_EQ(faults.All(),
            "Desk.json: \"lamb\" is no field of Desk\n"
            "Desk.json: \"lamp\" stands there twice\n"
            "Desk.json: \"drawers[3]\" has only 3 places\n"
            "Desk.json: \"paint\" cannot be reddish\n"
            "Desk.json: \"heights\" is a list and needs a place\n"
            "Desk.json: \"drawers\" needs 3 and has 2\n");
  // The second taker of a single field is refused and the first stays.
  EXPECT_EQ(desk.lamp, &lamp);
}

TEST(ClassFields, StandInForClassesWithoutAGame) {
  Assets assets;
  assets.Open(ContentFolder());
  Faults faults;
  auto fields = ClassFields::Load(assets, faults);
  EXPECT_TRUE(faults.IsEmpty()) << faults.All();
  EXPECT_TRUE(fields->Is("PopupLoadDataConfirmation", "Popup"));
  EXPECT_EQ(fields->Make("Nobody"), nullptr);

  Folder content;
  std::filesystem::create_directories(content.path / "scene");
  std::filesystem::create_directories(content.path / "layouts");
  std::ofstream(content.path / "scene/fields.json")
      << R"({ "Lighthouse": { "object": ["floors[4]"], "Lamp": ["lamps[4]"] }, "Lamp": {} })";
  assets.Open(content.path);
  fields = ClassFields::Load(assets, faults);
  auto lighthouse = fields->Make("Lighthouse");
  Binding binding(*lighthouse, "Lighthouse", "coast.json");
  Object floor, lamp;
  // lamps takes only objects that carry a Lamp, while floors is listed under object and takes a
  // bare one.
  lamp.Add(fields->Make("Lamp"));
  EXPECT_TRUE(binding.Take("floors[0]", floor, nullptr, faults));
  EXPECT_TRUE(binding.Take("lamps[]", lamp, nullptr, faults));
  EXPECT_FALSE(binding.Take("lamps[]", floor, nullptr, faults));
}
