/*
 * Fills the two columns of figures that compare the device's save with an account's.
 * CloudComparison::Show picks the account's root and hands each column to SaveFigures, which
 * writes the texts or dashes. PopupLoadData uses SaveFigures alone for its previews, and
 * AccountName supplies the name of the account.
 */
#include "services/account/CloudComparison.h"

#include "core/save/CloudSaveDataPreview.h"
#include "core/save/CloudSaveDataSource.h"
#include "core/time/TimeUtil.h"
#include "core/util/Util.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FacebookManager.h"
#include "framework/platform/NativeAndroid.h"

BIND_PART(CloudComparison, currDateText, currTimeText, currMoneyText, currGemText, currPlaytimeText, savedDateText,
          savedTimeText, savedMoneyText, savedGemText, savedPlaytimeText, googlePlaySaveDataRoot, fbSaveDataRoot)

void SaveFigures::Show(const CloudSaveDataPreview* save) const {
  // A null save and one with saveTime 0 take the same path: all five texts become a dash, so no
  // field of a missing save is read.
  if (save && save->saveTime == 0) save = nullptr;  // damaged in the cloud
  date->SetText(save ? save->Day() : "-");
  time->SetText(save ? save->Hour() : "-");
  money->SetText(save ? Util::CurrencyToString(save->currentMoney) : "-");
  gem->SetText(save ? Util::CountToString(save->currentGem) : "-");
  playtime->SetText(save ? TimeUtil::TimeToString(save->totalPlayTime * TimeUtil::secondMS) : "-");
}

void CloudComparison::Show(CloudSaveDataSource source, const CloudSaveDataPreview& current,
                           const CloudSaveDataPreview& saved) const {
  googlePlaySaveDataRoot->SetActive(source == CloudSaveDataSource::GooglePlay);
  fbSaveDataRoot->SetActive(source == CloudSaveDataSource::FB);
  // The braces fill SaveFigures by position: date, time, money, gem, playtime. All are Text
  // pointers, so a swapped pair would still compile.
  SaveFigures{currDateText, currTimeText, currMoneyText, currGemText, currPlaytimeText}.Show(&current);
  SaveFigures{savedDateText, savedTimeText, savedMoneyText, savedGemText, savedPlaytimeText}.Show(&saved);
}

std::string AccountName(CloudSaveDataSource source) {
  // Every source other than FB gets the name of the platform service.
  return source == CloudSaveDataSource::FB ? KVX.Facebook->GetName() : KVX.Native->GetPlatformServiceName();
}
