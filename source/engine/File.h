#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// Whole files. A crash or a power cut leaves what was there before, or the new file complete.
namespace File {
std::optional<std::string> Read(const std::filesystem::path& path);  // nothing when there is no such file

// Writes the file and, if asked, keeps what it held before under another name. False when the disk refuses.
bool Write(const std::filesystem::path& path, std::string_view bytes, const std::filesystem::path& before = {});

// Moves a finished file to its place, over what is there.
bool Place(const std::filesystem::path& finished, const std::filesystem::path& place);
}  // namespace File
