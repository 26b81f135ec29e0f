#pragma once
#include <filesystem>
#include <string>

// A .glb model as the compact mesh file that the game reads.
std::string ConvertModel(const std::filesystem::path& glb);
