#pragma once
#include <map>
#include <string>

// A set of content that the game downloads in one piece: a zip file.
struct Bundle {
  std::string name;
  std::map<std::string, std::string> files;  // by their name in it

  std::string Zip() const;       // the same bytes whenever it holds the same
  std::string Manifest() const;  // what is in it, one a line
};
