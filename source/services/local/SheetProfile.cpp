#include "services/local/SheetProfile.h"

#include <algorithm>
#include <iterator>

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "services/local/SheetProfileRow.h"
#include "ui/frame/Rows.h"

BIND(SheetProfile, DeviceSheet, titleText, nameText, picture, caret, profileList, nameField, continueButton,
     cancelButton, rowTemplate)

static constexpr const char* kReadyNames[] = {"Alex", "Sam", "Kim", "Robin", "Charlie", "Noa", "Mika", "Jules"};

void SheetProfile::OnCreate() {
  nameField->onClick.Add({this, &SheetProfile::OfferNewName});
  continueButton->onClick.Add([this] { Answer(chosen); });
  cancelButton->onClick.Add({this, &SheetProfile::OnBack});
}

void SheetProfile::Ask(std::vector<std::string> known, const std::string& last, Callback<const std::string&> answered) {
  constexpr size_t kMost = 6;  // that fit on the screen
  onAnswer = std::move(answered);
  names = std::move(known);
  names.resize(std::min(names.size(), kMost));
  ShowRows(rows, *rowTemplate, names.size());
  for (int i = 0; i < int(rows.size()); ++i) rows[i]->rowButton->onClick.Add({this, &SheetProfile::Choose, i});
  if (names.empty()) return OfferNewName();
  chosen = std::ranges::find(names, last) == names.end() ? names.front() : last;
  Refresh();
}

void SheetProfile::Choose(int row) {
  chosen = names[row];
  Refresh();
}

void SheetProfile::OfferNewName() {
  const int count = int(std::size(kReadyNames)), round = offered / count;
  chosen = kReadyNames[offered++ % count] + (round > 0 ? " " + std::to_string(round + 1) : "");
  std::ranges::find(names, chosen) == names.end() ? Refresh() : OfferNewName();
}

void SheetProfile::Refresh() {
  const bool isNew = std::ranges::find(names, chosen) == names.end();
  nameText->SetText(isNew ? chosen : "New player");
  nameField->SetColor(isNew ? kChosenProfile : Color());
  for (size_t i = 0; i < rows.size(); ++i) rows[i]->Show(names[i], names[i] == chosen);
}

void SheetProfile::Answer(const std::string& name) {
  std::exchange(onAnswer, {})(name);
  Close();
}
