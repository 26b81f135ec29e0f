/*
 * Runs short scripts through a whole Application and compares what it prints with the expected
 * message. Begin puts a Screen of buttons, a window and a list with a text field into the engine
 * and registers answers for values such as the clock. Play writes the script to a file, runs it
 * and returns the first failure without the file name, or nothing. Two further tests deal with the
 * Options as command-line words and with Pace, which decides how many steps a picture gets.
 */
#include "engine/script/Script.h"

#include <gtest/gtest.h>

#include <fstream>

#include "Folder.h"
#include "engine/app/Application.h"
#include "engine/screen/Button.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/screen/TextField.h"

namespace {
// A window over a row of buttons; it opens with the first one.
class Screen : public Component {
public:
  // The widgets are reached by their index in "fields", so the order of the Add calls matters: 0
  // is "open", and 1 to 3 are the cells.
  void OnCreate() override {
    // The window does not exist yet; the callback holds "this" and reads the member only when
    // clicked.
    Add<Button>("open", -1, *object, {300, 300}).onClick.Add([this] { window->SetActive(true); });
    for (int i = 0; i < 3; ++i) Add<Button>("cells", i, *object, {300 + 250 * i, 600});
    // This is cells[1], and the line below hides cells[0]. Only cells[2] is left both visible and
    // enabled.
    static_cast<Button*>(fields[2].object)->SetInteractable(false);
    fields[1].object->SetActive(false);
    // Added after the buttons, so when open it lies above them and takes their taps.
    window = &Add<Widget>("window", -1, *object, {540, 960});
    window->cover = 0.5f;
    window->SetActive(false);
    Add<Button>("close", -1, *window, {400, 400}).onClick.Add([this] { window->SetActive(false); });
    Add<Text>("label", -1, *window, {400, 200}).SetText("<color=#FF0000>12</color> \"gems\"");
    for (const char* color : {"red", "blue"}) {  // no fields, but they have a name
      auto pen = std::make_unique<Text>();
      pen->name = "pens";
      pen->SetText(color);
      window->Add(std::move(pen));
    }

    Widget& list = Add<Scroll>("list", -1, *object, {900, 1500});
    Widget& rows = Add<Widget>("rows", -1, list, {100, -300});
    rows.SetSize({200, 1000});
    Widget& box = Add<Widget>("box", -1, rows, {100, 100});
    // The blank makes quotes necessary in a script, and the slash must not be taken for a path
    // such as window/close.
    box.name = "Field 1/2";
    box.solid = true;
    TextField& field = box.AddComponent<TextField>();
    field.content = TextField::Content::IntegerNumber;
    field.text = &Add<Text>("typed", -1, box, {100, 100});
  }

private:
  // Creates a widget, hands it to the parent and enters it as a field; index -1 marks a single
  // field, others the place in a list. Positions count from the parent's lower left corner, so
  // "tap 300 300" meets the button "open".
  template <class T>
  T& Add(const char* name, int index, Object& parent, vec2 at) {
    auto made = std::make_unique<T>();
    made->SetPlace({.at = vec2(0), .xy = at, .size = vec2(200)});
    T& widget = static_cast<T&>(parent.Add(std::move(made)));
    fields.push_back({name, index, &widget});
    return widget;
  }
  Widget* window = nullptr;
};

bool Begin(Application& app) {
  app.engine.Screens().AddComponent<Screen>();
  app.answers["save"] = [](const std::string& path) {
    // Without a value the script reports that there is no such name, as with save.coins.
    return path == "gems" ? std::optional<std::string>("25") : std::nullopt;
  };
  app.answers["clock"] = [&app](const std::string&) { return std::to_string(app.engine.clock.Now() / 1000); };
  return true;
}

// What the script says about its first failure; nothing when all went well.
std::string Play(const std::string& lines) {
  const Folder folder;
  const auto path = folder.path / "test.play";
  // The temporary stream closes here, so the script is complete before the application reads it.
  std::ofstream(path) << lines;
  testing::internal::CaptureStderr();
  const int status = Application({.data = folder.path, .script = path}).Run(Begin);
  std::string said = testing::internal::GetCapturedStderr();
  // The exit status and the output must agree: zero exactly when nothing was said.
  EXPECT_EQ(status == 0, said.empty()) << said;
  const auto line = said.find(".play:");
  // Skips the six characters of ".play:" and drops the closing line break, so "test.play:2: tap
  // open: ..." becomes "2: tap open: ...". Output without that mark is returned whole.
  return line == said.npos ? said : said.substr(line + 6, said.size() - line - 7);
}
}  // namespace

TEST(Script, TapsWhatIsThereAndNamesWhatLiesBefore) {
  EXPECT_EQ(Play("tap open  # a window\n\nexpect visible window\ntap window/close\nexpect hidden window"), "");
  EXPECT_EQ(Play("tap open\ntap open"), "2: tap open: open is covered by window");
  EXPECT_EQ(Play("tap 300 300\nexpect hidden window"), "2: expect hidden window: window is visible");
  EXPECT_EQ(Play("tap close"), "1: tap close: close is hidden");
  EXPECT_EQ(Play("tap clsoe"), "1: tap clsoe: clsoe is unknown");
  EXPECT_EQ(Play("expect visible clsoe"), "1: expect visible clsoe: clsoe is unknown");
  EXPECT_EQ(Play("tap 1200 300"), "1: tap 1200 300: outside the screen");
  // The finger goes down on "open" but is dragged away, so no click may come of it.
  EXPECT_EQ(Play("drag 300 300 300 900 0.2\nexpect hidden window"), "");
}

TEST(Script, TypesIntoFieldsThatListsBringIntoSight) {
  // The letter is dropped because the field takes whole numbers only. Typing an empty text clears
  // the field, so typing replaces what was there.
  EXPECT_EQ(Play("type \"Field 1/2\" \"-12a3\"\nexpect text typed = \"-123\"\n"
                 "type \"Field 1/2\" \"\"\nexpect text typed = \"\""),
            "");
  EXPECT_EQ(Play("tap \"Field 1/2\"\nexpect text typed = \"|\"\nback\nexpect text typed = \"\""), "");
  // Nothing is called "Field 1", and "expect hidden" is content with that, while "expect visible"
  // reports an unknown name.
  EXPECT_EQ(Play("expect hidden \"Field 1\"\ntype open \"1\""), "2: type open \"1\": open takes no text");
}

TEST(Script, AsksForValues) {
  // An empty "found" means that the condition holds. Plain "cells" is the first visible one,
  // cells[1], which is disabled; cells[2] goes by the list index; cells#1 is the second visible
  // one, again cells[2].
  const struct {
    const char *condition, *found;
  } cases[] = {
      {"ready", ""},
      {"count cells = 2", ""},  // one is hidden
      {"enabled cells = false", ""},
      {"enabled cells[2]  =  true", ""},
      {"enabled cells#1 = true", ""},
      {"text label = \"12 \\\"gems\\\"\"", ""},
      {"text pens[1] = \"blue\"", ""},
      {"visible pens[2]", "pens[2] is unknown"},
      {"text label ~ \"gems\"", ""},
      {"text label !~ \"gold\"", ""},
      {"text label = 12", "found \"12 \\\"gems\\\"\""},
      {"save.gems >= 25.0", ""},
      {"save.gems < 25", "found 25"},
      {"save.coins = 1", "there is no save.coins"},
      {"text open = \"\"", "open has no text"},
      {"gems = 1", "gems is no value"},
      {"save.gems", "= != < <= > >= ~ or !~ is missing"},
      {"save.gems = 25 1", "1 is too much"},
  };
  for (auto& [condition, found] : cases) {
    const std::string line = std::string("expect ") + condition;
    EXPECT_EQ(Play("tap open\n" + line), *found ? "2: " + line + ": " + found : "");
  }
}

TEST(Script, WaitsInGameTime) {
  EXPECT_EQ(Play("expect clock = 1767603600\nwait 2\nexpect clock = 1767603602\naway 3600\nexpect clock = 1767607202"),
            "");
  // The wait must end as soon as the condition holds, five seconds on, and not run past that
  // second.
  EXPECT_EQ(Play("wait clock >= 1767603605\nexpect clock = 1767603605"), "");
  EXPECT_EQ(Play("wait clock >= 1767603605 6\nexpect clock = 1767603605"), "");
  EXPECT_EQ(Play("wait visible window 3"), "1: wait visible window 3: window is hidden");
}

TEST(Script, DecidesLikeAPerson) {
  // "try" forgives the tap on the hidden button. The second "when" finds the window open and skips
  // its tap, which would otherwise fail on an unknown name.
  EXPECT_EQ(Play("try tap close\nwhen hidden window tap open\nwhen hidden window tap nothing\ntap close"), "");
  EXPECT_EQ(Play("touch label\nexpect hidden window"), "1: touch label: label is not to be seen");
  // The inner loop waits 1 second three times per outer round. The rounds end near 3, 6 and 9
  // seconds, so the third is the first to pass 8, and 10 is not exceeded. From the second round on
  // "open" is covered, hence the "try".
  EXPECT_EQ(Play("repeat\nrepeat\nwait 1\nuntil 3\ntry tap open\nuntil clock >= 1767603608\n"
                 "expect visible window\nexpect clock <= 1767603610"),
            "");
  EXPECT_EQ(Play("repeat\nuntil visible window 5"), "2: until visible window 5: window is hidden");
  EXPECT_EQ(Play("until 3"), "1: until 3: nothing is repeated");
  // Trying forgives a failed action, not a line that no script knows.
  EXPECT_EQ(Play("try tpa open"), "1: try tpa open: no script has a line like this");
}

TEST(Options, SurviveARestart) {
  Options given{.data = "a b", .script = "c.play", .services = "/tmp", .content = "file:///e", .size = {540, 960}};
  given.scene = "demo";
  given.seed = 7;
  given.debug = true;
  // The folder has a comma and "data" a blank, signs that could split a value when the words are
  // read back.
  given.rest = {12, 1767603600000, "tablet", "/tmp/f,g"};
  Options read;
  EXPECT_EQ(read.Read(given.Words()), "");
  EXPECT_EQ(read.Words(), given.Words());
  EXPECT_EQ(read.rest->device, given.rest->device);
  EXPECT_EQ(read.rest->folder, given.rest->folder);
  // Read returns the fault as text: half a size, an unknown option, an option without its value,
  // and a folder that does not exist.
  EXPECT_NE(Options().Read({"--size", "1080"}), "");
  EXPECT_NE(Options().Read({"--sed", "1"}), "");
  EXPECT_NE(Options().Read({"--seed"}), "");
  EXPECT_NE(Options().Read({"--services", "/nowhere"}), "");
}

TEST(Pace, KeepsStepWithTheScreen) {
  // Takes the time between pictures and returns the steps taken in each. TakeStep is told how long
  // this picture's steps have cost so far and ends the loop by refusing.
  const auto steps = [](std::vector<double> pictures, bool isTouched = false, double stepTime = 0) {  // ms
    Pace pace;
    std::string taken;
    for (double ms : pictures) {
      int count = 0;
      for (pace.Pass(ms / 1000); pace.TakeStep(count * stepTime / 1000, isTouched);) ++count;
      taken += " " + std::to_string(count);
    }
    return taken;
  };
  EXPECT_EQ(steps({16.7, 15, 18, 16, 17.5, 16.7}), " 1 1 1 1 1 1");
  EXPECT_EQ(steps({8.3, 8.3, 8.4, 8.3}), " 0 1 0 1");
  EXPECT_EQ(steps({33.3, 33.4, 16.7}), " 2 2 1");
  EXPECT_EQ(steps({1000, 1000, 16.7}), " 60 60 1");          // nobody sees the window
  EXPECT_EQ(steps({1000, 16.7}, true), " 4 1");              // a finger has just found it
  // With 30 ms a step, each picture stops at the first step that passes half its time: 17 * 30 =
  // 510 of 1000, 9 * 30 = 270 of 530, 6 * 30 = 180 of 310.
  EXPECT_EQ(steps({1000, 530, 310}, false, 30), " 17 9 6");  // the machine is too slow
}
