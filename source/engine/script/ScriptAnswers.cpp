/*
 * Reads values and conditions from the words of a script and answers them from the running game.
 * Values are JSON: literals stand for themselves, a few words look at objects of the tree, and the
 * rest go to the answers that the application offers. Holds builds on Value and Compare, and
 * leaves the words after its condition to the caller, who may find a time limit there.
 */
#include "engine/script/ScriptAnswers.h"

#include <algorithm>
#include <stdexcept>

#include "engine/app/Application.h"
#include "engine/base/Json.h"
#include "engine/base/ReadNumber.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/script/Names.h"
#include "engine/script/Words.h"

namespace {
// The object itself or the first one in it that is a T and can be seen.
template <class T>
T& Get(Application& app, const std::string& name, const char* kind) {
  Object* object = Names::FindVisible(app.engine.Root(), name);
  if (!object) throw std::runtime_error(name + " is not to be seen");
  for (T* found : object->GetAll<T>())
    if (Names::IsVisible(*found)) return *found;
  throw std::runtime_error(name + " has no " + kind);
}
}  // namespace

std::string ScriptAnswers::Value(Words& words) const {
  const std::string word = words.Take("a value");
  double number;
  if (ReadNumber(word, number) || word == "true" || word == "false" || word[0] == '"') return word;
  if (word == "text") return Json::Quote(Get<Text>(app, words.Take("a name"), "text").PlainText());
  if (word == "enabled") return Get<Button>(app, words.Take("a name"), "button").IsInteractable() ? "true" : "false";
  if (word == "count") {
    const auto found = Names::Find(app.engine.Root(), words.Take("a name"));
    // Hidden ones do not count, and a name that nothing has gives 0 instead of a fault.
    return std::to_string(std::ranges::count_if(found, [](Object* object) { return Names::IsVisible(*object); }));
  }
  // Only the first dot divides: a.b.c asks the answer a for b.c.
  const size_t dot = word.find('.');
  const auto answer = app.answers.find(word.substr(0, dot));
  // An unknown answer is a fault of the line; one that has nothing to say yet is a runtime_error,
  // which Holds takes as "not now".
  if (answer == app.answers.end()) throw std::invalid_argument(word + " is no value");
  if (auto json = answer->second(dot == word.npos ? "" : word.substr(dot + 1))) return *json;
  throw std::runtime_error("there is no " + word);
}

bool ScriptAnswers::Holds(Words& words, std::string* found) const {
  const std::string word = words.Take("a condition");
  if (word == "visible" || word == "hidden") {
    const std::string name = words.Take("a name");
    const bool visible = Names::FindVisible(app.engine.Root(), name);
    if (found)
      *found = name + (visible                                        ? " is visible"
                       : Names::Find(app.engine.Root(), name).empty() ? " is unknown"
                                                                      : " is hidden");
    // What is unknown counts as hidden too.
    return visible == (word == "visible");
  }
  if (word == "ready") {
    const auto answer = app.answers.find("ready");
    if (found) *found = "not ready";
    // A game that offers no such answer is taken as ready.
    return answer == app.answers.end() || answer->second("") == "true";
  }
  words.Back();
  std::string missing;
  // A missing left side must not end the reading: sign and right side are still taken, so the
  // words stand behind the condition.
  const auto value = [&] {
    try {
      return Value(words);
    } catch (const std::runtime_error& fault) {
      missing = fault.what();
      return std::string();
    }
  };
  const std::string a = value(), sign = words.Take("= != < <= > >= ~ or !~"), b = value();
  if (found) *found = missing.empty() ? "found " + a : missing;
  // With a side missing no comparison holds, not even !=.
  return missing.empty() && Compare(a, sign, b);
}

bool ScriptAnswers::Compare(const std::string& a, const std::string& sign, const std::string& b) const {
  const bool contains = Json::Unquote(a).find(Json::Unquote(b)) != std::string::npos;
  if (sign == "~" || sign == "!~") return contains == (sign == "~");
  double x = 0, y = 0;
  const bool numbers = ReadNumber(a, x) && ReadNumber(b, y);
  // Numbers compare by value, so 1 equals 1.0. Otherwise both must be quoted or both bare: "true"
  // in quotes is not the bare true.
  const bool same = numbers ? x == y : Json::Unquote(a) == Json::Unquote(b) && (a[0] == '"') == (b[0] == '"');
  if (sign == "=") return same;
  if (sign == "!=") return !same;
  if (sign != "<" && sign != "<=" && sign != ">" && sign != ">=")
    throw std::invalid_argument(sign + " compares nothing");
  if (!numbers) throw std::invalid_argument(a + " " + sign + " " + b + ": only numbers can be compared so");
  // A second character in the sign lets equal numbers pass.
  return sign[0] == '<' ? x < y || (same && sign.size() > 1) : x > y || (same && sign.size() > 1);
}
