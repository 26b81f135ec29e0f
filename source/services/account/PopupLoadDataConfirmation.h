#pragma once
#include "services/account/PopupCloudLoadDataOffer.h"

class Text;

// Asks before a save from the cloud replaces that of the device.
class PopupLoadDataConfirmation : public PopupCloudLoadDataOffer {
private:
  void Bind(Binder&) override;

  Text* buttonCancelText = nullptr;
  Text* buttonLoadText = nullptr;
};
