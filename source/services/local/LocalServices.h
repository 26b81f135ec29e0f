#pragma once
#include <filesystem>

#include "framework/platform/Providers.h"

class Object;

// Stand in for all services outside the game, so that the whole of it plays on this device alone. They live below
// `parent`, keep their files in the player's folder, and answer as services.json in `answers` says, or in their own
// folder when that is empty.
Providers LocalServices(Object& parent, const std::filesystem::path& playerFolder,
                        const std::filesystem::path& answers = {});
