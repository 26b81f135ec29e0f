/*
 * Walks through the windows of a running game in two languages and on four screen shapes, looking
 * for texts that do not fit and for texts or buttons that are partly off the screen. Speak sets
 * the language while the game starts, then the test opens one window after another, lets it settle
 * with Play and calls Look. What Look finds gathers in one set and turns into failures only at the
 * end, so a single run reports the faults of the whole walk.
 */
#include <gtest/gtest.h>

#include "RunningGame.h"
#include "core/startup/Loaders.h"
#include "core/time/TimeManager.h"
#include "engine/base/Format.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/script/Names.h"
#include "engine/tree/Engine.h"
#include "framework/boot/KVX.h"
#include "framework/copy/CopyManager.h"
#include "popups/managers/PanelAssignManager.h"
#include "popups/managers/PopupConfirmRollGacha.h"
#include "popups/managers/PopupGachaResult.h"
#include "popups/managers/PopupHrd.h"
#include "popups/managers/PopupHrdItemDetail.h"
#include "popups/managers/PopupStaffPicker.h"
#include "popups/research/PopupElement.h"
#include "popups/research/PopupExplorationResearch.h"
#include "popups/research/PopupResearchResult.h"
#include "progression/event/EventWorldManager.h"
#include "progression/managers/GachaType.h"
#include "progression/managers/StaffData.h"
#include "progression/managers/StaffManager.h"
#include "progression/research/ExplorationLength.h"
#include "progression/research/ExplorationManager.h"
#include "progression/research/ResearchItem.h"
#include "progression/research/ResearchManager.h"
#include "ui/Spot.h"
#include "ui/frame/Popup.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/InstantUpgradeInfoPopup.h"

// Serves both as the name of the test and in the file names of the pictures, for example
// "English1080x2340". GoogleTest wants such names made of letters, digits and underscores, hence
// no space or dash.
static std::string NameOf(const std::tuple<LangSupport, ivec2>& walk) {
  auto [language, shape] = walk;
  return Format("{0}{1}x{2}", language == LangSupport::EN ? "English" : "Indonesian", shape.x, shape.y);
}

// Opens every window of a running game on screens of all shapes and looks whether its words and buttons are all there.
// With SCREEN_PICTURES=FOLDER it also takes a picture of each, to look at.
class ScreenWalk : public testing::TestWithParam<std::tuple<LangSupport, ivec2>> {
public:
  ScreenWalk() { game.StartLike("grown_port", shape); }  // which has long figures to show
  void Speak(LangSupport language) {
    // The copy manager and the layout loader are changed as soon as the config has arrived and
    // before the game is asked whether it is ready, so that the screens get their words in the
    // wanted language.
    ASSERT_TRUE(game.PlayUntil([this] { return game.main->gameConfig != nullptr; }));
    LayoutLoader& layouts = game.main->loaders->layouts;
    layouts.SetTexts({});
    KVX.Copy->ChangeLanguage(language);
    // GetCopy answers "null" for a name it has no words for. Passing that on as a text would put
    // the word itself on the screen, so it becomes an empty optional.
    layouts.SetTexts([](const std::string& name) {
      const std::string& text = KVX.Copy->GetCopy(name);
      return text == "null" ? std::nullopt : std::optional(text);
    });
    ASSERT_TRUE(game.IsReady());
    game.Play(2);
  }

  void Look(const std::string& screen) {
    for (Widget* widget : game.app->engine.Screens().GetAll<Widget>()) {
      if (!Names::IsVisible(*widget)) continue;
      auto* text = dynamic_cast<Text*>(widget);
      const std::string name = screen + ": " + Names::Of(*widget) + (text ? " \"" + text->PlainText() + '"' : "");
      if (text && !text->Layout().IsWhole()) faults.insert(name + " does not fit");
      // An empty text shows nothing that could be cut off, and widgets that are neither text nor
      // button, such as backgrounds, may well reach over the edge.
      if ((text ? !text->PlainText().empty() : dynamic_cast<Button*>(widget) != nullptr) && IsCutOff(*widget))
        faults.insert(name + " reaches over the edge of the screen");
    }
    if (const char* folder = std::getenv("SCREEN_PICTURES"))
      game.app->Look().Save(std::filesystem::path(folder) / (screen + " " + NameOf(GetParam()) + ".png"));
  }

  // Experts of the highest level, whose figures are the longest.
  void LookAtManagers() {
    GameManager& root = *game.main->gameManager;
    UIManager& ui = *root.uiManager;
    std::vector<StaffData*> experts;
    // The level goes to the whole staff, but only gatekeepers of the highest rarity used here are
    // collected. At least three are needed, as experts[2] is used below.
    for (auto& staff : root.staffManager->staffData) {
      staff->SaveData->level = 10;
      if (staff->DBData.rarity == ManagerRarity::Super && staff->DBData.station == StationName::GateKeeper)
        experts.push_back(staff.get());
    }
    // Gates 0 and 1 get the first two experts, which leaves experts[2] without a post from this
    // loop when the panel of posts opens for it.
    for (int gate = 0; gate < 2; ++gate) root.staffManager->AssignManager(nullptr, experts[gate], gate);

    ui.ShowHrd();
    // Time for the window to arrive. One that is still sliding in would be partly outside and
    // count as cut off.
    game.Play(0.6f);
    Look("gallery");
    ui.popupHrd->ClosePopup();
    ui.popupHrdItemDetail->ShowPopup(*experts[0]);
    game.Play(0.6f);
    Look("manager");
    ui.popupHrdItemDetail->ClosePopup();
    ui.panelAssignManager->ShowPopup(*experts[2]);
    game.Play(0.6f);
    Look("posts");
    ui.panelAssignManager->ClosePopup();
    ui.popupStaffPicker->ShowTicketingStaffPicker(0);
    game.Play(0.6f);
    Look("picker");
    // State and timer are set by hand so that the open picker shows a resting expert with a long
    // remaining time: 3,599,000 ms are 59 minutes and 59 seconds.
    experts[0]->SaveData->state = StaffState::SkillCooldown;
    experts[0]->SaveData->effectActiveTime->Set(3'599'000, root.timeManager->now, *root.timeManager);
    game.Play(0.1f);
    Look("picker, resting");
    ui.popupStaffPicker->ClosePopup();
    ui.popupConfirmRollGacha->Show(GachaType::Silver, 150, 2, {});
    game.Play(0.6f);
    Look("recruitment");
    ui.popupConfirmRollGacha->ClosePopup();
    ui.popupGachaResult->Show(GachaType::Silver, experts);
    // This window is looked at three times, because what it shows changes with time and again
    // after the click on its button.
    game.Play(4);
    Look("found");
    game.Play(10);
    Look("new team");
    game.Click("popupGachaResult/ButtonClose");
    game.Play(3);
    Look("found again");
  }

  // Research with its longest names, and an expedition on its way there and back.
  void LookAtOres() {
    GameManager& root = *game.main->gameManager;
    UIManager& ui = *root.uiManager;
    for (Buff::Target station : {Buff::Target::Counter, Buff::Target::Train, Buff::Target::Rocket}) {
      // Takes the last item of each station's list, which must not be empty. The window stays open
      // between the stations and is only shown anew with another item.
      const ResearchItem& last = *root.researchManager->GetResearchList(station).back();
      ui.ShowExplorationResearch(true, &last);
      game.Play(0.6f);
      Look("research " + last.id);
    }
    ui.ShowResearchResult(*root.researchManager->GetResearchList(Buff::Target::Counter).back(), {});
    game.Play(4);
    Look("research found");
    ui.popupResearchResult->ClosePopup();
    ui.popupExplorationResearch->ClosePopup();

    ExplorationManager& expeditions = *root.explorationManager;
    expeditions.StartExploration(expeditions.GetNextExploration(ExplorationLength::Long));
    ui.ShowExplorationResearch(false);
    game.Play(3);
    Look("expedition");
    // Brings the expedition back at once, so that the claim button can be clicked without playing
    // through the long journey.
    expeditions.SkipTimeCurrentExploration(true);
    game.Play(1.2f);
    Look("expedition, back");
    game.Click("explorationClaimButton");
    game.Play(1);
    Look("ore");
    game.Play(10);
    Look("ores");
    ui.popupElement->ClosePopup();
    ui.popupExplorationResearch->ClosePopup();
  }

  // Partly: what lies completely outside is waiting there for its turn.
  bool IsCutOff(const Widget& widget) const {
    // A mask clips what lies beneath it, so the rows of a scrolled list may hang over the edge
    // without being a fault.
    for (const Widget* around = widget.Around(); around; around = around->Around())
      if (dynamic_cast<const Mask*>(around)) return false;
    const vec2 screen = game.app->engine.device.pixels, size = widget.Size();
    // Starts with an inverted box that each corner widens. A widget wholly beyond the right edge
    // leaves low.x at screen.x, and one wholly beyond the left leaves high.x at 0, so neither
    // counts as seen. Going over all four corners keeps this right for turned or scaled widgets.
    vec2 low = screen, high{0};
    for (vec2 corner : {vec2(0), vec2(size.x, 0), vec2(0, size.y), size}) {
      const vec2 pixel = widget.ToScreen() * vec3(corner, 1);
      low = glm::min(low, pixel), high = glm::max(high, pixel);
    }
    // One pixel of tolerance absorbs rounding. On a screen 1080 wide, a button from 1000 to 1080.5
    // passes, one from 1000 to 1085 is cut off, and one from 1080 to 1400 is not seen at all.
    const bool isSeen = high.x > 1 && high.y > 1 && low.x < screen.x - 1 && low.y < screen.y - 1;
    return isSeen && (low.x < -1 || low.y < -1 || high.x > screen.x + 1 || high.y > screen.y + 1);
  }

  const ivec2 shape = std::get<1>(GetParam());
  RunningGame game{RunningGame::Later()};
  // A set, so a fault met twice under the same screen and name is reported once.
  std::set<std::string> faults;
};

TEST_P(ScreenWalk, FindsNothingCutOff) {
  // Has to come first: it waits for the game to get ready, and the steps below reach straight into
  // its managers.
  Speak(std::get<0>(GetParam()));
  Look("hud");
  EventWorldManager& event = *game.main->gameManager->eventWorldManager;
  event.LoadEventWorldData(true);
  event.InitManager();
  // These windows are opened without any data. Those that need an expert, a research item or a
  // price get their own steps further down.
  for (Popup* popup : game.app->engine.Screens().GetAll<Popup>()) {
    popup->ShowPopup();
    game.Play(0.6f);
    Look(popup->object->name);
    popup->ClosePopup(true);
    game.Play(0.6f);
  }
  LookAtManagers();
  LookAtOres();
  // A billion in money makes the figure long, and one of each other kind fills the remaining
  // places.
  const Cost missing(1e9, 1, 1, 1, 1);
  game.main->gameManager->uiManager->popupInstantUpgrade->ShowPopup(AddSpot(game.app->engine, {0.9f, 0.5f}), missing,
                                                                    missing, 60, {}, "", "");
  game.Play(0.6f);
  // Makes sure that the offer did open, since Look would find no fault in a bubble that is not
  // there.
  EXPECT_TRUE(Names::FindVisible(game.app->engine.Root(), "buttonAcceptOffer"));
  Look("gem offer");
  for (auto& fault : faults) ADD_FAILURE() << fault;
}
// Two languages on four shapes make eight walks, each with a game of its own.
INSTANTIATE_TEST_SUITE_P(Shapes, ScreenWalk,
                         testing::Combine(testing::Values(LangSupport::EN, LangSupport::ID),
                                          testing::Values(ivec2(1080, 1920), ivec2(1080, 2340), ivec2(1080, 2520),
                                                          ivec2(1440, 1920))),
                         [](auto& info) { return NameOf(info.param); });
