/*
 * Turns the game's requests into calls on the phone, filling in the store address, package names
 * and version texts that callers do not supply.
 */
#include "framework/platform/NativeWrapper.h"

#include "engine/base/Format.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/KVX.h"

void NativeWrapper::ShowAlert(const std::string& title, const std::string& message) {
  // Set before the call, so the flag is already true while the phone handles the request.
  nativeAlertShowing = true;
  impl.ShowAlert(title, message);
}

void NativeWrapper::RateApp() { impl.RateApp(KVX.Config->GetRateAppURL()); }

// Digits of the code by part: 1, 2, 2, 2 and 3.
std::string NativeWrapper::GetBundleAppVersion() const {
  // For example 1040000000 splits into 1, 04, 00, 00 and 000, which gives "1.4.0.0.0". An int ends
  // at 2147483647, so the first part cannot exceed 2.
  const int code = impl.GetVersionCode();
  return Format("{0}.{1}.{2}.{3}.{4}", code / 1000000000, code / 10000000 % 100, code / 100000 % 100, code / 1000 % 100,
                code % 1000);
}

std::string NativeWrapper::GetAppVersion() const {
  const std::string version = GetBundleAppVersion();
  // The nested searches find the third dot: in "1.4.0.0.0" it is at index 5, so the first five
  // characters, "1.4.0", remain.
  return version.substr(0, version.find('.', version.find('.', version.find('.') + 1) + 1));
}

bool NativeWrapper::IsGameInstalled(GameURLSchemeType game) const {
  const AppConfigData& config = KVX.Config->appConfigData;
  // Any value other than Marrowby is looked up as Quenfold, so a further game in the enum needs a
  // case of its own here.
  return impl.IsGameInstalled(game == GameURLSchemeType::Marrowby ? config.marrowbyPackage : config.quenfoldPackage);
}
