/*
 * Checks what a save store still knows after its process was killed, its files were damaged or its
 * folder held obstacles. The tests mostly work in rounds: Reopen opens a new store on the
 * fixture's folder, lets a callback read or change it and destroys it, so a value seen in a later
 * round must come from disk. Between rounds the tests cut short, rename or block save.json and
 * save.before.json themselves. Where the source of the data matters, they compare the Found value
 * that a round returns.
 */
#include "framework/save/SaveDataManager.h"

#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>

#include "Folder.h"
#include "engine/base/File.h"

namespace {
struct Progress {
  double money = 0;
  int gems = 5;
  RECORD(Progress, money, gems)
};

struct SaveStore : testing::Test {
  Folder folder;

  // The store is destroyed on return, and has to be: a folder admits one open store at a time, so
  // a store left open would make the next round fail in Open.
  SaveDataManager::Found Reopen(std::function<void(SaveDataManager&)> use) {
    SaveDataManager save;
    EXPECT_TRUE(save.Open(folder.path));
    use(save);
    return save.WhatWasFound();
  }
  // The default text breaks off in the middle of a key, like a half written file. Opening the
  // stream truncates, so nothing of the old content remains.
  void Damage(const char* file, const std::string& text = "{\"userData\": {\"mon") {
    std::ofstream(folder.path / file) << text;
  }
};
using Found = SaveDataManager::Found;
}  // namespace

TEST_F(SaveStore, HoldsTextsNumbersAndRecordsAcrossAKill) {
  const std::string text = "two\nlines, \"quoted\", {\"not\":1}";
  // The child kills itself, so no destructor runs. What the parent reads afterwards was put on
  // disk by the setters alone.
  if (pid_t child = fork(); child == 0) {
    SaveDataManager save;
    save.Open(folder.path);
    save.SetString("text", text);
    save.SetInteger("starterpack_1", 1);
    save.SetData("userData", Progress{.money = 0.1, .gems = 7});
    save.SetString("empty", "{}");
    save.SetInteger("gone", 1);
    save.Remove("gone");
    kill(getpid(), SIGKILL);
  } else {
    waitpid(child, nullptr, 0);
  }
  EXPECT_EQ(Found::Newest, Reopen([&](SaveDataManager& save) {
              EXPECT_EQ(save.GetString("text"), text);
              EXPECT_EQ(save.GetInteger("starterpack_1"), 1);
              EXPECT_EQ(save.GetData<Progress>("userData"), (Progress{.money = 0.1, .gems = 7}));
              EXPECT_TRUE(save.IsDataExist("empty"));
              // An empty object lacks the fields of Progress, so it gives no record at all rather
              // than one filled with the defaults 0 and 5.
              EXPECT_FALSE(save.GetData<Progress>("empty"));
              EXPECT_FALSE(save.HasKey("gone"));
              EXPECT_EQ(save.GetString("gone"), "");
              // A value of the wrong kind is treated like a missing one: 0 for a number, nothing
              // for a record.
              EXPECT_EQ(save.GetInteger("text"), 0);
              EXPECT_FALSE(save.GetData<Progress>("text"));
            }));
}

TEST_F(SaveStore, FallsBackToTheVersionBefore) {
  auto gems = [](SaveDataManager& save) { return save.GetInteger("gems"); };
  EXPECT_EQ(Found::Nothing, Reopen([](SaveDataManager& save) {
              // Two writes, so that the folder then holds both versions: 2 in save.json and 1 in
              // save.before.json.
              save.SetInteger("gems", 1);
              save.SetInteger("gems", 2);
            }));
  Damage("save.json");
  EXPECT_EQ(Found::VersionBefore, Reopen([&](SaveDataManager& save) { EXPECT_EQ(gems(save), 1); }));
  // Well-formed JSON, but nested 100,000 deep, where a reader that calls itself for each bracket
  // could run out of stack. It has to count as damaged.
  Damage("save.json", "{\"userData\":" + std::string(100'000, '[') + std::string(100'000, ']') + "}");
  EXPECT_EQ(Found::VersionBefore, Reopen([&](SaveDataManager& save) { EXPECT_EQ(gems(save), 1); }));
  // Killed again before anything new is written, then between the two renames of a write.
  EXPECT_EQ(Found::Newest, Reopen([&](SaveDataManager& save) {
              // The round before wrote nothing, yet this one reports Newest: falling back to 1
              // already left the folder in order.
              EXPECT_EQ(gems(save), 1);
              save.SetInteger("gems", 3);
              save.SetInteger("gems", 4);
            }));
  // Now save.json is missing and 4 stands in save.before.json. No newer version is lost, so this
  // counts as Newest and not as VersionBefore.
  std::filesystem::rename(folder.path / "save.json", folder.path / "save.before.json");
  EXPECT_EQ(Found::Newest, Reopen([&](SaveDataManager& save) { EXPECT_EQ(gems(save), 4); }));
  Damage("save.json");
  Damage("save.before.json");
  // With both versions unreadable the store still opens, as Reopen expects, but it is empty and
  // gems reads 0.
  EXPECT_EQ(Found::OnlyDamaged, Reopen([&](SaveDataManager& save) { EXPECT_EQ(gems(save), 0); }));
}

TEST_F(SaveStore, BelongsToOneCopyOfTheGame) {
  // The second store is refused while the first is open. The round after it shows that the claim
  // on the folder ends with its holder.
  Reopen([&](SaveDataManager&) { EXPECT_FALSE(SaveDataManager().Open(folder.path)); });
  Reopen([](SaveDataManager&) {});
}

TEST_F(SaveStore, FollowsNoLinkThatSomebodyHasSent) {
  const Folder home;
  const auto file = home.path / ".profile";
  std::ofstream(file) << "the player's own";
  for (const char* name : {"save.json.new", "save.json", "save.before.json"}) create_symlink(file, folder.path / name);
  // The target does not exist, so opening the lock through this link would create it; the last
  // check looks for that.
  create_symlink(home.path / ".hushlogin", folder.path / "save.lock");
  Reopen([](SaveDataManager& save) { save.SetInteger("gems", 5); });
  Reopen([](SaveDataManager& save) { EXPECT_EQ(save.GetInteger("gems"), 5); });
  EXPECT_EQ(File::Read(file), "the player's own");
  EXPECT_FALSE(exists(home.path / ".hushlogin"));
}

TEST_F(SaveStore, IsClosedToOtherUsers) {
  using std::filesystem::perms;
  const char* variable = std::getenv("XDG_DATA_HOME");
  const std::string before = variable ? variable : "";
  setenv("XDG_DATA_HOME", folder.path.c_str(), true);
  // The first folder does not exist, nor does its parent, and is created with 0700. The others
  // start with 0755: spaceport, directly below XDG_DATA_HOME, is narrowed to 0700, while shared
  // keeps its rights. The lock file ends with 0600 in all three, even where it was there before.
  const struct {
    const char* name;
    bool isThere;
    perms rights;
  } folders[] = {{"new/one", false, perms(0700)}, {"spaceport", true, perms(0700)}, {"shared", true, perms(0755)}};
  for (auto& [name, isThere, rights] : folders) {
    const auto place = folder.path / name;
    if (isThere) {
      create_directory(place);
      permissions(place, perms(0755));
      std::ofstream(place / "save.lock");
    }
    EXPECT_TRUE(SaveDataManager().Open(place));
    EXPECT_EQ(status(place).permissions(), rights) << name;
    EXPECT_EQ(status(place / "save.lock").permissions(), perms(0600)) << name;
  }
  // The old value was copied before setenv, which may invalidate what getenv returned. The pointer
  // now only tells whether the variable was set at all.
  variable ? setenv("XDG_DATA_HOME", before.c_str(), true) : unsetenv("XDG_DATA_HOME");
}

TEST_F(SaveStore, WritesLaterWhatTheDiskHadNoRoomFor) {
  Reopen([&](SaveDataManager& save) {
    std::filesystem::create_directory(folder.path / "save.json.new");  // in the way, as a full disk would be
    save.SetInteger("gems", 5);
    std::filesystem::remove(folder.path / "save.json.new");
    // Memory already holds 5 from the failed attempt, so a store that skipped equal values would
    // have to remember that the disk is behind.
    save.SetInteger("gems", 5);
  });
  Reopen([](SaveDataManager& save) { EXPECT_EQ(save.GetInteger("gems"), 5); });
}

TEST_F(SaveStore, ResetReachesTheDiskWithTheNextChange) {
  Reopen([](SaveDataManager& save) {
    save.SetInteger("gems", 1);
    // Empties only the memory: the next round still finds gems on disk. RemoveAll is what clears
    // the disk too.
    save.ResetAllData();
    EXPECT_FALSE(save.HasKey("gems"));
  });
  Reopen([](SaveDataManager& save) {
    EXPECT_TRUE(save.HasKey("gems"));
    save.RemoveAll();
  });
  Reopen([](SaveDataManager& save) { EXPECT_FALSE(save.HasKey("gems")); });
}

TEST_F(SaveStore, WritesAtOnceWhatBelongsTogether) {
  Reopen([&](SaveDataManager& save) {
    save.SetInteger("gems", 1);
    const auto inFile = [&] { return File::Read(folder.path / "save.json").value_or(""); };
    const std::string before = inFile();
    EXPECT_TRUE(save.InOneWrite([&] {
      save.SetInteger("gems", 2);
      // An inner InOneWrite joins the outer one. Its end must not write, or the file would show
      // gems 2 before the whole group is complete.
      save.InOneWrite([&] { save.SetString("transaction", "4711"); });
      EXPECT_EQ(inFile(), before);
    }));
    EXPECT_NE(inFile().find("4711"), std::string::npos);
    // An exception passes through but undoes nothing: 3 stays and reaches the disk. The change
    // after it checks that the store still accepts writes.
    const auto fails = [&] {
      save.SetInteger("gems", 3);
      throw std::runtime_error("on the way");
    };
    EXPECT_THROW(save.InOneWrite(fails), std::runtime_error);
    save.SetInteger("later", 1);
  });
  Reopen([](SaveDataManager& save) { EXPECT_EQ(save.GetInteger("gems"), 3); });
}

TEST_F(SaveStore, IsRefusedWhereItCannotWrite) {
  Reopen([](SaveDataManager& save) { save.SetInteger("gems", 1); });
  // A child process does this part because giving up root cannot be taken back, and the remaining
  // tests run in the parent.
  if (pid_t child = fork(); child == 0) {
    std::filesystem::permissions(folder.path, std::filesystem::perms(0555));
    const bool isPlayer = geteuid() != 0 || setuid(65534) == 0;  // root can write to every folder
    // _exit ends the child without running the exit handlers or the rest of the tests it
    // inherited; its exit code carries the result.
    _exit(isPlayer && !SaveDataManager().Open(folder.path) ? 0 : 1);
  } else {
    // Starts as a failure, so a waitpid that brings no status does not pass.
    int status = 1;
    waitpid(child, &status, 0);
    std::filesystem::permissions(folder.path, std::filesystem::perms(0755));
    EXPECT_EQ(status, 0);
  }
}
