#pragma once
#include <filesystem>
#include <string_view>

// Files that a crash or a power cut finds either as they were or complete.
namespace SafeFile {
// Moves a finished file to its place, over what is there. False when the disk refuses.
bool Place(const std::filesystem::path& finished, const std::filesystem::path& place);

// Writes the file and, if asked, keeps what it held before under another name.
bool Write(const std::filesystem::path& path, std::string_view bytes, const std::filesystem::path& before = {});
}  // namespace SafeFile
