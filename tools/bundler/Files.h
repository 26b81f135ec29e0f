#pragma once
#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

std::string ReadFile(const std::filesystem::path& path);  // throws when it cannot

// Complete or not at all, and only when the bytes are new, so that a watcher of the file sees only real changes.
void WriteFile(const std::filesystem::path& path, std::string_view bytes);

// The folder or file appears at `place`, too; changes show in both.
void Link(const std::filesystem::path& original, const std::filesystem::path& place);

// Each file below the folder appears in the other one, which has no folders.
void LinkFiles(const std::filesystem::path& originals, const std::filesystem::path& folder);

// Everything in the folder, sorted.
std::vector<std::filesystem::path> FilesIn(const std::filesystem::path& folder);

// Removes what the folder holds besides these names.
void KeepOnly(const std::filesystem::path& folder, const std::vector<std::string>& names);
