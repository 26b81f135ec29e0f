#pragma once
#include <filesystem>

// Draws the sprites of every atlas in the folder in the sizes that the game shows them in: an index an atlas and the
// pictures beside it. What has not changed is left alone.
void ConvertSprites(const std::filesystem::path& sprites, const std::filesystem::path& target);
