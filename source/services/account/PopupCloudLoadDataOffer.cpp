#include "services/account/PopupCloudLoadDataOffer.h"

#include "core/save/CloudSaveDataPreview.h"
#include "core/save/CloudSaveDataSource.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/TimeUtil.h"
#include "core/util/Util.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/UIManager.h"

BIND(PopupCloudLoadDataOffer, Popup, popupDesc, currDateText, currTimeText, currMoneyText, currGemText,
     currPlaytimeText, savedDateText, savedTimeText, savedMoneyText, savedGemText, savedPlaytimeText,
     googlePlaySaveDataRoot, fbSaveDataRoot, buttonClose, buttonProceed)

void PopupCloudLoadDataOffer::Init(UIManager& root) {
  buttonClose->onClick.Set({this, &PopupCloudLoadDataOffer::OnButtonClosePressed});
  buttonProceed->onClick.Set({this, &PopupCloudLoadDataOffer::OnButtonProceedPressed});
  Popup::Init(root);
}

void PopupCloudLoadDataOffer::ShowPopup(CloudSaveDataSource dataSource, const CloudSaveDataPreview& currentData,
                                        const CloudSaveDataPreview& savedData) {
  source = dataSource;
  const bool isPhone = source == CloudSaveDataSource::GooglePlay;
  googlePlaySaveDataRoot->SetActive(isPhone);
  fbSaveDataRoot->SetActive(!isPhone);
  popupDesc->SetText(Say(CopyEnum::CLODSAVE_POPUP_LOAD_OFFER_DESC, isPhone ? "Google Play" : "Facebook"));

  const auto show = [](const CloudSaveDataPreview& data, Text& date, Text& time, Text& money, Text& gem, Text& play) {
    date.SetText(data.Day());
    time.SetText(data.Hour());
    money.SetText(Util::CurrencyToString(data.currentMoney));
    gem.SetText(std::to_string(data.currentGem));
    play.SetText(TimeUtil::TimeToString(data.totalPlayTime * TimeUtil::secondMS));
  };
  show(currentData, *currDateText, *currTimeText, *currMoneyText, *currGemText, *currPlaytimeText);
  show(savedData, *savedDateText, *savedTimeText, *savedMoneyText, *savedGemText, *savedPlaytimeText);
  Popup::ShowPopup();
}

void PopupCloudLoadDataOffer::OnButtonClosePressed() {
  if (!isShowing) return;
  uiManager->ShowConfirmDialog(Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_OFFER_CANCEL), uiManager->popupConfirm->cloudLoad,
                               {this, &PopupCloudLoadDataOffer::OnRefuseOfferProceed}, {},
                               Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_OFFER_BUTTON_1));
}

void PopupCloudLoadDataOffer::OnButtonProceedPressed() {
  if (!isShowing) return;
  uiManager->ShowConfirmDialog(Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_OFFER_LOAD), uiManager->popupConfirm->cloudLoad,
                               {this, &PopupCloudLoadDataOffer::OnAcceptOfferProceed}, {},
                               Say(CopyEnum::CLOUDSAVE_POPUP_LOAD_OFFER_BUTTON_2));
}

void PopupCloudLoadDataOffer::ClosePopup() {
  game->tutorialManager->android_isHoldTutorial = false;
  ClosePopup(true);
}

void PopupCloudLoadDataOffer::OnRefuseOfferProceed() {
  OnFirstGooglePlayLoginFinish();
  game->tutorialManager->android_isHoldTutorial = false;
  game->AutoSaveCloud();
  ClosePopup(true);
}

// The tutorial waits until the player has seen that the copy is there.
void PopupCloudLoadDataOffer::OnAcceptOfferProceed() {
  OnFirstGooglePlayLoginFinish();
  game->DownloadCloudSave(source);
  ClosePopup(true);
}

// Saved at once: who leaves right now would be asked about his own copy.
void PopupCloudLoadDataOffer::OnFirstGooglePlayLoginFinish() {
  if (!std::exchange(game->userData->isFirstLoadGooglePlay, false)) return;
  game->main->Save();
  game->tutorialManager->isInit = true;
  uiManager->ShowLoading(false, "cloud offer");
}
