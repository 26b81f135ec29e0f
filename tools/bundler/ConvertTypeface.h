#pragma once
#include <filesystem>
#include <string>

// A typeface as the game reads it: see Typeface.
std::string ConvertTypeface(const std::filesystem::path& font);
