/*
 * Opens the windows of a running game one after another and checks that they leave nothing behind,
 * that repeated taps spend no gems the player did not mean to spend, and that nothing stands in
 * front of the splash screen. The fixture keeps a table of how to open the windows that need data.
 * Its helpers tap through the engine's input and let frames pass, so that the game's own pointer
 * and buttons decide what a tap does. Tests return to the port between windows, because each check
 * counts on a clear screen.
 */
#include <algorithm>
#include <functional>
#include <map>
#include <set>

#include "core/GrownPort.h"
#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/Cost.h"
#include "core/economy/FeatureManager.h"
#include "core/save/CloudSaveData.h"
#include "core/save/CloudSaveDataPreview.h"
#include "core/save/CloudSaveDataSource.h"
#include "core/time/TriggerQueue.h"
#include "core/worlds/WorldSwitch.h"
#include "engine/screen/Careful.h"
#include "engine/sound/SoundSource.h"
#include "ground/hall/CounterItem.h"
#include "popups/boosts/PopupInventory.h"
#include "popups/boosts/PopupPermanentUpgrade.h"
#include "popups/managers/PanelAssignManager.h"
#include "popups/managers/PopupConfirmRollGacha.h"
#include "popups/managers/PopupGachaResult.h"
#include "popups/managers/PopupHrdItemDetail.h"
#include "popups/managers/PopupVIP.h"
#include "popups/missions/PopupGrandPrize.h"
#include "popups/offline/PopupOfflineEarning.h"
#include "popups/research/PopupEventResearch.h"
#include "popups/research/PopupExplorationResearch.h"
#include "popups/research/PopupResearchResult.h"
#include "progression/event/EventWorldManager.h"
#include "progression/managers/GachaManager.h"
#include "progression/managers/GachaType.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "progression/research/ExplorationManager.h"
#include "progression/research/ResearchManager.h"
#include "services/account/PopupCloudLoadDataOffer.h"
#include "services/account/PopupLoadDataConfirmation.h"
#include "services/account/PopupNoConnection.h"
#include "services/analytics/TrackingData.h"
#include "services/store/IAPType.h"
#include "services/store/PopupPromo.h"
#include "services/store/PopupStore.h"
#include "tutorial/TutorialManager.h"
#include "ui/Spot.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/SplashScreen.h"
#include "ui/panels/InstantUpgradeInfoPopup.h"
#include "ui/panels/PopupLevelUp.h"
#include "ui/panels/PopupNewCheckIn.h"

namespace {
// Every window of the game. It opens with ShowPopup, unless it needs something to show.
class Windows : public GrownPort {
public:
  void SetUp() override {
    GrownPort::SetUp();
    ui = game->uiManager;
    spot = &AddSpot(run.app->engine, vec2(0.5f));
    // World 1 is made open, built and already visited, so that a journey can go there.
    PlayerWorldData& mars = *player->GetWorldData(1);
    mars.unlocked = mars.buildFinish = true;
    mars.firstTimeOpen = false;
    game->eventWorldManager->LoadEventWorldData(true);
    game->eventWorldManager->InitManager();
    const auto nothing = [] {};
    // The key is the window itself, and Show looks it up here. The lambdas fetch their data when
    // they run, not now, so they still fit after a cloud load has replaced the player's data.
    opens = {
        {ui->popupConfirm, [this] { Ask("Leave?"); }},
        {ui->popupNewCheckIn, [this] { ui->popupNewCheckIn->Show("Rio", "", ""); }},
        {ui->popupLevelUp, [this] { ui->popupLevelUp->Show({.level = 25}); }},
        {ui->popupNoConnection, [this, nothing] { ui->popupNoConnection->ShowPopup(nothing); }},
        {ui->popupOfflineEarning, [this] { ui->ShowOfflineEarningPopup(1000, 3'600'000); }},
        {ui->popupCloudLoadDataOffer,
         [this] { ui->popupCloudLoadDataOffer->ShowPopup(CloudSaveDataSource::GooglePlay, {}, {}); }},
        {ui->popupHrdItemDetail, [this] { ui->popupHrdItemDetail->ShowPopup(Manager()); }},
        {ui->panelAssignManager, [this] { ui->panelAssignManager->ShowPopup(Manager()); }},
        {ui->popupConfirmRollGacha,
         [this, nothing] { ui->popupConfirmRollGacha->Show(GachaType::Gold, 300, 10, nothing); }},
        {ui->popupExplorationResearch, [this] { ui->ShowExplorationResearch(); }},
        {ui->popupEventResearch, [this] { ui->ShowPopupEventResearch(); }},
        {ui->popupGrandPrize, [this] { ui->ShowPopupGrandPrize(1); }},
        {ui->popupVIP, [this] { ui->ShowPopupVIP("test"); }},
        {ui->popupStore, [this] { ui->ShowStore(); }},
        {ui->popupPromo, [this] { ui->popupPromo->ShowPopup(IAPType::IAPOfflineEarning); }},
        {ui->popupResearchResult,
         [this, nothing] {
           ui->ShowResearchResult(*game->researchManager->GetResearchList(Buff::Target::Counter).front(), nothing);
         }},
    };
  }

  StaffData& Manager() const { return *game->staffManager->staffData.front(); }

  void Ask(const char* question) {
    ui->ShowConfirmDialog({question, "", [] {}});
  }

  void Show(Popup& window) {
    const auto opening = opens.find(&window);
    opening == opens.end() ? window.ShowPopup() : opening->second();
    EXPECT_TRUE(window.isShowing) << window.object->name;
  }

  void Open(Popup& window) {  // and a gem offer beside one of its buttons
    Show(window);
    const Cost missing(1e9, 0, 0, 0, 0);
    // This offer holds buttonAcceptOffer. If it outlives the window, WhatIsLeft finds that button
    // and reports a "bubble".
    ui->popupInstantUpgrade->ShowPopup(*spot, missing, missing, 60, {}, "", "");
    run.Play(0.6f);
  }

  // Reads the windows out of the fields of UIManager, so that a window gets tested as soon as it
  // has a field there. Fields whose object is no Popup are passed over.
  std::vector<Popup*> All() const {
    std::vector<Popup*> windows;
    for (auto& field : ui->fields)
      if (auto* window = field.object->Get<Popup>()) windows.push_back(window);
    return windows;
  }

  // The one that closes it, or else the first. A question on the way is answered.
  Button* WayOut(const Popup& window, const Popup& opened) const {
    // A confirm dialog that comes up while another window is being left is a question, and only
    // its confirm button leads on. When the dialog is itself the window under test, it is closed
    // like the others.
    const bool isOnTheWay = &window == ui->popupConfirm && &window != &opened;
    Button* first = nullptr;
    for (auto& field : window.fields) {
      auto* button = dynamic_cast<Button*>(field.object);
      if (!button || !Names::IsVisible(*button) || button->onClick.IsEmpty()) continue;
      std::string name(field.name);
      // Lower case lets "buttonClose" and "closeButton" match alike. It is the name of the field
      // that counts here, not that of the object.
      std::ranges::transform(name, name.begin(), tolower);
      if (name.find(isOnTheWay ? "confirm" : "close") != name.npos) return button;
      first = first ? first : button;
    }
    return first;
  }

  // Press and release fall into different frames, so that the engine sees the finger down before
  // it goes up. The pause comes after the release and belongs to whatever the tap has set off.
  void Tap(vec2 at, float pause) {
    Input& input = run.app->engine.input;
    input.Down(0, at);
    run.Step();
    input.Up(0, at);
    run.Play(pause);
  }
  // The third coordinate is 1 because this is a point: the shift in ToScreen has to count, not
  // just its scale.
  static vec2 MiddleOf(const Widget& widget) { return widget.ToScreen() * vec3(widget.Size() * 0.5f, 1); }
  void Tap(const Button& button) { Tap(MiddleOf(button), 0.6f); }

  // Somebody who taps on and on in the same place, whatever comes there.
  void TapHastily(vec2 at, int times) {
    constexpr float kPause = 17 / 60.f;  // s; with the tap 0.3
    for (int i = 0; i < times; ++i) Tap(at, kPause);
  }

  // Where it takes something from the player.
  std::vector<vec2> CostlyPlaces(Popup& window) {
    // Keeps a careful button only if the pointer finds that very object at its middle, so hidden
    // or covered ones drop out. The window must have finished opening by then. The results are
    // points on the screen, not widgets, and can be tapped again after the window has been closed
    // and reopened.
    std::vector<vec2> places;
    for (Careful* careful : window.object->GetAll<Careful>()) {
      const vec2 middle = MiddleOf(static_cast<Widget&>(*careful->object));
      if (run.app->engine.pointer.At(middle).object == careful->object) places.push_back(middle);
    }
    return places;
  }

  void GoBackToThePort(const Popup& opened) {
    // Takes turns between the back key and the buttons, since either may bring up something that
    // only the other removes. The limit of ten rounds turns a window that refuses to go into a
    // failure instead of an endless loop.
    for (int i = 0; i < 10 && game->IS_ON_UI(); ++i) {
      game->OnBackButtonPressed();
      run.Play(0.6f);
      LeaveByButtons(opened);
    }
    // A failed ASSERT leaves only this helper; the test that called it goes on.
    ASSERT_FALSE(game->IS_ON_UI()) << game->GetCurrentUI();
  }

  void LeaveByButtons(const Popup& opened) {
    // Goes over the windows several times, because a tap can open a question in a window that this
    // round has already passed.
    for (int i = 0; i < 5 && game->IS_ON_UI(); ++i)
      for (Popup* window : All()) {
        // Asked right before each tap, as the tap before may have closed this window too.
        if (!window->isShowing) continue;
        if (const Button* button = WayOut(*window, opened)) Tap(*button);
      }
  }

  void Travel(int world) {
    game->worldSwitch->SwitchWorld(world);
    EXPECT_TRUE(Arrives());
  }

  void LoadFromCloud() {
    // The cloud gets the player's present data with empty tracking data, so the load brings back
    // the state that was there before it.
    run.LoadFromCloud(ToJson(CloudSaveData{game->userData, std::make_shared<TrackingData>()}));
    EXPECT_TRUE(Arrives());
    // `player` points into the user data, which the load may exchange, so it has to be fetched
    // again.
    player = game->userData->gameplayData.get();
  }

  // Names everything that should have gone, each with a space in front, such as " bubble loop"; an
  // empty string means that the port is clear. The 0.6 s at the start give closing windows time to
  // finish.
  std::string WhatIsLeft() {
    run.Play(0.6f);
    std::string left;
    const auto look = [&left](bool is, const std::string& name) { left += is ? " " + name : ""; };
    look(game->triggerQueue->IsLocked(), "lock of " + game->GetCurrentUI());
    look(!game->cloudSave->MayGuide(), "hold");
    look(IsVisible("buttonAcceptOffer"), "bubble");
    // Either sign is enough: a window that no longer counts as showing but whose object is still
    // active is found as well.
    for (Popup* window : All()) look(window->isShowing || window->object->IsActiveInTree(), window->object->name);
    // Only loops are looked for, since other sounds end by themselves, and music may go on.
    for (SoundSource* sound : run.app->engine.Root().GetAll<SoundSource>())
      look(sound->loop && sound->IsPlaying() && !sound->clip->IsMusic(), "loop");
    return left;
  }

  UIManager* ui = nullptr;
  Widget* spot = nullptr;
  std::map<Popup*, std::function<void()>> opens;
};
}  // namespace

// Every window is opened once for each way of leaving it. The buttons are tried after each way,
// because a way may bring up a question or leave the window standing; for the first way they do
// all the work.
TEST_F(Windows, LeaveNothingBehindWhicheverWayTheyGo) {
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"its button", [] {}},
      {"the back key", [this] { game->OnBackButtonPressed(); }},
      {"a journey", [this] { Travel(game->IsIn(World::Earth) ? 1 : 0); }},
      {"a cloud load", [this] { LoadFromCloud(); }},
  };
  // Without this check, something left over from the start would be blamed on the first window.
  ASSERT_EQ(WhatIsLeft(), "");
  for (Popup* window : All())
    for (auto& [way, leave] : ways) {
      if (window == ui->popupLoadingSwitchWorld) break;  // that one is the way
      Open(*window);
      leave();
      LeaveByButtons(*window);
      EXPECT_EQ(WhatIsLeft(), "") << window->object->name << " left by " << way;
    }
}

// Looks for the costly places of each window first, then opens it anew for each of them, because
// the taps have to start right at the opening. Three taps within 0.9 s must cost nothing. After a
// second of rest one tap may buy, but the two that follow at once must not buy again.
TEST_F(Windows, TakeNothingFromAHastyFingerButWhatItMeant) {
  constexpr int kRich = 1'000'000;  // nobody is asked before such a player pays
  game->featureManager->UnlockAllFeature();
  int costly = 0;
  for (Popup* window : All()) {
    if (window == ui->popupLoadingSwitchWorld) continue;
    Show(*window);
    run.Play(1);
    const std::vector<vec2> places = CostlyPlaces(*window);
    costly += int(places.size());
    GoBackToThePort(*window);
    for (vec2 place : places) {
      SCOPED_TRACE(window->object->name);
      // Filled up for each place, since the tap at the place before may have spent some.
      player->currentGems = kRich;
      Show(*window);
      TapHastily(place, 3);
      EXPECT_EQ(player->currentGems, kRich);
      run.Play(1);
      TapHastily(place, 1);
      // May be less than kRich: the tap after the rest is allowed to pay. Only a further loss
      // counts as a failure.
      const int left = player->currentGems;
      TapHastily(place, 2);
      EXPECT_EQ(player->currentGems, left);
      GoBackToThePort(*window);
    }
  }
  // Guards against a test that passes because it found hardly any buttons to tap.
  EXPECT_GT(costly, 10);
}

// Each careful button stays where it is while it comes to mean something else.
TEST_F(Windows, TakeNothingForWhatHasJustComeUnderAFinger) {
  // Counts the clicks that reach the object, apart from what the button's own handler does with
  // them.
  struct Answered : Component {
    int times = 0;
    void OnPointerClick(const Touch&) override { ++times; }
  };
  using enum CloudSaveDataSource;
  const auto nothing = [] {};
  const auto offer = [this](double money) {
    const Cost missing(money, 0, 0, 0, 0);
    ui->popupInstantUpgrade->ShowPopup(*spot, missing, missing, 0, {}, "", "");
  };
  const auto send = [this](ExplorationLength length) {
    // The exploration under way is cleared first, so that a second call can put one of another
    // length in its place while the page stays open.
    game->explorationManager->StopTimer();
    player->explorationItem->currentExploration->Initialized = false;
    game->explorationManager->StartExploration(game->explorationManager->GetNextExploration(length));
    ui->popupExplorationResearch->RefreshExplorationPage();
  };
  // `open` brings the button up with one meaning; `change` gives it another one while it stays on
  // the screen.
  const struct {
    const char* button;
    std::function<void()> open, change;
  } cases[] = {
      {"popupConfirm/buttonConfirm", [&] { Ask("Leave?"); }, [&] { Ask("Pay?"); }},
      {"popupConfirmRollGacha/buttonConfirm",
       [&] { ui->popupConfirmRollGacha->Show(GachaType::Silver, 100, 10, nothing); },
       [&] { ui->popupConfirmRollGacha->Show(GachaType::Gold, 300, 10, nothing); }},
      {"popupLoadDataConfirmation/buttonProceed", [&] { ui->popupLoadDataConfirmation->ShowPopup(GooglePlay, {}, {}); },
       [&] { ui->popupLoadDataConfirmation->ShowPopup(FB, {}, {}); }},
      {"popupCloudLoadDataOffer/buttonProceed", [&] { ui->popupCloudLoadDataOffer->ShowPopup(GooglePlay, {}, {}); },
       [&] { ui->popupCloudLoadDataOffer->ShowPopup(FB, {}, {}); }},
      {"buttonAcceptOffer", [&] { offer(1e9); }, [&] { offer(2e9); }},
      {"elementItemRow[0]/buyButton", [&] { ui->ShowStoreAtElement(); }, [&] { ui->ForceRefreshStore(); }},
      {"useButton", [&] { ui->ShowInventoryPopup(); },
       [&] {
         // Without the first stack, the one with 5 pieces of power 60 comes under the same button.
         player->inventory.erase(player->inventory.begin());
         ui->popupInventory->RefreshGrid();
       }},
      {"buttonUpgrade", [&] { ui->popupPermanentUpgrade->ShowPopup(); },
       [&] {
         for (auto& owned : player->permanentBoosterSaveData) owned.level = 1;
         ui->popupPermanentUpgrade->Reset();
       }},
      {"resetButton", [&] { ui->ShowExplorationResearch(); },
       [&] {
         game->explorationManager->AdvanceCycles();
         ui->popupExplorationResearch->RefreshExplorationPage();
       }},
      {"skipOngoingExplorationButton", [&] { send(ExplorationLength::Medium), ui->ShowExplorationResearch(); },
       [&] { send(ExplorationLength::Long); }},
      {"ButtonRerollGem",
       [&] {
         // The cover of the reveal has to be clicked away first, or the pointer would hit it
         // instead of the button.
         game->gachaManager->RollGacha(GachaType::Silver, false, true);
         while (IsVisible("AnimationCover")) run.Click("AnimationCover");
       },
       [&] { ui->popupGachaResult->Show(GachaType::Gold, {&Manager()}); }},
  };
  // Every careful button that the test accounts for: these, and the ones that the loop adds from
  // the cases.
  std::set<std::string> known{
      "GP_GemsButton",   "gemButton",          "upgradeAutoFinishButton",
      "ButtonRerollAds", "boosterSpeedButton", "boosterCapacityButton"};  // these mean the same while they stand
  player->currentGems = 1'000'000;
  player->inventory = {{.type = BoosterType::TimeWarp, .count = 3, .power = 30},
                       {.type = BoosterType::TimeWarp, .count = 5, .power = 60}};
  run.main->gameConfig->generalConfig.explorationSkipUseGems = true;
  game->featureManager->UnlockAllFeature();
  for (auto& [name, open, change] : cases) {
    SCOPED_TRACE(name);
    // Keeps what follows the slash: "popupConfirm/buttonConfirm" gives "buttonConfirm". A name
    // without a slash stays whole, because npos + 1 is 0.
    known.insert(std::string(name).substr(std::string(name).find('/') + 1));
    // Naming the store as the opened window makes a confirm dialog of the case before count as a
    // question, which is then answered.
    GoBackToThePort(*ui->popupStore);
    open();
    Button* button = nullptr;
    // Waits until the pointer finds the button and the hit is no longer early. Otherwise the
    // refusal below could come from the opening and would say nothing about the change.
    ASSERT_TRUE(run.PlayUntil([&, name = name] {
      button = dynamic_cast<Button*>(Names::FindVisible(run.app->engine.Root(), name));
      if (!button) return false;
      const Hit hit = run.app->engine.pointer.At(MiddleOf(*button));
      return hit.object == button && !hit.early;
    }));
    // A reference into the component, so it shows the count as it grows.
    const int& answered = button->AddComponent<Answered>().times;
    change();
    Tap(MiddleOf(*button), 0.1f);
    EXPECT_EQ(answered, 0);
    for (int i = 0; i < 5; ++i) {  // while times and prices fall, on a slow machine
      run.Play(0.2f);
      run.app->engine.clock.Skip(1700);
    }
    // After the rest the tap must count again: numbers that merely fall may not keep the button
    // shut.
    Tap(*button);
    EXPECT_EQ(answered, 1);
  }
  // A careful button that has neither a case nor an entry in `known` fails here, so a new one has
  // to be added to one of them.
  for (Careful* careful : run.app->engine.Root().GetAll<Careful>())
    EXPECT_TRUE(known.contains(careful->object->name)) << careful->object->name;
}

TEST_F(Windows, AskForNoTapWhereTheNextOneTakesGems) {
  player->currentGems = 1'000'000;
  // Waits for the invitation, then taps 40 times at 0.3 s each on the place where it stood, 12 s
  // in all, whatever comes there later. The place is worked out once, before the first tap.
  const auto obey = [this](const char* invitation, float height = 0.5f) {
    ASSERT_TRUE(run.PlayUntil([&] { return IsVisible(invitation); })) << invitation;
    run.Play(0.5f);
    auto& widget = dynamic_cast<Widget&>(*Names::FindVisible(run.app->engine.Root(), invitation));
    const int gems = player->currentGems;
    TapHastily(widget.ToScreen() * vec3(widget.Size() * vec2(0.35f, height), 1), 40);
    EXPECT_EQ(player->currentGems, gems) << invitation;
  };
  game->featureManager->UnlockAllFeature();
  ui->ShowStore();
  game->activityManager->OnBuyElementPack(run.main->gameConfig->elementPackConfigs[1], true);
  obey("popupElement/claimButton");
  // Shows that the taps did lead on to the button that takes gems; gems that stay the same would
  // prove little without it.
  EXPECT_TRUE(IsVisible("elementItemRow[1]/buyButton"));
  game->gachaManager->RollGacha(GachaType::Gold, false, true);
  obey("tapToSkipText");
  EXPECT_TRUE(IsVisible("ButtonRerollGem"));
  run.main->gameConfig->generalConfig.explorationSkipUseGems = true;
  ui->ShowExplorationResearch();
  obey("BeginExplorationButton", 0.98f);
  EXPECT_TRUE(IsVisible("skipOngoingExplorationButton"));
}

TEST_F(Windows, SwapNoManagersForAFingerThatGoesOnTappingThroughTheReveal) {
  const int gems = player->currentGems = 1000;
  game->featureManager->UnlockAllFeature();
  game->gachaManager->RollGacha(GachaType::Gold, false, true);
  // Find rather than FindVisible, since the place is needed while the reveal may still hide the
  // button. The 60 taps then go on for 18 s, through the reveal and beyond it.
  const auto& swap = dynamic_cast<Widget&>(*run.app->engine.Root().Find("ButtonRerollGem"));
  TapHastily(MiddleOf(swap), 60);
  EXPECT_TRUE(IsVisible("ButtonRerollGem"));
  EXPECT_EQ(player->currentGems, gems);
}

// The next stack moves to the place of one that is used up.
TEST_F(Windows, UseUpNoLuggageThatAHastyFingerDidNotMean) {
  player->inventory = {{.type = BoosterType::TimeWarp, .count = 3, .power = 30},
                       {.type = BoosterType::TimeWarp, .count = 5, .power = 60}};
  Show(*ui->popupInventory);
  run.Play(1);
  // Three of the five taps use up the first stack. The other two land on the stack that has moved
  // there and must leave its 5 pieces alone.
  TapHastily(MiddleOf(dynamic_cast<Widget&>(*Names::FindVisible(run.app->engine.Root(), "useButton"))), 5);
  ASSERT_EQ(player->inventory.size(), 1u);
  EXPECT_EQ(player->inventory[0].count, 5);
}

TEST_F(Windows, AndButtonsLeaveTheSignFreeThatExpandsTheHall) {
  for (int i = 0; i < 4; ++i) {
    auto gate = std::make_shared<CounterItem>();
    gate->id = i, gate->isActive = gate->isAuto = true;
    player->GetWorldData(1)->counters.push_back(gate);
  }
  game->featureManager->UnlockAllFeature();
  Travel(1);
  run.Play(1);
  ASSERT_TRUE(IsVisible("hudEvent/buttonEventShowDetail"));
  const auto& sign =
      dynamic_cast<Widget&>(*Names::FindVisible(run.app->engine.Root(), "objUpgradeCanvas/buttonUpgrade"));
  // Nine points, at 10, 50 and 90 percent of each side, because a button that covers only a corner
  // would not show at the middle.
  for (float x : {0.1f, 0.5f, 0.9f})
    for (float y : {0.1f, 0.5f, 0.9f})
      EXPECT_EQ(run.app->engine.pointer.At(sign.ToScreen() * vec3(sign.Size() * vec2(x, y), 1)).object, &sign);
}

TEST(Start, ShowsNothingInFrontOfTheSplash) {
  RunningGame game;
  game.Play(1);
  // The splash is only expected while the game is not ready yet, so the test stops here if loading
  // was faster.
  ASSERT_FALSE(game.main->gameManager->IS_GAME_READY);
  const Object& splash = *game.main->gameManager->uiManager->splashScreen->object;
  ASSERT_TRUE(splash.IsActiveInTree());
  const auto& screens = splash.Parent()->Children();
  // Later siblings lie in front, so the check begins one behind the splash and leaves those before
  // it alone.
  for (size_t i = size_t(splash.SiblingIndex()) + 1; i < screens.size(); ++i)
    EXPECT_FALSE(screens[i]->IsActive()) << screens[i]->name;
}
