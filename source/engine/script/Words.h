#pragma once
#include <string>
#include <vector>

// The words of one line of a script, taken one after the other. What is wrong with the line itself is thrown as
// std::invalid_argument, what the game lacks as std::runtime_error.
class Words {
public:
  explicit Words(const std::string& line);  // texts in quotes are one word; # begins a remark
  bool AtEnd() const { return next == words.size(); }
  std::string Take(const char* what);  // `what` names it when it is missing
  double TakeNumber(const char* what);
  void Back() { --next; }

private:
  std::vector<std::string> words;
  size_t next = 0;
};
