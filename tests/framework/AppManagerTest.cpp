/*
 * Boots the services inside an engine of its own, uses a few of them through KVX, plays a film to
 * its end and checks that KVX.Save is null once the engine is gone. The content is opened first,
 * then comes Init, then BootUp.
 */
#include "framework/boot/AppManager.h"

#include <gtest/gtest.h>

#include <thread>

#include "ContentFolder.h"
#include "Folder.h"
#include "engine/tree/Engine.h"
#include "framework/boot/KVX.h"
#include "framework/copy/CopyEnum.h"
#include "framework/copy/CopyManager.h"
#include "framework/media/AudioManager.h"
#include "framework/media/VideoManager.h"
#include "framework/save/SaveDataManager.h"
#include "services/local/LocalServices.h"

TEST(AppManager, LeadsToItsServicesAsLongAsItLives) {
  Folder folder;
  auto engine = std::make_unique<Engine>();
  engine->assets.Open(ContentFolder());
  auto& app = engine->Root().Add(std::make_unique<Object>("AppManager")).AddComponent<AppManager>();
  ASSERT_TRUE(app.Init(folder.path, LocalServices(*app.object, folder.path)));
  engine->Pause(true);  // before there is any music
  engine->Pause(false);
  app.BootUp();
  EXPECT_EQ(KVX.Save->Folder(), folder.path);
  EXPECT_EQ(KVX.Copy->GetCopy(CopyEnum::MAXED), KVX.Copy->GetCopy("MAXED"));

  KVX.Audio->LoadAudio("BGM_Earth", "BGM_Earth", AudioType::BGM);
  KVX.Audio->PlayBGM("BGM_Earth", 0);
  int ends = 0;
  app.StartRoutine(KVX.Video->PlayVideo(app.object, "film.mp4", nullptr, [&] { ++ends; }));
  // Gives up after 3000 turns, so a film that does not end fails the check below instead of
  // hanging the test.
  for (int i = 0; i < 3000 && !ends; ++i) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    engine->Step(1 / 60.f);
  }
  EXPECT_EQ(ends, 1);

  engine.reset();
  EXPECT_EQ(KVX.Save, nullptr);
}
