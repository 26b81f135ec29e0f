/*
 * Declares a sheet that only informs: it has no callback, so whoever opens it learns nothing of
 * its closing.
 */
#pragma once
#include <filesystem>

#include "services/local/DeviceSheet.h"

class Button;
class Text;

// What is kept about the player, and where.
class SheetPrivacy : public DeviceSheet {
public:
  static constexpr char kFile[] = "SheetPrivacy";

  void Show(const std::filesystem::path& folder);
  void OnBack() override { Close(); }

private:
  void Bind(Binder&) override;
  void OnCreate() override;

  Text* folderText = nullptr;
  Button* okButton = nullptr;
};
