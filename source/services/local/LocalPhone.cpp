/*
 * Stands in for the phone's system services with sheets, files and the engine's device state. Init
 * must come first, as it gives home.main the receiver that Tell calls in a later frame. What the
 * player does on a sheet comes back through callbacks, which write to the outbox or call Tell.
 * Signing in sets isSignedIn, without which cloud saves are refused; a file remembers a sign-out
 * for the next run.
 */
#include "services/local/LocalPhone.h"

#include <cstdlib>
#include <functional>

#include "engine/tree/Engine.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/KVX.h"
#include "framework/platform/GoogleCloudSaveResponse.h"
#include "framework/platform/NativeMessages.h"
#include "services/local/LocalHome.h"
#include "services/local/SheetAccount.h"
#include "services/local/SheetAlert.h"
#include "services/local/SheetPrivacy.h"
#include "services/local/SheetShare.h"

static constexpr char kSignedOut[] = "signed_out";  // a file that says so

LocalPhone::LocalPhone(LocalHome& home) : home(home), reminders(home.folder) {}

void LocalPhone::Init(NativeMessages& receiver) {
  home.main = &receiver;
  // While a sheet is open it takes the back key, and the game does not hear of it.
  home.GetEngine().input.onBack.Add([this] {
    if (home.sheet)
      home.sheet->OnBack();
    else
      Tell(&NativeMessages::OnBackButtonPressed, "1");
  });
  const LocalSettings& settings = home.settings;
  if (settings.offlineFor <= 0) return;
  const float played = float(home.GetEngine().clock.Played());
  // After 5 s of play, offlineFrom 60 and offlineFor 30 give delays of 55 and 85 s; a moment
  // already past gives 0. The state is asked when the message is due, not here.
  for (const float change : {settings.offlineFrom, settings.offlineFrom + settings.offlineFor})
    home.Answer(std::max(0.f, change - played),
                [this] { Tell(&NativeMessages::OnInternetAvailabilityChanged, IsInternetAvailable() ? "1" : "0"); });
}

void LocalPhone::Tell(Message message, const std::string& text) {
  // Posting lets the caller finish first: the game is not called back from inside its own call.
  home.Answer([=, this] { std::invoke(message, home.main, text); });
}

void LocalPhone::ShowAlert(const std::string& title, const std::string& message) {
  home.OpenSheet<SheetAlert>().Show(title, message, [this] { Tell(&NativeMessages::OnNativeAlertClicked, "1"); });
}

// Names that end in "example" belong to nobody.
static bool IsOnline(const std::string& address) {
  const bool isPage = address.starts_with("http://") || address.starts_with("https://");
  const size_t name = address.find("://") + 3;
  return isPage && !address.substr(name, address.find('/', name) - name).ends_with(".example");
}

void LocalPhone::OpenPage(const std::string& address) {
  if (IsOnline(address))
    home.GetEngine().device.openPage = address;
  else if (address == KVX.Config->GetPrivacyPolicyLink())
    home.OpenSheet<SheetPrivacy>().Show(absolute(home.folder.parent_path()));
  else
    home.OpenSheet<SheetAlert>();  // which says that there is no such page
}

void LocalPhone::RateApp(const std::string&) {
  home.OpenSheet<SheetAlert>().Show(
      "Thank you!", "There is no store on this device to rate the game in, but we are glad that you like it.", {});
}

void LocalPhone::ShareTo(ShareType, const std::string& title, const std::string& message, const std::string&) {
  home.OpenSheet<SheetShare>().ShowMessage(title, message, [=, this](bool sent) {
    if (sent) home.Send(message);
    Tell(sent ? &NativeMessages::OnShareSuccess : &NativeMessages::OnShareFailed, sent ? "1" : "0");
  });
}

void LocalPhone::ShareLink(ShareType type, const std::string& title, const std::string& url) {
  // The address takes the place of the message, and so is what lands in the outbox.
  ShareTo(type, title, url, "");
}

void LocalPhone::SendSupportMail(const std::string& title, const std::string& message, const std::string& recipient) {
  // The letter comes back from the sheet as the player left it there, and the game gets no message
  // about it.
  home.OpenSheet<SheetShare>().ShowMail(recipient, title, message, [=, this](const std::string& letter) {
    home.Send("To: " + recipient + "\nSubject: " + title + "\n\n" + letter);
  });
}

bool LocalPhone::IsInternetAvailable() const { return home.IsOnline(); }

void LocalPhone::RequestStoragePermission() { Tell(&NativeMessages::OnPermissionRequested, "1"); }

int64_t LocalPhone::GetStorageSize() const {
  std::error_code error;
  // Asks about the parent folder, since home.folder need not exist before the first Write creates
  // it. 0 stands for unknown.
  const auto space = std::filesystem::space(home.folder.parent_path(), error);
  return error ? 0 : int64_t(space.available);
}

// From a language setting like "de_AT.UTF-8".
std::string LocalPhone::GetCountryCode() const {
  const char* language = std::getenv("LANG");
  const std::string text = language ? language : "";
  const size_t line = text.find('_');
  // "de_AT.UTF-8" gives AT; "C", or no LANG at all, gives US.
  return line == text.npos ? "US" : text.substr(line + 1, 2);
}

bool LocalPhone::IsFromBackground() const { return home.GetEngine().device.cameBack; }
void LocalPhone::ClearFromBackgroundFlag() { home.GetEngine().device.cameBack = false; }
void LocalPhone::SendAppToBackground() { home.GetEngine().device.toBackground = true; }

void LocalPhone::ScheduleLocalNotifications(const LocalNotificationWrapper& batch, int) {
  reminders.Schedule(batch.notifications, home.GetEngine().clock.Now());
}

void LocalPhone::RestartApp() {
  home.OpenSheet<SheetAlert>().Show("Restart", "Please close the game and start it again.", {});
}
void LocalPhone::ShowLeaderboard() {
  home.OpenSheet<SheetAlert>().Show("Leaderboard", "There is none on this device.", {});
}
void LocalPhone::ShowAchievement() {
  home.OpenSheet<SheetAlert>().Show("Achievements", "There are none on this device.", {});
}

// A player who has signed out is asked first, but not at every start.
void LocalPhone::SignInToPlatformService(bool silent) {
  const bool isStart = !std::exchange(hasStarted, true);
  // Without the file the player is signed in unasked. With it, the first call of a run and silent
  // ones are answered "0", and only a later one opens the sheet.
  if (!LocalHome::Read(home.folder, kSignedOut))
    home.Answer([this] { OnSignIn(home.CanDo("signIn")); });
  else if (silent || isStart)
    Tell(&NativeMessages::OnPlatformServiceSignedIn, "0");
  else
    home.OpenSheet<SheetAccount>().Ask({this, &LocalPhone::OnSignIn});
}

void LocalPhone::OnSignIn(bool success) {
  isSignedIn = success;
  // Success ends the sign-out for later runs as well; a refusal leaves the file.
  if (success) std::filesystem::remove(home.folder / kSignedOut);
  Tell(&NativeMessages::OnPlatformServiceSignedIn, success ? "1" : "0");
}

void LocalPhone::SignOutPlatformService() {
  isSignedIn = false;
  LocalHome::Write(home.folder, kSignedOut, "");
}

void LocalPhone::TellOfSave(int question, GoogleCloudSaveResponseType type, const std::string& data) {
  // question goes back unchanged, so that the receiver can match the answer to its request.
  Tell(&NativeMessages::OnGoogleCloudSaveFinished, ToJson(GoogleCloudSaveResponse{type, data, question}));
}

void LocalPhone::WriteCloudSave(const std::string& saveName, const std::string& data, int question) {
  using enum GoogleCloudSaveResponseType;
  if (!isSignedIn) return TellOfSave(question, UploadFailNoAccount);
  // Being offline, a listed failure and a failed write all end in the same answer.
  const bool written = home.CanDo("writeSave") && home.WriteToCloud("saves", saveName, data);
  TellOfSave(question, written ? UploadSuccess : UploadFailOpeningSnapshot);
}

void LocalPhone::LoadCloudSave(const std::string& saveName, int question) {
  using enum GoogleCloudSaveResponseType;
  if (!isSignedIn) return TellOfSave(question, DownloadFailNoAccount);
  if (!home.CanDo("readSave")) return TellOfSave(question, DownloadFailOpeningSnapshot);
  const auto place = home.Cloud() / "saves";
  const auto data = LocalHome::Read(place, saveName);
  // A save that is there but cannot be read must not be told as "no data", or the game could take
  // the player for one without a save.
  if (!data && exists(place / saveName)) return TellOfSave(question, DownloadFailOpeningSnapshot);
  TellOfSave(question, data ? DownloadSuccess : DownloadFailNoData, data.value_or(""));
}
