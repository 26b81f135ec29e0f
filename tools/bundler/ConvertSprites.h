#pragma once
#include <filesystem>

// Draws the SVG sprites into packed pages with an index; writes only what changed.
void ConvertSprites(const std::filesystem::path& sprites, const std::filesystem::path& target);
