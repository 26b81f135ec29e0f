#pragma once
#include <filesystem>
#include <string>

// Turns a .glb into the game's own form (source/engine/scene/ModelFile.h). Throws when the model breaks a rule of
// art/models.md.
std::string ConvertModel(const std::filesystem::path& glb);
