#pragma once
#include <string>
#include <vector>

// The loose ends of content files, each said once.
class Faults {
public:
  void Say(const std::string& where, const std::string& what);
  void Miss(const std::string& where, const std::string& what);  // without which a class cannot work
  bool IsEmpty() const { return lines.empty(); }
  const std::vector<std::string>& Lines() const { return lines; }
  std::string All() const;  // a line each
  void Warn() const;        // in the log
  void WarnOrStop() const;  // throws them all when something is missing

private:
  std::vector<std::string> lines;
  bool isMissing = false;
};
