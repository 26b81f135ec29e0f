#pragma once
#include <filesystem>
#include <map>
#include <string>

// All files of the folder and of those below it, by their names: the game knows its content by them, wherever it lies.
// Throws when two have the same.
std::map<std::string, std::filesystem::path> FilesBelow(const std::filesystem::path& folder);
