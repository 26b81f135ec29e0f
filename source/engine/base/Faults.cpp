/*
 * Collects what is wrong with content as lines without repeats, then logs them or throws them as
 * one error if a Miss was among them.
 */
#include "engine/base/Faults.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/Log.h"

void Faults::Say(const std::string& where, const std::string& what) {
  std::string line = where + ": " + what;
  if (std::ranges::find(lines, line) == lines.end()) lines.push_back(std::move(line));
}

void Faults::Miss(const std::string& where, const std::string& what) {
  Say(where, what);
  isMissing = true;
}

std::string Faults::All() const {
  std::string all;
  for (auto& line : lines) all += line + "\n";
  return all;
}

void Faults::Warn() const {
  for (auto& line : lines) Log::Warning(line);
}

void Faults::WarnOrStop() const {
  if (!isMissing) return Warn();
  std::string all = All();
  // Drops the last line break. There is at least one line, because Miss adds its own before it
  // sets isMissing.
  all.pop_back();
  throw std::runtime_error(all);
}
