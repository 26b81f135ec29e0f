#pragma once
#include "services/account/CloudComparison.h"
#include "ui/frame/Popup.h"

class Button;

// Asks before a save from the cloud replaces that of the device.
class PopupLoadDataConfirmation : public Popup {
public:
  void Init(UIManager& root) override;
  void ShowPopup(CloudSaveDataSource dataSource, const CloudSaveDataPreview& currentData,
                 const CloudSaveDataPreview& savedData);

private:
  using Popup::ShowPopup;
  void Bind(Binder&) override;
  void OnButtonProceedPressed();

  CloudComparison comparison;
  Button* buttonClose = nullptr;
  Button* buttonProceed = nullptr;

  CloudSaveDataSource source{};
};
