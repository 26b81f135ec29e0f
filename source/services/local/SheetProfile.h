#pragma once
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "services/local/DeviceSheet.h"

class Button;
class SheetProfileRow;
class Text;
class TextField;

// Asks who is playing: a known profile, or a new one with a ready name that the player may write anew.
class SheetProfile : public DeviceSheet {
public:
  static constexpr char kFile[] = "SheetProfile";

  // Answers with a name, or with an empty one when nobody wants to be known.
  void Ask(std::vector<std::string> known, const std::string& last, Callback<const std::string&> onAnswer);
  void OnBack() override { Answer(""); }

private:
  void Bind(Binder&) override;
  void OnCreate() override;
  void Choose(int row);
  void OfferNewName();
  void TakeName(const std::string& typed);
  bool IsKnown(const std::string& name) const;
  void Refresh();
  void Answer(const std::string& name);

  Text* nameText = nullptr;
  Button* nameField = nullptr;
  Button* continueButton = nullptr;
  Button* cancelButton = nullptr;
  SheetProfileRow* rowTemplate = nullptr;

  std::vector<SheetProfileRow*> rows;
  std::vector<std::string> names;
  std::string chosen;
  TextField* field = nullptr;  // takes the new name
  Callback<const std::string&> onAnswer;
};
