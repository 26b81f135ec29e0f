#pragma once
#include <functional>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/base/Enum.h"
#include "engine/base/Format.h"
#include "engine/screen/TextField.h"

class GameManager;

// Adds the controls of one tab to the overlay, a line each. They do and show nothing while the game is not in play.
class DebugTab {
public:
  DebugTab(const GameManager& game, std::string name) : game(game), name(std::move(name)) {}

  DebugTab& Button(const std::string& label, Callback<> act);

  // `get` answers a text, a number or a yes; `otherwise` shows until the game is in play.
  template <class Get>
  DebugTab& Inspector(const std::string& label, Get get, const std::string& otherwise = "") {
    return Show(label, [this_game = &game, get, otherwise] { return IsInPlay(*this_game) ? Say(get()) : otherwise; });
  }

  // The picked entry is kept, or handed on.
  DebugTab& Dropdown(const std::string& itsName, std::vector<std::string> options, int& kept);
  DebugTab& Dropdown(const std::string& itsName, std::vector<std::string> options, Callback<int> choose);
  template <class Choice>  // an enumeration
  DebugTab& Dropdown(const std::string& itsName, int& kept) {
    std::vector<std::string> names;
    for (auto& member : Enum::kMembers<Choice>) names.emplace_back(member.name);
    return Dropdown(itsName, std::move(names), kept);
  }

  // A field with a button: what was typed is kept, the button acts. What is no number counts as 0.
  DebugTab& Input(const std::string& label, int& kept, Callback<> act);
  DebugTab& Input(const std::string& label, float& kept, Callback<> act);
  DebugTab& Input(const std::string& label, double& kept, Callback<> act);
  DebugTab& Input(const std::string& label, std::string& kept, Callback<> act);

private:
  static bool IsInPlay(const GameManager& game);
  template <class T>
  static std::string Say(const T& value) {
    if constexpr (std::is_same_v<T, bool>)
      return value ? "true" : "false";
    else
      return Shown(value).text;
  }
  DebugTab& Show(const std::string& label, std::function<std::string()> get);
  DebugTab& Input(const std::string& label, Callback<const std::string&> keep, TextField::Content content,
                  Callback<> act);
  Callback<> InPlay(Callback<> act) const;

  const GameManager& game;
  std::string name;
};
