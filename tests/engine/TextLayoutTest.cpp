/*
 * Lays out text in a rectangle and checks the marks that result: their letters, sizes, colours and
 * places. The fixture opens the packaged content for typefaces and sprites, Lay fills one shared
 * layout with fixed settings, and Read turns its marks back into a string.
 */
#include "engine/screen/TextLayout.h"

#include <gtest/gtest.h>

#include "PackagedContent.h"
#include "engine/base/Assets.h"
#include "engine/screen/Sprites.h"
#include "engine/screen/Typeface.h"
#include "engine/screen/Typefaces.h"

namespace {

class TextLayoutTest : public testing::Test {
protected:
  TextLayoutTest() { assets.Open(PackagedContent()); }

  // Returns the shared member, so the next call overwrites what an earlier reference shows.
  const TextLayout& Lay(std::string_view text, vec2 area, int lines = 1, vec2 align = vec2(0.5f)) {
    layout.Lay(text,
               {.style = {.size = 40}, .color = {1, 2, 3}, .size = 40, .lines = lines, .align = align, .area = area},
               typefaces, sprites);
    return layout;
  }
  // As it reads, line under line.
  std::string Read() const {
    std::string text;
    float y = layout.Marks().empty() ? 0 : layout.Marks()[0].at.y;
    for (auto& mark : layout.Marks()) {
      // A letter more than 10 lower than the one before starts a new line. Sprites become '*' and
      // do not take part, as they may sit at another height. Blanks leave no mark, hence
      // "Upgradeall".
      if (mark.letter && mark.at.y < y - 10) text += '|';
      if (mark.letter) y = mark.at.y;
      text += mark.letter ? char(mark.letter) : '*';
    }
    return text;
  }

  // Sprites and typefaces are built on the assets, so these must be declared first.
  Assets assets;
  Sprites sprites{assets};
  Typefaces typefaces{assets};
  TextLayout layout;
};

}  // namespace

TEST_F(TextLayoutTest, FitsItsRectangle) {
  // Text shrinks from 40 down to 30 at the least, three quarters. Beyond that it is cut with dots
  // if too wide, while a rectangle too low, like the 20 for "tall", is simply exceeded.
  const struct {
    const char* text;
    vec2 area;
    int lines;
    float size;
    const char* reads;
  } cases[] = {
      {"Upgrade", {400, 60}, 1, 40, "Upgrade"},
      {"Upgrade all", {160, 60}, 1, 34, "Upgradeall"},                // smaller letters
      {"Upgrade all the gates", {160, 60}, 1, 30, "Upgradeall..."},   // no smaller than three quarters
      {"one two three four", {300, 200}, 3, 40, "onetwo|threefour"},  // even lines, not "one two three|four"
      {"a\nb", {300, 200}, 3, 40, "a|b"},
      {"tall", {300, 20}, 1, 30, "tall"},
      {"", {300, 20}, 1, 30, ""},
  };
  for (auto& wanted : cases) {
    Lay(wanted.text, wanted.area, wanted.lines);
    EXPECT_EQ(Read(), wanted.reads);
    EXPECT_EQ(layout.Size(), wanted.size) << wanted.text;
  }
}

TEST_F(TextLayoutTest, UnderstandsTags) {
  // A "<" that opens no tag stays a letter, and the surplus closing tag vanishes.
  Lay("1 < 2 <color=#FF0000>a<color=#00FF00>b</color>c</color>d<size=20>e</size></size><sprite name=\"icon_gem\">"
      "<sprite name=icon_coin tint=1><sprite=0>",
      {900, 60});
  EXPECT_EQ(Read(), "1<2abcde***");
  const auto& marks = layout.Marks();
  const Color own{1, 2, 3}, red{255, 0, 0};
  // Blanks are not counted, so a is mark 3. Closing a colour returns to the one around it: c is
  // red again, and d has the text's own.
  EXPECT_EQ(marks[3].color, red);
  EXPECT_EQ(marks[4].color, (Color{0, 255, 0}));
  EXPECT_EQ(marks[5].color, red);
  EXPECT_EQ(marks[6].color, own);
  EXPECT_EQ(marks[7].size.x, 20);
  // A sprite keeps its own colours unless tint=1 gives it that of the text.
  EXPECT_EQ(marks[8].color, Color());
  EXPECT_EQ(marks[9].color, own);
  EXPECT_EQ(marks[10].sprite, sprites.InText(0));
  EXPECT_EQ(WithoutTags("<color=#FF0000>12</color> of 3"), "12 of 3");
}

TEST_F(TextLayoutTest, CentresTheCapitals) {
  const float capitals = typefaces.Of(700).Capitals() * 40;
  Lay("H", {100, 100});
  // The mark's y is the foot of the letter, so a centred capital starts half its height below the
  // middle, 50.
  EXPECT_NEAR(layout.Marks()[0].at.y, 50 - capitals / 2, 1);
  Lay("H", {100, 100}, 1, {0, 1});
  EXPECT_NEAR(layout.Marks()[0].at.y, 100 - capitals, 1);
  EXPECT_EQ(layout.Marks()[0].at.x, 0);
}
