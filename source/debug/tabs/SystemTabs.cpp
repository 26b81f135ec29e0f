/*
 * Builds the debug tabs for the GDPR check, the clock, the choice of database and a test error.
 * The clock can be moved by a bounded amount through the time manager's buffer. The forced country
 * and the chosen database are only stored here: the first comes with an alert asking for a
 * restart, the second is followed by Quit.
 */
#include <algorithm>
#include <stdexcept>

#include "core/data/GameConfig.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/time/TimeManager.h"
#include "core/time/TimeUtil.h"
#include "debug/DebugHandler.h"
#include "debug/overlay/DebugManager.h"
#include "debug/overlay/DebugTab.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FirebaseManager.h"
#include "framework/platform/NativeWrapper.h"
#include "framework/save/SaveDataManager.h"

// The input writes this key and the check reads it, so both must use the same one.
static constexpr char kForcedCountry[] = "DEBUG_ForceCountryGDPR";

void DebugHandler::GDPR_TAB() {
  // Read from the save at each call, so the check uses the country entered last.
  const auto country = [] { return KVX.Save->GetString(kForcedCountry); };
  Tab("GDPR").Button("CheckGDPR", [country] { KVX.Firebase->CheckGDPR({}, country()); });
  // Added through the overlay itself, with a getter for the text and a limit to letters and
  // digits; the last argument puts it into the same tab.
  overlay->AddInput(
      "Force Country",
      [this](const std::string& text) {
        KVX.Save->SetString(kForcedCountry, text == "0" ? "" : text);  // that is what an emptied input passes
        main->gameSupport->nativeWrapper->ShowAlert("Update Force Country", "Need To Restart Game");
      },
      country, TextField::Content::Alphanumeric, "GDPR");
  Tab("GDPR").Inspector("GDPR Result", [] { return KVX.Save->GetString("DEBUG_GDPR_Result"); });
}

void DebugHandler::InitTimeSetting() {
  // The order of the time units must match kUnits in AddTime, because only the index is passed on.
  Tab("TIME")
      .Inspector(
          "Current Time", [this] { return TimeUtil::ToDateString(game->timeManager->now, true); }, "0")
      .Inspector(
          "Device Time", [this] { return TimeUtil::ToDateString(game->timeManager->realtime, true); }, "0")
      .Dropdown("Time Unit", {"Second", "Minute", "Hour", "Day"}, _timeUnit)
      .Input("Add Time", _timeVal, {this, &DebugHandler::AddTime})
      .Button("Reset Buffer Time", [this] { game->timeManager->ResetBufferTime(); })
      .Inspector(
          "Current Time Sync Enabled", [this] { return game->timeManager->useTimeSync; }, "true")
      .Button("Toggle Time Sync", [this] { game->timeManager->useTimeSync = !game->timeManager->useTimeSync; })
      .Inspector("StarterPack Expiring In",
                 [this] { return TimeUtil::TimeToString(game->userData->gameplayData->starterPackTimer->remaining); });
}

// Beyond a lifetime dates would lose their meaning.
void DebugHandler::AddTime() {
  // Indexed by the dropdown: 0 is a second, 3 a day.
  constexpr int64_t kUnits[] = {TimeUtil::secondMS, TimeUtil::minuteMS, TimeUtil::hourMS, TimeUtil::dayMS};
  // A hundred years of 365 days.
  constexpr int64_t kMost = 36500 * TimeUtil::dayMS;
  // Synchronised first, so that the limits below start from the present buffer, which is the time
  // skipped so far.
  const int64_t skipped = game->timeManager->Sync().bufferTime;
  // Limits the sum, not just this step, to between 0 and kMost. With 2 hours skipped, -5 hours
  // takes back only 2 and leaves 0, so the clock never falls behind through this input.
  game->timeManager->AddBufferTime(std::clamp(kUnits[_timeUnit] * _timeVal, -skipped, kMost - skipped));
}

void DebugHandler::InitDatabase() {
  // Static, so that the callbacks can still index it after this function has returned. Both the
  // dropdown and the button use it, which keeps databaseIndex and the names in step.
  static const std::vector<std::string> kLists{"default",         "onlineAssets.txt", "treatment_A.txt",
                                               "treatment_B.txt", "treatment_C.txt",  "treatment_D.txt",
                                               "treatment_E.txt"};
  // The name has to be stored before quitting; the running game does not change its database here.
  const auto choose = [this](const std::string& name) {
    game->userData->database = name;
    Quit();
  };
  // The first row shows the chosen name and the second the one in the loaded configuration, so
  // they can differ. The dropdown only sets the index; its button applies it.
  Tab("DATABASE")
      .Inspector("Current Database", [this] { return game->userData->database; })
      .Inspector("Downloaded Database", [this] { return main->gameConfig->generalConfig.s3FileName; })
      .Dropdown("Database", kLists, databaseIndex)
      .Button("Select From Dropdown", [=, this] { choose(kLists[size_t(databaseIndex)]); })
      .Input("Select Database From Input", databaseName, [=, this] { choose(databaseName); })
      .Button("Use Treatment Database", [=] { choose(""); });
}

void DebugHandler::InitCloudSave() { Tab("Save/Load").Button("Save", {}).Button("Load", {}); }

void DebugHandler::InitErrorTest() {
  // Nothing here catches the exception, so it leaves the callback and reaches whoever called it.
  Tab("Error Test").Button("Trigger Error", [] { throw std::runtime_error("a test of the report of errors"); });
}
