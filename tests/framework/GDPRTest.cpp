/*
 * Drives the consent pages, and the questions to the backend that come before them, with a backend
 * that stays silent until a test answers. The fixture boots the app with local services, swaps in
 * that backend and has templates loaded from the packaged content. Start hands the outcome
 * straight to KVX.GDPR, whereas CheckConsent has to ask for it first; both count in starts when
 * the game may go on. Pages change by sliding, so the tests wait between presses.
 */
#include <gtest/gtest.h>

#include "Folder.h"
#include "PackagedContent.h"
#include "core/startup/Loaders.h"
#include "engine/screen/Canvas.h"
#include "engine/script/Names.h"
#include "engine/tree/Engine.h"
#include "framework/boot/AppManager.h"
#include "framework/boot/GDPRManager.h"
#include "framework/boot/KVX.h"
#include "framework/media/PrefabManager.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/save/SaveDataManager.h"
#include "services/local/LocalBackend.h"
#include "services/local/LocalHome.h"
#include "services/local/LocalServices.h"

namespace {
// Answers when the test does.
struct SlowBackend : LocalBackend {
  using LocalBackend::LocalBackend;
  void CallFunction(const std::string&, const Entries&, Callback<bool, const Entries&> onEnd) override {
    questions.push_back(onEnd);
  }
  std::vector<Callback<bool, const Entries&>> questions;
};

struct Consent : testing::Test {
  Consent() {
    engine.assets.Open(PackagedContent());
    Providers services = LocalServices(*app.object, folder.path);
    services.backend = std::make_unique<SlowBackend>(*app.object->GetAll<LocalHome>().at(0));
    // Kept as a plain pointer, because Init takes over the providers that own the backend.
    backend = static_cast<SlowBackend*>(services.backend.get());
    EXPECT_TRUE(app.Init(folder.path, std::move(services)));
    auto& loaders =
        static_cast<Loaders&>(engine.Root().Add(std::make_unique<Object>()).Add(std::make_unique<Loaders>(engine)));
    KVX.Prefab->Init(
        [&loaders](const std::string& path, Object& parent) { return loaders.LoadTemplate(path, parent); });
  }

  void Start(bool answered, bool affected) {
    // Back to nought, so that a count of 1 later stands for this start alone.
    starts = 0;
    KVX.GDPR->Init([this] { ++starts; }, engine.Screens(), answered, affected);
  }
  bool Shows(const char* page) { return Names::FindVisible(engine.Root(), page); }
  void Press(const char* operation) {
    // The components of the panel are called by the operation's name, with an argument in brackets
    // where there is one, as in UI_SocialSwitchPressed(false).
    for (Object* object : Names::Find(engine.Root(), "PanelGDPR"))
      for (auto& component : object->Components()) component->Call(operation);
  }
  void Wait(float seconds) {
    for (; seconds > 0; seconds -= 1 / 60.f) engine.Step(1 / 60.f);
  }

  Folder folder;
  Engine engine;
  AppManager& app = engine.Root().Add(std::make_unique<Object>("AppManager")).AddComponent<AppManager>();
  SlowBackend* backend;
  int starts = 0;
};
}  // namespace

TEST_F(Consent, IsAskedForOnlyWhereItIsTheLaw) {
  Start(false, false);  // nobody knows: nothing is written
  EXPECT_EQ(starts, 1);
  EXPECT_FALSE(KVX.Save->HasKey("GDPRKey"));

  // Known to be outside the affected area: the game starts without a page, and the consent is
  // stored with all allowed.
  Start(true, false);
  EXPECT_EQ(starts, 1);
  EXPECT_EQ(KVX.Save->GetString("GDPRKey"),
            R"({"firstTimePlaying":false,"affectedArea":false,"analyticsEnabled":true,"supportEnabled":true,)"
            R"("advertisingEnabled":true,"facebookEnabled":true})");
  EXPECT_FALSE(Shows("PanelsRoot"));
  KVX.GDPR->Show(GDPRPopupShowSource::ButtonSetting);
  EXPECT_FALSE(Shows("PanelsRoot"));
  Wait(0.5f);
  EXPECT_TRUE(Shows("okButton"));  // the policy is not online yet
}

TEST_F(Consent, IsAskedAgainUntilAllIsAllowed) {
  Start(true, true);
  EXPECT_EQ(starts, 0);
  EXPECT_TRUE(Shows("PanelIntroduction"));

  Press("ANIM_PlayAnimPanelIntroToPanelDetail");
  Press("ANIM_PlayAnimPanelDetailToPanelDataSetting");  // too early: the pages still slide
  Wait(0.3f);
  EXPECT_TRUE(Shows("PanelDetail"));
  EXPECT_FALSE(Shows("PanelIntroduction") || Shows("PanelDataSetting"));
  Press("ANIM_PlayAnimPanelDetailToPanelDataSetting");
  Wait(0.3f);
  Press("UI_SocialSwitchPressed(false)");
  Press("UI_DataSettingConfirmPressed");
  Wait(0.3f);
  EXPECT_TRUE(Shows("PanelDataLimited"));
  EXPECT_EQ(starts, 0);
  Press("OnClosePressed");
  EXPECT_EQ(starts, 1);
  EXPECT_FALSE(Shows("PanelsRoot"));

  // The social switch was confirmed as off, so the next start asks again.
  Start(true, true);
  EXPECT_TRUE(KVX.GDPR->OnBackButton());  // the game waits for the answer
  EXPECT_TRUE(Shows("PanelIntroduction"));
  Press("OnAcceptPressed");
  EXPECT_EQ(starts, 1);
  EXPECT_FALSE(KVX.GDPR->OnBackButton());

  KVX.GDPR->Show(GDPRPopupShowSource::ButtonSetting);
  Press("UI_SocialSwitchPressed(false)");
  // Opened from the settings, the pages can be left with the back button, and that must not start
  // the game a second time.
  EXPECT_TRUE(KVX.GDPR->OnBackButton());
  EXPECT_FALSE(Shows("PanelsRoot"));
  EXPECT_EQ(starts, 1);

  KVX.GDPR->Show(GDPRPopupShowSource::ButtonSetting);
  Press("UI_SocialSwitchPressed(false)");
  Press("UI_DataSettingConfirmPressed");
  EXPECT_TRUE(KVX.GDPR->OnBackButton());  // while the pages slide
  // Opened again at once, it has to come back to the settings, whatever was still sliding.
  KVX.GDPR->Show(GDPRPopupShowSource::ButtonSetting);
  Wait(0.3f);
  EXPECT_TRUE(Shows("PanelDataSetting"));
  EXPECT_TRUE(KVX.GDPR->OnBackButton());

  Start(true, true);
  // All was accepted after the second start and that still stands, so nothing is asked.
  EXPECT_EQ(starts, 1);
  EXPECT_FALSE(Shows("PanelsRoot"));
}

TEST_F(Consent, IsSettledWithoutABackendThatKeepsSilent) {
  app.CheckConsent([this] { ++starts; }, engine.Screens());
  // Three questions, given up after about 10 seconds each, make some 30: still waiting at 29, over
  // at 31.
  Wait(29);
  EXPECT_EQ(starts, 0);
  Wait(2);
  EXPECT_EQ(starts, 1);
  EXPECT_EQ(backend->questions.size(), 3u);
  for (auto& question : backend->questions) question(true, {{"GDPRstatus", "True"}});
  Wait(1);
  EXPECT_EQ(starts, 1);
  EXPECT_FALSE(Shows("PanelsRoot"));
}

TEST_F(Consent, OfTheBackendsAnswersOnlyTheFirstCountsAndNoneThatIsLate) {
  std::string told;
  const auto ask = [&] {
    KVX.Firebase->GetServerTime([&](bool success, const std::string&) { told += success ? "time " : "failure "; });
    // Returns a copy, so the answer can still be given when later questions make the vector move
    // its elements.
    return backend->questions.back();
  };
  const auto early = ask();
  early(true, {{"timestamp", "1"}});
  early(false, {});
  // Longer than a question may take: one that was answered must not be reported as failed
  // afterwards.
  Wait(11);
  EXPECT_EQ(told, "time ");
  const auto late = ask();
  Wait(11);
  late(true, {{"timestamp", "1"}});
  EXPECT_EQ(told, "time failure ");
}
