/*
 * Plays films with a shell script in place of the program ffmpeg, so that the pictures are known
 * in advance. The fixture puts the script's folder first in PATH, and Play steps the engine until
 * the end callback has counted up ends or the frames run out. The last test uses the installed
 * ffmpeg instead and is skipped without it.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <fstream>
#include <thread>

#include "ContentFolder.h"
#include "Folder.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Image.h"
#include "engine/tree/Engine.h"
#include "framework/media/FilmReader.h"
#include "framework/media/VideoManager.h"

namespace {
// A stand-in for the decoder, which needs no film: two small pictures, no sound.
struct Video : testing::Test {
  Folder folder;
  // Copied before the constructor changes PATH; the destructor puts it back for later tests in
  // this process.
  const std::string path = std::getenv("PATH");
  Engine engine;
  VideoManager videos;
  int ends = 0;

  Video() {
    engine.assets.Open(ContentFolder());
    std::ofstream(folder.path / "film.mp4") << "film";
    // Each picture is a P6 header for 2 by 1 pixels and the six bytes abcdef, three for each
    // pixel. A call without ppm in its arguments prints nothing.
    std::ofstream(folder.path / "ffmpeg") << "#!/bin/sh\n"
                                             "case \"$*\" in *ppm*) for i in 1 2; do\n"
                                             "  printf 'P6\\n2 1\\n255\\nabcdef'; done ;; esac\n";
    std::filesystem::permissions(folder.path / "ffmpeg", std::filesystem::perms::owner_all);
    setenv("PATH", (folder.path.string() + ":" + path).c_str(), 1);
  }
  ~Video() override { setenv("PATH", path.c_str(), 1); }

  void Play(const std::string& url, Image* screen) {
    Object& home = engine.Root().Add(std::make_unique<Object>("home"));
    home.StartRoutine(videos.PlayVideo(&home, url, screen, [this] { ++ends; }));
    // The decoder runs in real time, so each frame also sleeps; 3000 frames bound the wait.
    for (int i = 0; i < 3000 && !ends; ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      engine.Step(1 / 60.f);
    }
    // A few frames more, so that a second end callback would be counted too.
    for (int i = 0; i < 5; ++i) engine.Step(1 / 60.f);
  }
};
}  // namespace

TEST_F(Video, ShowsAFilmAndSaysOnceThatItIsOver) {
  auto& screen = static_cast<Image&>(engine.Screens().Add(std::make_unique<Image>("screen")));
  Play((folder.path / "film.mp4").string(), &screen);
  EXPECT_EQ(ends, 1);
  const Sprite* picture = engine.sprites.Find(screen.Picture());
  ASSERT_TRUE(picture);
  EXPECT_EQ(picture->size, vec2(2, 1));
  // Each pixel gains an alpha byte of 255. The literal is split because \xff would take the
  // following d, e and f as further hex digits.
  EXPECT_EQ(engine.sprites.Read(*picture, 0)->data, std::string("abc\xff") + "def\xff");
}

TEST_F(Video, FindsOurOwnFilmByItsName) {
  auto& screen = static_cast<Image&>(engine.Screens().Add(std::make_unique<Image>("screen")));
  Play("dummy.mp4", &screen);
  EXPECT_TRUE(engine.sprites.Find(screen.Picture()));
}

TEST_F(Video, ThatNeverComesHoldsNobodyUp) {
  // With exec, sleep replaces the shell, so one process is left to end. Destroying the reader must
  // not wait out its 60 seconds.
  std::ofstream(folder.path / "ffmpeg") << "#!/bin/sh\nexec sleep 60\n";
  const auto begin = std::chrono::steady_clock::now();
  {
    FilmReader film((folder.path / "film.mp4").string());
    std::this_thread::sleep_for(std::chrono::milliseconds(200));
  }
  EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(10));
}

TEST_F(Video, WhatIsNoFilmIsOverAtOnce) {
  // A missing file, a name that looks like an option and one with a protocol prefix each end with
  // a single callback.
  for (const char* url : {"no/such/film.mp4", "-version", "concat:a|b"}) {
    ends = 0;
    Play(url, nullptr);
    EXPECT_EQ(ends, 1) << url;
  }
}

TEST(OwnFilm, HasPicturesAndSound) {
  if (std::system("ffmpeg -version >/dev/null 2>&1") != 0) GTEST_SKIP() << "needs the program ffmpeg";
  FilmReader film((ContentFolder() / "films/dummy.mp4").string());
  while (!film.IsReady()) std::this_thread::yield();
  EXPECT_GT(film.TakeSound().size(), 100000u);
  const auto first = film.Next();
  ASSERT_TRUE(first);
  EXPECT_EQ(first->size, ivec2(360));
}
