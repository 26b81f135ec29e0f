/*
 * Checks three things of the base layer: writing replaces whatever stands at a path without
 * reaching through it, a ZIP part unpacks only at the size it declares, and the log keeps control
 * characters out of its text.
 */
#include "engine/base/File.h"

#include <gtest/gtest.h>
#include <sys/stat.h>
#include <zip.h>

#include <cstring>

#include "Folder.h"
#include "engine/base/Log.h"
#include "engine/base/RecentLog.h"
#include "engine/base/ZipFile.h"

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
      // Append too starts from nothing here; it must not take over what the link leads to.
      EXPECT_EQ(File::Read(file), "ours") << what;
      EXPECT_EQ(File::Read(theirs), "theirs") << what;
      EXPECT_FALSE(fs::exists(missing));
    }
  EXPECT_TRUE(File::Append(file, " and more"));
  EXPECT_EQ(File::Read(file), "ours and more");
}

// The directory at its end tells how large each part becomes.
TEST(ZipFile, UnpacksNoMoreThanItSays) {
  const Folder folder;
  const fs::path file = folder.path / "bundle";
  const std::string text(5000, 'x');
  zip_t* zip = zip_open(file.c_str(), ZIP_CREATE, nullptr);
  zip_file_add(zip, "part", zip_source_buffer(zip, text.data(), text.size(), 0), 0);
  zip_close(zip);
  EXPECT_EQ(ZipFile::Open(file)->Read("part"), text);
  std::string bytes = *File::Read(file);
  // PK\1\2 begins an entry in the ZIP directory, and the unpacked size stands 24 bytes into it.
  const size_t size = bytes.find("PK\1\2") + 24;
  const auto say = [&](uint32_t unpacked) {
    std::memcpy(&bytes[size], &unpacked, sizeof unpacked);
    File::Write(file, bytes);
    return ZipFile::Open(file);
  };
  EXPECT_FALSE(say(1 << 30));
  // The part really has 5000 bytes, so one claim is too small and the other too large.
  for (uint32_t wrong : {10, 6000}) EXPECT_FALSE(say(wrong)->Read("part")) << wrong;
}

TEST(Log, GivesNoCommandsToTheTerminal) {
  // The literal is split because \x9b would otherwise swallow the digits 31. Every control byte
  // becomes one space, so the two bytes of \xc2\x9b give two, while the letter \xc3\xa9 stays.
  Log::Message(
      "\x1b]0;title\x07 \xc2\x9b"
      "31m caf\xc3\xa9 \x7f\r\nerror: none");
  EXPECT_TRUE(Log::Recent().ends_with(" ]0;title    31m caf\xc3\xa9    error: none\n")) << Log::Recent();
}
