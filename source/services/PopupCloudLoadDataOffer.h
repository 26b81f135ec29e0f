/*
 * Declares a popup with two matching sets of figures, curr and saved, plus a root for each account
 * and two buttons. BIND in the .cpp names every field, so a new one belongs there too.
 */
#pragma once
#include "ui/Popup.h"

class Button;
class Text;

// Shows the save in the cloud beside that of the device.
class PopupCloudLoadDataOffer : public Popup {
protected:
  void Bind(Binder&) override;

private:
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
};
