#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

// The files that are packaged with the game, by their path: "layouts/HUD.json". They are there before the first
// picture.
class Assets {
public:
  void Open(std::filesystem::path packaged) { root = std::move(packaged); }
  std::optional<std::string> Read(const std::string& path) const;  // nothing when there is no such file
  std::vector<std::string> List(const std::string& folder) const;  // names in it, sorted
  std::filesystem::path Path(const std::string& path) const { return root / path; }

private:
  std::filesystem::path root;
};
