#include <gtest/gtest.h>

#include "RunningGame.h"
#include "core/save/UserData.h"
#include "engine/base/Enum.h"
#include "engine/screen/Widget.h"
#include "engine/script/TapPoint.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "tutorial/TutorialEvent.h"

namespace {

// Somebody whom the guide has brought as far as this step.
struct Guided : RunningGame {
  Guided(const char* story, TutorialEvent step, ivec2 size) {
    StartLike(story, size);
    PlayUntil([this] { return main->userData != nullptr; });
    for (size_t done = 0; done < size_t(step); ++done) main->userData->gameplayData->tutorialDatas[done].flags = 1;
    IsReady();
  }
  void Tap(vec2 at) {
    app->engine.input.Down(0, at);
    Step();
    app->engine.input.Up(0, at);
    Play(1);
  }
  const Widget* Light() { return static_cast<const Widget*>(Names::FindVisible(app->engine.Root(), "spotlight")); }
  void TapLight() {
    ASSERT_TRUE(PlayUntil([this] { return Light(); }));
    Play(1);
    Tap(Light()->ScreenPosition());
  }
  // A point in the light for each thing that takes a finger there.
  std::vector<vec2> PlacesInLight() {
    constexpr int kGrid = 24;
    std::map<const void*, vec2> places;
    for (int i = 0; i < kGrid * kGrid; ++i) {
      const vec2 share = (vec2(i % kGrid, i / kGrid) + 0.5f) / float(kGrid);
      const vec2 at = Light()->ToScreen() * vec3(share * Light()->Size(), 1);
      if (const Hit hit = app->engine.pointer.At(at)) places.emplace(hit.receiver ? (void*)hit.receiver : hit.object, at);
    }
    std::vector<vec2> found;
    for (auto& [taker, at] : places) found.push_back(at);
    return found;
  }
};

}  // namespace

TEST(GuideLights, LieOnWhatTheGuideAsksForOnEveryScreen) {
  using enum TutorialEvent;
  const std::pair<const char*, TutorialEvent> stories[] = {{"guide_ores", FirstCoffeeTime},
                                                           {"guide_ores", FirstExploration},
                                                           {"guide_managers", IntroRecruitment},
                                                           {"vip", FirstVIP},
                                                           {"guide_map", WorldMap}};
  for (const ivec2 size : {ivec2(1080, 1920), ivec2(1080, 2400), ivec2(2560, 1080)})
    for (auto [story, step] : stories) {
      Guided player(story, step, size);
      player.TapLight();
      EXPECT_TRUE(player.main->gameManager->IS_ON_UI()) << Enum::Name(step) << " on " << size.x << " x " << size.y;
    }
}

TEST(GuideLights, ShowTheFirstManagerThoughBetterOnesAreFree) {
  Guided player("guide_managers", TutorialEvent::FirstStaffManager, {1080, 2400});
  StaffManager& managers = *player.main->gameManager->staffManager;
  for (auto& manager : managers.staffData)
    if (manager->DBData.station == StationName::GateKeeper) managers.UnlockManager(manager->DBData.id);
  player.TapLight();
  player.Play(1);
  player.Tap(TapPoint::Of(player.app->engine, "popupStaffPicker/ItemPrefab/ButtonSelect"));
  EXPECT_TRUE(managers.GetStaffData("m001")->IsPlaced());
}
