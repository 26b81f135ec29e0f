/*
 * Splits a line at blanks into words and hands them out in order, with a fault when one is missing
 * or is no number.
 */
#include "engine/script/Words.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/ReadNumber.h"

Words::Words(const std::string& line) {
  for (size_t at = 0; (at = line.find_first_not_of(" \t\r", at)) != line.npos && line[at] != '#';) {
    size_t end = line.find_first_of(" \t\r", at);
    if (line[at] == '"') {
      // A backslash takes the next character along, so an escaped quote does not end the text. The
      // outer quotes stay in the word.
      for (end = at + 1; end < line.size() && line[end] != '"'; ++end)
        if (line[end] == '\\') ++end;
      if (end >= line.size()) throw std::invalid_argument("a text without its last quote");
      ++end;
    }
    words.push_back(line.substr(at, end - at));
    at = std::min(end, line.size());
  }
}

std::string Words::Take(const char* what) {
  if (AtEnd()) throw std::invalid_argument(std::string(what) + " is missing");
  return words[next++];
}

double Words::TakeNumber(const char* what) {
  const std::string word = Take(what);
  double number;
  if (!ReadNumber(word, number)) throw std::invalid_argument(word + " is no number");
  return number;
}
