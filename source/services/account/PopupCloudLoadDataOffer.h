#pragma once
#include "services/account/CloudComparison.h"
#include "ui/frame/Popup.h"

class Button;
class Text;

// Shows the save in the cloud beside that of the device, and lets the player choose.
class PopupCloudLoadDataOffer : public Popup {
public:
  void Init(UIManager& root) override;
  void ShowPopup(CloudSaveDataSource dataSource, const CloudSaveDataPreview& currentData,
                 const CloudSaveDataPreview& savedData);
  void OnBackButton() override { OnButtonClosePressed(); }
  void OnButtonClosePressed();

private:
  using Popup::ShowPopup;
  void Bind(Binder&) override;
  void OnButtonProceedPressed();
  void OnRefuseOfferProceed();
  void OnAcceptOfferProceed();

  CloudComparison comparison;
  Text* popupDesc = nullptr;
  Button* buttonClose = nullptr;
  Button* buttonProceed = nullptr;

  CloudSaveDataSource source{};
};
