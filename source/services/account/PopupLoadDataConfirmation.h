#pragma once
#include "services/account/CloudComparison.h"
#include "ui/frame/Popup.h"

class Button;
class Text;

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
  Text* popupDesc = nullptr;
  Text* buttonCancelText = nullptr;
  Text* buttonLoadText = nullptr;
  Button* buttonClose = nullptr;
  Button* buttonProceed = nullptr;

  CloudSaveDataSource source{};
};
