/*
 * Lets the player pick a known name from the rows or write a new one. Ask must come first, as it
 * fills the names and rows; after that each click or typed text changes the chosen name and
 * Refresh redraws everything from it. The chosen name is new exactly when it is not among the
 * known ones.
 */
#include "services/local/SheetProfile.h"

#include <algorithm>
#include <iterator>

#include "core/util/TextUtility.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/screen/TextField.h"
#include "engine/tree/Binder.h"
#include "services/local/SheetProfileRow.h"
#include "ui/frame/Rows.h"

BIND(SheetProfile, DeviceSheet, nameText, nameField, continueButton, cancelButton, rowTemplate)

static constexpr const char* kReadyNames[] = {"Alex", "Sam", "Kim", "Robin", "Charlie", "Noa", "Mika", "Jules"};

void SheetProfile::OnCreate() {
  field = &nameField->AddComponent<TextField>();
  field->text = nameText;
  field->onEndEdit.Add({this, &SheetProfile::TakeName});
  nameField->onClick.Add({this, &SheetProfile::OfferNewName});
  // Reads the chosen name at the click, not now, when there is none yet.
  continueButton->onClick.Add([this] { Answer(chosen); });
  cancelButton->onClick.Add({this, &SheetProfile::OnBack});
}

void SheetProfile::Ask(std::vector<std::string> known, const std::string& last, Callback<const std::string&> answered) {
  constexpr size_t kMost = 6;  // that fit on the screen
  onAnswer = std::move(answered);
  names = std::move(known);
  // Only the first six get a row, but all names are kept, so a typed name without a row is still
  // recognised as known.
  ShowRows(rows, *rowTemplate, std::min(names.size(), kMost));
  for (int i = 0; i < int(rows.size()); ++i) rows[i]->rowButton->onClick.Add({this, &SheetProfile::Choose, i});
  if (names.empty()) return OfferNewName();
  // The last name may be missing from the shared list; then the first one is chosen.
  chosen = IsKnown(last) ? last : names.front();
  Refresh();
}

void SheetProfile::Choose(int row) {
  chosen = names[row];
  Refresh();
}

bool SheetProfile::IsKnown(const std::string& name) const { return std::ranges::find(names, name) != names.end(); }

// A new name that stands there already is left alone: the player may be writing it.
void SheetProfile::OfferNewName() {
  if (!chosen.empty() && !IsKnown(chosen)) return;
  // Tries the ready names in turn until one is free: with Alex and Sam known it offers Kim. Once
  // all eight are taken, i = 8 gives round 1 and thus "Alex 2", and i = 16 gives "Alex 3".
  for (int i = 0; chosen.empty() || IsKnown(chosen); ++i) {
    const int count = int(std::size(kReadyNames)), round = i / count;
    chosen = kReadyNames[i % count] + (round > 0 ? " " + std::to_string(round + 1) : "");
  }
  Refresh();
}

void SheetProfile::TakeName(const std::string& typed) {
  // Blank text leaves the choice as it was. Typing a known name chooses that profile instead of
  // making a second one.
  if (const auto name = TextUtility::Trim(typed); !name.empty()) chosen = name;
  Refresh();
}

void SheetProfile::Refresh() {
  const bool isNew = !IsKnown(chosen);
  // "New player" is only a label here, shown while a known profile is chosen.
  field->SetValue(isNew ? chosen : "New player");
  nameField->SetColor(isNew ? kChosenProfile : Color());
  // There are never more rows than names, so the index fits both.
  for (size_t i = 0; i < rows.size(); ++i) rows[i]->Show(names[i], names[i] == chosen);
}

void SheetProfile::Answer(const std::string& name) {
  std::exchange(onAnswer, {})(name);
  Close();
}
