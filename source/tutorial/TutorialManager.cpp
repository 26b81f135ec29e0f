/*
 * Leads the player through the tutorial steps one at a time and keeps their state in the save.
 * While no step runs, DoUpdate looks for the next; ShowTutorial prepares the screen and starts
 * Walk, which runs the step and then finishes it. `running` holds back further steps until the
 * overlay has had time to leave. InitTutorialDatas has to come first, as the records are reached
 * by the step's index. A step cut off by StopCoroutine is cleared up in the next Reset.
 */
#include "tutorial/TutorialManager.h"

#include <algorithm>

#include "core/data/DBManager.h"
#include "core/data/SoundManager.h"
#include "core/economy/FeatureManager.h"
#include "core/save/CloudSave.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "engine/base/Enum.h"
#include "engine/tree/Engine.h"
#include "ground/camera/CameraController.h"
#include "services/analytics/TrackingHandler.h"
#include "services/store/PopupStore.h"
#include "tutorial/TutorialSteps.h"
#include "ui/frame/MenuHandler.h"
#include "ui/frame/UIManager.h"
#include "ui/hud/HUD.h"
#include "ui/panels/PopupNewCheckIn.h"

// Not combined: finishing a step overwrites Begun, which is why IsBegun compares the whole value.
enum Flag { Finished = 1, Begun = 2 };

TutorialManager::TutorialManager() : tutorials(TutorialSteps()) {}
TutorialManager::~TutorialManager() = default;

void TutorialManager::Init() {
  InitTutorialDatas();
  running = false;
  // Comes after the records are made, since skipping marks only those that exist.
  if (game->dbManager->GetDBConfigValue(DBConfigType::SkipTutorial)) SkipAllTutorial();
}

// Nothing else would free the player from a step that was stopped.
void TutorialManager::Reset() {
  InitTutorialDatas();
  // Reads and clears the mark at once, so a second Reset does not stop the same step again.
  if (!std::exchange(isStopped, false)) return;
  tutorials[size_t(currTutorial)]->OnStopped(*game);
  game->uiManager->tutorialUI->Hide();
  running = false;
  game->SetOnTutorial(false);
}

// ---- what is saved

uint32_t TutorialManager::Hash(std::string_view name) {
  uint32_t hash = 0;
  // The product wraps at 32 bits. "a" gives 97, as the first product is 0. Saved records hold
  // these values, so changing the sum or renaming a step loses its progress.
  for (unsigned char c : name) hash = hash * 2166136261u ^ c;
  return hash;
}

// Saves of other versions know other steps: each is found by its name. Records without a name go by their place.
void TutorialManager::InitTutorialDatas() {
  auto& saved = game->userData->gameplayData->tutorialDatas;
  std::vector<TutorialData> datas(kSteps);
  for (size_t i = 0; i < kSteps; ++i) {
    const uint32_t hash = Hash(Enum::Name(TutorialEvent(i)));
    const bool isInPlace = i < saved.size() && (saved[i].hashString == hash || !saved[i].hashString);
    // If a step has moved from place 3 to 5, saved[5] carries another hash and the search finds
    // the flags at 3. A step the save does not know starts with 0.
    const auto found = isInPlace ? saved.begin() + long(i) : std::ranges::find(saved, hash, &TutorialData::hashString);
    datas[i] = {.flags = found == saved.end() ? 0 : found->flags, .hashString = hash};
  }
  // Replaced only now, because the loop still searches the old list. From here on there is one
  // record for each step, in enum order.
  saved = std::move(datas);
}

TutorialData& TutorialManager::Data(TutorialEvent step) const {
  return game->userData->gameplayData->tutorialDatas.at(size_t(step));
}

bool TutorialManager::IsDone(TutorialEvent step) const {
  const auto& saved = game->userData->gameplayData->tutorialDatas;
  // Checks the size itself, so it answers false for a missing record where Data would throw.
  return size_t(step) < saved.size() && (saved[size_t(step)].flags & Finished);
}

bool TutorialManager::IsBegun(TutorialEvent step) const { return Data(step).flags == Begun; }

void TutorialManager::SetBegun(TutorialEvent step) {
  Data(step).flags = Begun;
  Save();
}

// The flags already lie in the user data; this has the features checked against them.
void TutorialManager::Save() { game->featureManager->CheckUnlock(); }

// ---- one step after another

// Between two steps that follow one another, no notice flashes up.
void TutorialManager::DoUpdate(float) {
  if (game->cloudSave->MayGuide() && !running && !game->camController->isAnimating) BeginNext();
  // Comes after BeginNext, so the camera is not given back in the very update in which a step
  // starts.
  if (!running) game->camController->GiveBack();
  game->uiManager->hud->LetNoticesWait(running);
}

void TutorialManager::BeginNext() {
  for (size_t i = 0; i < kSteps; ++i) {
    const auto step = TutorialEvent(i);
    // The first step in enum order that is due wins, and at most one is handled per update, even
    // if it is only skipped.
    if (IsDone(step) || !tutorials[i]->Fulfilled(*game)) continue;
    if (tutorials[i]->SkipCondition(*game))
      MarkFinish(step);
    else
      ShowTutorial(step);
    return;
  }
}

// A finger that is still down must not open anything between the guide and his target.
void TutorialManager::ShowTutorial(TutorialEvent step) {
  Engine& engine = game->GetEngine();
  for (Object* below : {&engine.Port(), game->uiManager->hud->object}) engine.pointer.Drop(*below);
  game->soundManager->playSFX(SoundManager::SFX::OpenTutorial);
  game->SetOnTutorial(true);
  game->uiManager->tutorialUI->ComeToFront();
  // Set before the routine starts, so that nothing in it finds the previous step here.
  currTutorial = step;
  running = true;
  currentCoroutine = game->StartRoutine(Walk(step));
}

Routine TutorialManager::Walk(TutorialEvent step) {
  BaseTutorial& tutorial = *tutorials[size_t(step)];
  Routine run = tutorial.Run(*game);
  co_await run;
  Routine finish = FinishTutorial(step);
  co_await finish;
  tutorial.OnFinished(*game);
}

Routine TutorialManager::FinishTutorial(TutorialEvent step) {
  constexpr float kLeave = 0.3f;  // s
  // Marked before the wait, so a step stopped during it still counts as finished.
  Data(step).flags = Finished;
  game->uiManager->tutorialUI->Hide();
  game->SetOnTutorial(false);
  // `running` is still true here, which keeps the next step from starting while the overlay
  // leaves.
  co_await Wait{kLeave};
  Track(step);
  running = false;
  Save();
  game->cloudSave->AutoSaveCloud();
}

// For a step that was not shown, so there is no overlay to hide and no wait.
void TutorialManager::MarkFinish(TutorialEvent step) {
  Data(step).flags = Finished;
  Track(step);
  running = false;
  Save();
}

void TutorialManager::Track(TutorialEvent step) const {
  game->main->gameSupport->trackingHandler->TrackTutorial(int(step), std::string(Enum::Name(step)));
}

void TutorialManager::SkipAllTutorial() {
  for (auto& data : game->userData->gameplayData->tutorialDatas) data.flags = Finished;
  game->uiManager->tutorialUI->Hide();
  Save();
}

void TutorialManager::StopCoroutine() {
  // Asked before Stop, after which the routine would no longer count as running; Reset relies on
  // the answer.
  isStopped = currentCoroutine.IsRunning();
  currentCoroutine.Stop();
}

void TutorialManager::ClosePanel() {
  game->uiManager->menuHandler->Close();
  game->uiManager->popupNewCheckIn->ClosePopupWithAnim();
  game->uiManager->popupStore->ClosePopup(true);
}
