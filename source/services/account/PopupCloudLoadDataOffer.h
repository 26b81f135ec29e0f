#pragma once
#include "ui/frame/Popup.h"

class Button;
class Text;
enum class CloudSaveDataSource;
struct CloudSaveDataPreview;

// Shows the save in the cloud beside that of the device, and lets the player choose.
class PopupCloudLoadDataOffer : public Popup {
public:
  void Init(UIManager& root) override;
  void ShowPopup(CloudSaveDataSource dataSource, const CloudSaveDataPreview& currentData,
                 const CloudSaveDataPreview& savedData);
  void OnBackButton() override { OnButtonClosePressed(); }
  using Popup::ClosePopup;
  void ClosePopup() override;  // undecided
  void OnButtonClosePressed();
  void OnFirstGooglePlayLoginFinish();  // a new player's first look into the cloud is over: the game may begin

protected:
  void Bind(Binder&) override;

private:
  using Popup::ShowPopup;
  void OnButtonProceedPressed();
  void OnRefuseOfferProceed();
  void OnAcceptOfferProceed();

  Text* popupDesc = nullptr;
  Text* currDateText = nullptr;
  Text* currTimeText = nullptr;
  Text* currMoneyText = nullptr;
  Text* currGemText = nullptr;
  Text* currPlaytimeText = nullptr;
  Text* savedDateText = nullptr;
  Text* savedTimeText = nullptr;
  Text* savedMoneyText = nullptr;
  Text* savedGemText = nullptr;
  Text* savedPlaytimeText = nullptr;
  Widget* googlePlaySaveDataRoot = nullptr;
  Widget* fbSaveDataRoot = nullptr;
  Button* buttonClose = nullptr;
  Button* buttonProceed = nullptr;

  CloudSaveDataSource source{};
};
