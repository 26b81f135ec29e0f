/*
 * Loads screens from layout files and checks that names, texts, colours and views arrive in the
 * C++ classes. The first two tests run over the game's own content, the others over a small shop
 * written into a folder. There LayoutTest writes the files, makes the loader on first use and
 * loads Shop, whose BIND list decides what a layout may fill. Reload, SetTexts, SetWorld and
 * ShowView then act on the objects that already stand.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "ContentFolder.h"
#include "Folder.h"
#include "PackagedContent.h"
#include "engine/base/Faults.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/LayoutLoader.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "engine/tree/ClassFields.h"
#include "engine/tree/Engine.h"
#include "framework/copy/CopyManager.h"

// ---------------------------------------------------------------- the game's own screens

TEST(Layouts, AllLoadWithoutALooseEnd) {
  Engine engine;
  engine.assets.Open(PackagedContent());
  Faults faults;
  LayoutLoader loader(engine, ClassFields::Load(engine.assets, faults));
  CopyManager copy(engine.assets, {});
  copy.Init();
  // The word null stands for a missing text in CopyManager, and the loader expects an empty
  // optional for it.
  loader.SetTexts([&](const std::string& name) {
    const std::string& text = copy.GetCopy(name);
    return text == "null" ? std::nullopt : std::optional(text);
  });
  // Screens begin with a capital letter; files such as styles and clips do not and are no screens.
  for (auto& file : engine.assets.List("layouts"))
    if (std::isupper(file[0])) loader.Load(file.substr(0, file.rfind('.')), engine.Screens(), faults);
  // Sprites and clip sets are looked up here, by the names in the finished tree, so that all gaps
  // end up in one list of faults.
  for (auto* image : engine.Screens().GetAll<Image>())
    if (!image->Picture().empty() && !engine.sprites.Find(image->Picture()))
      faults.Say((*image->line)["file"].Text(), "there is no sprite \"" + image->Picture() + "\"");
  for (auto* animator : engine.Screens().GetAll<Animator>())
    if (!engine.clipSets.Find(animator->set)) faults.Say("clips", "there is no set \"" + animator->set + "\"");
  EXPECT_TRUE(faults.IsEmpty()) << faults.All();
}

TEST(Layouts, ClassesBindWhatTheirListsName) {
  Assets assets;
  assets.Open(ContentFolder());
  Faults faults;
  auto lists = ClassFields::Load(assets, faults);
  for (auto& cls : lists->Names()) {
    auto* written = Classes::Find(cls);
    ASSERT_TRUE(written) << cls;
    Binder binder;
    const auto component = written->make();
    component->Bind(binder);
    // min(count, 0) makes all counts from 0 up equal, so the size of an array may differ between
    // class and list, but a negative count has to be the same on both sides.
    std::map<std::string, int> bound, listed;
    for (auto& slot : binder.slots)
      if (!slot.name.starts_with("worldTheme")) bound.emplace(slot.name, std::min(slot.count, 0));
    for (auto* field : lists->Of(cls)) listed.emplace(field->name, std::min(field->count, 0));
    EXPECT_EQ(bound, listed) << cls;
  }
}

// ---------------------------------------------------------------- a small shop, to try the format

namespace {

class ShopRow : public Component {
public:
  Text* price = nullptr;
  void Bind(Binder&) override;
};
BIND(ShopRow, Component, price)

class Shop : public Component {
public:
  Text* title = nullptr;
  ShopRow* rows[2] = {};
  ShopRow* rowTemplate = nullptr;
  // The layout fills this with @rows/price, so it holds the same Text objects as the rows and owns
  // none.
  std::vector<Text*> prices;
  Animator* anim = nullptr;
  Color paint;
  // No line of kShop names this list; the image with the world colour main ends up in it.
  std::vector<Image*> worldThemeBGImage;
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;

  void Buy(int number) { bought = number; }
  int bought = 0;
};
// BIND makes fields known to the loader by their names, OPERATIONS does the same for what a click
// may call.
BIND(Shop, Component, title, rows, rowTemplate, prices, anim, paint, worldThemeBGImage)
OPERATIONS(Shop, Component, Buy)

constexpr const char* kShop =
    R"({ "size": [600, 800], "clips": "popup", "set": { "paint": "#102030", "prices": "@rows/price" }, "nodes": [
  { "image": "", "name": "ground", "color": "main", "size": [100, 50] },
  { "text": "title", "xy": [0, 300], "size": [500, 60], "copy": ["WELCOME", "PLANET"], "style": "big" },
  { "part": "rows[]", "file": "ShopRow", "repeat": 2, "step": [0, -100], "set": { "say": "5" } },
  { "box": "", "size": [600, "fit"], "stack": "y", "nodes": [
    { "part": "rowTemplate", "file": "ShopRow", "template": true, "set": { "say": "0" } } ] },
  { "part": "", "file": "key", "set": { "number": 7 } } ],
  "views": { "full": { "rowTemplate": ["dear", { "price": "2" }] }, "closed": { "like": "full", "title": "Closed" } } })";

class LayoutTest : public testing::Test {
public:
  Folder folder;
  Engine engine;
  Faults faults;

  LayoutTest() {
    // main has one colour for each of three worlds, and SetWorld picks by index from 0.
    Write("styles", R"({ "texts": { "body": { "size": 30 }, "big": { "size": 60, "color": "#FF0000" } },
                         "worlds": { "main": ["#0000FF", "#00FF00", "#FFFFFF"] } })");
    Write("Shop", kShop);
    Write("ShopRow", R"({ "size": [400, 90], "nodes": [ { "text": "price", "say": "$say", "size": [90, 40] } ],
                          "views": { "dear": { "price": { "say": "999", "color": "#010101" } } } })");
    // $number is filled in by whoever uses the piece; with 7 in Shop the click becomes Buy(7).
    Write("key", R"-({ "button": "", "at": "b", "size": [300, 100], "click": "Buy($number)" })-");
    engine.assets.Open(folder.path);
  }
  void Write(const std::string& name, const std::string& text) {
    const auto path = folder.path / "layouts" / (name + ".json");
    std::filesystem::create_directory(path.parent_path());
    std::ofstream(path) << text;
    // Each write gets a later file time than the one before, also within the same second, so
    // Reload sees every change.
    std::filesystem::last_write_time(path,
                                     std::filesystem::file_time_type::clock::now() + std::chrono::seconds(++edits));
  }
  LayoutLoader& Loader() {
    if (!loader) loader = std::make_unique<LayoutLoader>(engine, ClassFields::Load(engine.assets, faults));
    return *loader;
  }
  Shop& LoadShop() { return *Loader().Load("Shop", engine.Screens(), faults).Get<Shop>(); }

private:
  // Declared after the engine, so it is destroyed before the engine it refers to.
  std::unique_ptr<LayoutLoader> loader;
  int edits = 0;
};

std::optional<std::string> English(const std::string& name) {
  if (name == "WELCOME") return "Welcome to {0}!";
  if (name == "PLANET") return "Mars";
  return {};
}

}  // namespace

TEST_F(LayoutTest, FillsAClassFromItsFileWithPartsPiecesAndSecondNames) {
  Loader().SetTexts(English);
  Shop& shop = LoadShop();
  ASSERT_TRUE(faults.IsEmpty()) << faults.All();
  EXPECT_EQ(shop.title->GetText(), "Welcome to Mars!");
  EXPECT_EQ(shop.title->GetColor(), (Color{255, 0, 0}));
  EXPECT_EQ(shop.rows[1]->price->GetText(), "5");
  EXPECT_EQ(shop.rows[1]->object->Get<Widget>()->Position(), vec2(0, -100));
  EXPECT_EQ(shop.prices, (std::vector{shop.rows[0]->price, shop.rows[1]->price}));
  EXPECT_EQ(shop.anim->owner, &shop);
  EXPECT_EQ(shop.paint, (Color{16, 32, 48}));
  EXPECT_FALSE(shop.rowTemplate->object->IsActive());
  shop.object->GetAll<Button>().at(0)->onClick();
  EXPECT_EQ(shop.bought, 7);
}

TEST_F(LayoutTest, CopiesOfATemplateHaveFieldsOfTheirOwnAndWhatCodeHasSetOnIt) {
  Shop& shop = LoadShop();
  shop.rowTemplate->price->SetColor({1, 2, 3});
  Object& copy = shop.rowTemplate->object->Copy();
  auto& row = *copy.Get<ShopRow>();
  EXPECT_TRUE(copy.IsActive());
  EXPECT_NE(row.price, shop.rowTemplate->price);
  EXPECT_EQ(row.price->GetColor(), (Color{1, 2, 3}));
  EXPECT_EQ(row.price->GetText(), "0");
  // The box fits its content, and only the copy counts: 90 high, where the hidden template would
  // make it 180.
  EXPECT_EQ(static_cast<Widget*>(copy.Parent())->Size().y, 90);
}

TEST_F(LayoutTest, TextsAndWorldColoursFollowButNotWhatCodeHasTaken) {
  Shop& shop = LoadShop();
  ShopRow& own = *shop.rowTemplate->object->Copy().Get<ShopRow>();
  Image& ground = *shop.worldThemeBGImage.at(0);
  EXPECT_EQ(ground.GetColor(), (Color{0, 0, 255}));
  Loader().SetTexts(English);
  Loader().SetWorld(1);
  EXPECT_EQ(shop.title->GetText(), "Welcome to Mars!");
  EXPECT_EQ(ground.GetColor(), (Color{0, 255, 0}));
  // Once code has set a text or a colour, it belongs to the code, and later changes of language
  // and world pass it by.
  shop.title->SetText("Sale");
  ground.SetColor({9, 9, 9});
  own.price->SetText("1");
  Loader().SetTexts({});
  Loader().SetWorld(2);
  EXPECT_EQ(shop.title->GetText(), "Sale");
  EXPECT_EQ(ground.GetColor(), (Color{9, 9, 9}));
}

TEST_F(LayoutTest, AChangedFileMovesAndRestylesWhatStands) {
  Shop& shop = LoadShop();
  ShopRow& copy = *shop.rowTemplate->object->Copy().Get<ShopRow>();
  copy.price->SetText("17");
  std::string changed = kShop;
  changed.replace(changed.find("[0, 300]"), 8, "[0, 200]");
  // The new line shifts all lines after it, yet the title still finds its own new place and the
  // ground stays the first image in its list.
  changed.insert(changed.find("{ \"image\""), R"({ "image": "", "size": [5, 5] }, )");  // counts from the next start
  Write("Shop", changed);
  Write("ShopRow",
        R"({ "size": [400, 90], "nodes": [ { "text": "price", "say": "$say", "size": [90, 40], "xy": [3, 4] } ] })");
  Write("styles", R"({ "texts": { "big": { "size": 60, "color": "#00FF00" } }, "worlds": { "main": ["#00FFFF"] } })");
  Loader().Reload();
  EXPECT_EQ(shop.title->Position(), vec2(0, 200));
  EXPECT_EQ(shop.title->GetColor(), (Color{0, 255, 0}));
  EXPECT_EQ(shop.rows[1]->price->Position(), vec2(3, 4));
  EXPECT_EQ(copy.price->Position(), vec2(3, 4));
  // The new position reaches the copy, but the text set by code stays.
  EXPECT_EQ(copy.price->GetText(), "17");
  EXPECT_EQ(shop.rowTemplate->object->Copy().Get<ShopRow>()->price->Position(), vec2(3, 4));
  EXPECT_EQ(shop.worldThemeBGImage.at(0)->Size(), vec2(100, 50));
  EXPECT_EQ(shop.worldThemeBGImage.at(0)->GetColor(), (Color{0, 255, 255}));

  // A file may be caught halfway through saving, so one that does not parse must leave the screen
  // as it is.
  Write("Shop", "{ \"size\": [1, ");  // half written
  Loader().Reload();
  EXPECT_EQ(shop.title->Position(), vec2(0, 200));
}

TEST_F(LayoutTest, ShowsAViewAfterAnother) {
  Widget& shop = *LoadShop().object->Get<Widget>();
  auto texts = [&] {
    std::string all;
    for (auto* text : shop.GetAll<Text>())
      if (text->IsActiveInTree()) all += text->GetText() + " ";
    return all;
  };
  Loader().ShowView(shop, Data(std::string()));
  EXPECT_EQ(texts(), "WELCOME 5 5 0 ");
  Loader().ShowView(shop, Data(std::string("closed")));
  // closed takes over full and changes the title. Full gives the template two rows, one in the
  // view dear of ShopRow with 999, one with its price set to 2.
  EXPECT_EQ(texts(), "Closed 5 5 999 2 ");
  engine.Step(0);
  Loader().ShowView(shop, Data(std::string()));
  // Going back restores the title and leaves a single row, so nothing of a view outlasts it.
  EXPECT_EQ(texts(), "WELCOME 5 5 0 ");
}

TEST_F(LayoutTest, ListsAllLooseEndsAtOnce) {
  Write("Shop", R"({ "set": { "paint": "reddish", "painted": 1 }, "nodes": [
    { "text": "titel", "style": "huge" },
    { "image": "title", "color": "mian" },
    { "part": "rows[]", "file": "ShopRow", "set": { "says": "5" } },
    { "part": "rowTemplate", "file": "Nowhere" } ] })");
  // Loading goes on past each fault, so one run lists them all: first those of the lines in their
  // order, then the values of set, then the fields left empty at the end.
  LoadShop();
  EXPECT_EQ(faults.All(), R"(layouts/Shop.json, line 2: there is no style "huge"
layouts/Shop.json: "titel" is no field of Shop
layouts/Shop.json, line 3: there is no colour "mian"
layouts/Shop.json: "title" cannot be this kind of line
layouts/Shop.json, line 4: "set" names "says", which nothing uses
layouts/Shop.json, line 5: there is no file layouts/Nowhere.json
layouts/Shop.json: "paint" cannot be reddish
layouts/Shop.json, line 1: "set" names "painted", which nothing uses
layouts/Shop.json: the field "title" of Shop is missing
layouts/Shop.json: "rows" needs 2 and has 1
layouts/Shop.json: the field "rowTemplate" of Shop is missing
layouts/Shop.json: the field "prices" of Shop is missing
layouts/Shop.json: the field "anim" of Shop is missing
)");
  // Without a Faults to collect them, the same gaps are thrown.
  EXPECT_THROW(Loader().Load("Shop", engine.Screens()), std::runtime_error);  // nobody could play with that
}
