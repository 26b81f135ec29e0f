#pragma once
#include <string>

class Application;
class Words;

// Answers what scripts ask the running game.
class ScriptAnswers {
public:
  explicit ScriptAnswers(Application& app) : app(app) {}

  std::string Value(Words& words) const;                         // as JSON
  bool Holds(Words& words, std::string* found = nullptr) const;  // a condition, and what was found instead

private:
  bool Compare(const std::string& a, const std::string& sign, const std::string& b) const;
  Application& app;
};
