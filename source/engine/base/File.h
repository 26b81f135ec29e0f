#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// Whole files.
namespace File {
std::optional<std::string> Read(const std::filesystem::path& path);  // nothing when there is no such file

// Somebody else may have filled the folder: what lies at the path is replaced, and a link there is never followed.
bool Write(const std::filesystem::path& path, std::string_view bytes);
bool Append(const std::filesystem::path& path, std::string_view bytes);

bool IsPlainName(std::string_view name);       // letters, digits, "-" and "_" only: it leads to no other folder
std::string Checksum(std::string_view bytes);  // CRC-32 in eight small hexadecimal digits

// These two return once the data is safely on the disk, which may take longer than a frame.
bool Sync(const std::filesystem::path& path);  // a file, or the names in a folder
bool Place(const std::filesystem::path& finished, const std::filesystem::path& place);  // over what is there
}  // namespace File
