/*
 * Declares a sheet that can only be acknowledged: the button and the way back both end in OnOk.
 */
#pragma once
#include "engine/base/Callback.h"
#include "services/local/DeviceSheet.h"

class Button;
class Text;

// A message with one answer.
class SheetAlert : public DeviceSheet {
public:
  static constexpr char kFile[] = "SheetAlert";

  // The callback also runs when the player goes back, so it cannot tell the two apart.
  void Show(const std::string& title, const std::string& message, Callback<> onClick);
  void OnBack() override { OnOk(); }

private:
  void Bind(Binder&) override;
  void OnCreate() override;
  void OnOk();

  Text* titleText = nullptr;
  Text* messageText = nullptr;
  Button* okButton = nullptr;

  Callback<> onClick;
};
