#include "services/local/LocalPhone.h"

#include <cstdlib>

#include "engine/Engine.h"
#include "framework/GoogleCloudSaveResponse.h"
#include "framework/NativeMessages.h"
#include "services/local/LocalHome.h"

void LocalPhone::Init(NativeMessages& receiver) {
  main = &receiver;
  home.GetEngine().input.onBack.Add([this] { Tell(&NativeMessages::OnBackButtonPressed, "1"); });
  const LocalSettings& settings = home.settings;
  if (settings.offlineFor <= 0) return;
  const float played = float(home.GetEngine().clock.Played());
  for (const float change : {settings.offlineFrom, settings.offlineFrom + settings.offlineFor})
    home.Answer(std::max(0.f, change - played),
                [this] { Tell(&NativeMessages::OnInternetAvailabilityChanged, IsInternetAvailable() ? "1" : "0"); });
}

void LocalPhone::Tell(Message message, const std::string& text) {
  home.Answer([=, this] { (main->*message)(text); });
}

void LocalPhone::ShowAlert(const std::string&, const std::string&) { Tell(&NativeMessages::OnNativeAlertClicked, "1"); }
void LocalPhone::OpenPage(const std::string& address) { home.GetEngine().device.openPage = address; }
void LocalPhone::ShareTo(ShareType, const std::string&, const std::string&, const std::string&) {
  Tell(&NativeMessages::OnShareFailed, "0");
}
void LocalPhone::ShareLink(ShareType, const std::string&, const std::string&) {
  Tell(&NativeMessages::OnShareFailed, "0");
}
void LocalPhone::SendSupportMail(const std::string&, const std::string&, const std::string&) {}

bool LocalPhone::IsInternetAvailable() const { return home.IsOnline(); }

// From a language setting like "de_AT.UTF-8".
std::string LocalPhone::GetCountryCode() const {
  const char* language = std::getenv("LANG");
  const std::string text = language ? language : "";
  const size_t line = text.find('_');
  return line == text.npos ? "US" : text.substr(line + 1, 2);
}

bool LocalPhone::IsFromBackground() const { return home.GetEngine().device.cameBack; }
void LocalPhone::ClearFromBackgroundFlag() { home.GetEngine().device.cameBack = false; }
void LocalPhone::SendAppToBackground() { home.GetEngine().device.toBackground = true; }

void LocalPhone::SignInToPlatformService(bool) {
  home.Answer([this] {
    isSignedIn = home.CanDo("signIn");
    main->OnPlatformServiceSignedIn(isSignedIn ? "1" : "0");
  });
}

void LocalPhone::SignOutPlatformService() { isSignedIn = false; }

void LocalPhone::TellOfSave(GoogleCloudSaveResponseType type, const std::string& data) {
  Tell(&NativeMessages::OnGoogleCloudSaveFinished, ToJson(GoogleCloudSaveResponse{type, data}));
}

void LocalPhone::WriteCloudSave(const std::string& saveName, const std::string& data) {
  using enum GoogleCloudSaveResponseType;
  if (!isSignedIn) return TellOfSave(UploadFailNoAccount);
  const bool written = home.CanDo("writeSave") && LocalHome::Write(home.Cloud() / "saves", saveName, data);
  TellOfSave(written ? UploadSuccess : UploadFailOpeningSnapshot);
}

void LocalPhone::LoadCloudSave(const std::string& saveName) {
  using enum GoogleCloudSaveResponseType;
  if (!isSignedIn) return TellOfSave(DownloadFailNoAccount);
  if (!home.CanDo("readSave")) return TellOfSave(DownloadFailOpeningSnapshot);
  const auto data = LocalHome::Read(home.Cloud() / "saves", saveName);
  TellOfSave(data ? DownloadSuccess : DownloadFailNoData, data.value_or(""));
}
