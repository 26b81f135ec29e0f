#include "ConvertModel.h"

#include "Files.h"

std::string ConvertModel(const std::filesystem::path& glb) { return ReadFile(glb); }
