/*
 * Passes the controls of one tab on to the overlay under the tab's name and returns the tab, so
 * that calls can be chained. Each button's action is wrapped so that the state of the game is
 * checked at the press. Picks from a dropdown and typed text are handed on without that check. The
 * overloads that take a variable become callbacks that write into it, so the variable must live as
 * long as the control.
 */
#include "debug/overlay/DebugTab.h"

#include "core/startup/GameManager.h"
#include "core/util/TextUtility.h"
#include "debug/overlay/DebugManager.h"
#include "framework/boot/KVX.h"

bool DebugTab::IsInPlay(const GameManager& game) { return game.IS_GAME_READY && !game.isChangingWorld; }

// The result holds the game's address and a copy of `act`, but not the tab itself, so a tab may be
// a temporary that is gone before the first press.
Callback<> DebugTab::InPlay(Callback<> act) const {
  return [game = &game, act] {
    if (IsInPlay(*game)) act();
  };
}

DebugTab& DebugTab::Button(const std::string& label, Callback<> act) {
  KVX.Debug->AddButton(label, InPlay(std::move(act)), name);
  return *this;
}

DebugTab& DebugTab::Show(const std::string& label, std::function<std::string()> get) {
  KVX.Debug->AddInspector(label, std::move(get), name);
  return *this;
}

DebugTab& DebugTab::Dropdown(const std::string& itsName, std::vector<std::string> options, int& kept) {
  return Dropdown(itsName, std::move(options), [&kept](int index) { kept = index; });
}

DebugTab& DebugTab::Dropdown(const std::string& itsName, std::vector<std::string> options, Callback<int> choose) {
  // The 0 is the entry that the list starts with.
  KVX.Debug->AddDropdown(itsName, std::move(choose), std::move(options), 0, name);
  return *this;
}

DebugTab& DebugTab::Input(const std::string& label, Callback<const std::string&> keep, TextField::Content content,
                          Callback<> act) {
  KVX.Debug->AddInputButton(label, std::move(keep), InPlay(std::move(act)), content, name);
  return *this;
}

// The field writes `kept` and the button runs `act` with no argument, so `act` has to read the
// variable itself.
DebugTab& DebugTab::Input(const std::string& label, int& kept, Callback<> act) {
  return Input(
      label, [&kept](const std::string& text) { kept = TextUtility::ParseInt(text); },
      TextField::Content::IntegerNumber, std::move(act));
}

DebugTab& DebugTab::Input(const std::string& label, float& kept, Callback<> act) {
  return Input(
      label, [&kept](const std::string& text) { kept = TextUtility::ParseFloat(text); },
      TextField::Content::IntegerNumber, std::move(act));
}

DebugTab& DebugTab::Input(const std::string& label, double& kept, Callback<> act) {
  return Input(
      label, [&kept](const std::string& text) { kept = TextUtility::ParseDouble(text); },
      TextField::Content::IntegerNumber, std::move(act));
}

DebugTab& DebugTab::Input(const std::string& label, std::string& kept, Callback<> act) {
  return Input(
      label, [&kept](const std::string& text) { kept = text; }, TextField::Content::Alphanumeric, std::move(act));
}
