#include "engine/base/File.h"

#include <gtest/gtest.h>
#include <sys/stat.h>

#include "Folder.h"
#include "engine/base/Log.h"
#include "engine/base/RecentLog.h"

namespace fs = std::filesystem;

TEST(File, IsWrittenWhereItLiesAndNowhereElse) {
  const Folder folder;
  const fs::path theirs = folder.path / "theirs", missing = folder.path / "missing", file = folder.path / "file";
  const std::pair<const char*, std::function<void()>> inTheWay[] = {
      {"link", [&] { fs::create_symlink(theirs, file); }},
      {"link to nothing", [&] { fs::create_symlink(missing, file); }},
      {"second name", [&] { fs::create_hard_link(theirs, file); }},
      {"pipe", [&] { mkfifo(file.c_str(), 0600); }}};
  for (auto& [what, put] : inTheWay)
    for (auto* write : {File::Write, File::Append}) {
      fs::remove(file);
      File::Write(theirs, "theirs");
      put();
      EXPECT_TRUE(write(file, "ours")) << what;
      EXPECT_EQ(File::Read(file), "ours") << what;
      EXPECT_EQ(File::Read(theirs), "theirs") << what;
      EXPECT_FALSE(fs::exists(missing));
    }
  EXPECT_TRUE(File::Append(file, " and more"));
  EXPECT_EQ(File::Read(file), "ours and more");
}

TEST(Log, GivesNoCommandsToTheTerminal) {
  Log::Message(
      "\x1b]0;title\x07 \xc2\x9b"
      "31m caf\xc3\xa9 \x7f\r\nerror: none");
  EXPECT_TRUE(Log::Recent().ends_with(" ]0;title    31m caf\xc3\xa9    error: none\n")) << Log::Recent();
}
