/*
 * Checks that texts are found by their row and the column of the language. Small tables written to
 * the test's folder try the odd cases, and the last test holds the real table against the names in
 * CopyEnum.h.
 */
#include "framework/copy/CopyManager.h"

#include <gtest/gtest.h>

#include <fstream>

#include "ContentFolder.h"
#include "Folder.h"
#include "engine/base/Assets.h"
#include "framework/copy/CopyEnum.h"

namespace {
struct Texts : testing::Test {
  Folder folder;
  Assets assets;

  CopyManager Load(const std::string& table) {
    std::filesystem::create_directories(folder.path / "texts");
    std::ofstream(folder.path / "texts/copy_all.tsv") << table;
    assets.Open(folder.path);
    CopyManager copy(assets, folder.path);
    copy.Init();
    return copy;
  }
};
constexpr auto First = CopyEnum(0), Second = CopyEnum(1), Third = CopyEnum(2);
}  // namespace

TEST_F(Texts, ComeFromTheColumnOfTheLanguageByTheirRow) {
  // The empty line and the one that lacks a column do not count as rows, so B is row 1.
  // TUTORIAL_INTRO_2 finds it too, since names go by the enum and not by the table's keys.
  auto copy = Load("KEY\tEN\tID\nA\tHi,\\nboss\tHai\n\nshort\trow\nB\tBye\tDah\n");
  EXPECT_EQ(copy.GetCopy(First), "Hi,\nboss");
  EXPECT_EQ(copy.GetCopy(Second), "Bye");
  EXPECT_EQ(copy.GetCopy("TUTORIAL_INTRO_2"), "Bye");
  EXPECT_EQ(copy.GetCopy("TUTORIAL_INTRO_99"), "null");
  EXPECT_EQ(copy.GetCopy(Third), "null");  // a short table must not stop the game
  copy.ChangeLanguage(LangSupport::ID);
  EXPECT_EQ(copy.GetCopy(Second), "Dah");
  EXPECT_EQ(copy.GetCurrentLanguageString(), "ID");
}

TEST_F(Texts, TakeTheLastColumnThatFits) {
  // The heading fits in small letters too. Without one for EN the first column serves, but a table
  // of a single column gives nothing.
  EXPECT_EQ(Load("\ten\tXX\nA\tB\tC").GetCopy(First), "B");
  EXPECT_EQ(Load("\tXX\nA\tB").GetCopy(First), "A");
  EXPECT_EQ(Load("EN\nA").GetCopy(First), "null");
}

TEST_F(Texts, TheTableHoldsEveryTextInItsPlace) {
  assets.Open(ContentFolder());
  auto table = assets.Read("texts/copy_all.tsv");
  ASSERT_TRUE(table);
  std::istringstream rows(*table);
  std::string row;
  std::getline(rows, row);
#define COPY_NAME(name) #name,
  for (std::string name : {COPY_TEXTS(COPY_NAME)}) {
    std::getline(rows, row);
    // Stops at the first difference, since one missing row shifts all the texts after it.
    ASSERT_EQ(row.substr(0, row.find('\t')), name) << "CopyEnum.h and copy_all.tsv part here";
  }
  EXPECT_FALSE(std::getline(rows, row)) << "CopyEnum.h lacks the last texts, from here on: " << row;
}
