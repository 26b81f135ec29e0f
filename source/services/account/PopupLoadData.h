#pragma once
#include "ui/frame/Popup.h"

class Button;
class Text;
enum class CloudSaveDataSource;

// The saves that the player's accounts keep: to load, or to find by connecting an account.
class PopupLoadData : public Popup {
public:
  void Init(UIManager& root) override;
  void LateInit() override;
  void ShowPopup() override;

  // What an account keeps has changed, or whether it is connected.
  void UpdateGooglePlayPreviewData();
  void UpdateFbPreviewData();

private:
  void InitCopy();
  void RefreshPopupDescText();
  void OnLoadPressed(CloudSaveDataSource source);
  void Bind(Binder&) override;

  Text* popupDesc = nullptr;
  Text* googleNotLoginDesc = nullptr;
  Text* fbNotLoginDesc = nullptr;
  Text* moneyTextPreviewGooglePlay = nullptr;
  Text* gemTextPreviewGooglePlay = nullptr;
  Text* playTimeTextPreviewGooglePlay = nullptr;
  Text* saveTimeDayTextPreviewGooglePlay = nullptr;
  Text* saveTimeHourTextPreviewGooglePlay = nullptr;
  Text* moneyTextPreviewFb = nullptr;
  Text* gemTextPreviewFb = nullptr;
  Text* playTimeTextPreviewFb = nullptr;
  Text* saveTimeDayTextPreviewFb = nullptr;
  Text* saveTimeHourTextPreviewFb = nullptr;
  Widget* stateConnectedGooglePlay = nullptr;
  Widget* stateDisconnectedGooglePlay = nullptr;
  Widget* stateConnectedFb = nullptr;
  Widget* stateDisconnectedFb = nullptr;
  Button* buttonClose = nullptr;
  Button* buttonLoadGooglePlay = nullptr;
  Button* buttonLoadFb = nullptr;
  Button* buttonLoginGooglePlay = nullptr;
  Button* buttonLoginFb = nullptr;
};
