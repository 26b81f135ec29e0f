/*
 * Declares a sheet that gives one yes or no to the callback handed to Ask.
 */
#pragma once
#include "engine/base/Callback.h"
#include "services/local/DeviceSheet.h"

class Button;

// Asks whether to connect the device's player account.
class SheetAccount : public DeviceSheet {
public:
  static constexpr char kFile[] = "SheetAccount";

  void Ask(Callback<bool> onAnswer);
  // Going back counts as a no, so the one who asked still gets an answer.
  void OnBack() override { OnAnswer(false); }

private:
  void Bind(Binder&) override;
  void OnCreate() override;
  void OnAnswer(bool connect);

  Button* connectButton = nullptr;
  Button* cancelButton = nullptr;

  Callback<bool> onAnswer;
};
