#include "engine/base/Faults.h"

#include <algorithm>

#include "engine/base/Log.h"

void Faults::Say(const std::string& where, const std::string& what) {
  std::string line = where + ": " + what;
  if (std::ranges::find(lines, line) == lines.end()) lines.push_back(std::move(line));
}

std::string Faults::All() const {
  std::string all;
  for (auto& line : lines) all += line + "\n";
  return all;
}

void Faults::Warn() const {
  for (auto& line : lines) Log::Warning(line);
}
