#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Geometry.h"

// What the command line asks for.
struct Options {
  std::filesystem::path data;      // the player's folder; empty: the usual one, or a new one for a script
  std::filesystem::path script;    // plays it instead of opening a window
  std::filesystem::path services;  // answers of the local services
  std::string content;             // address of the online content; empty: what the build made
  std::string scene;               // shows this scene file instead of the game
  ivec2 size{0};                   // pixels; 0: as suits the screen
  std::optional<uint32_t> seed;
  bool debug = false;
  bool help = false;

  // Where a script goes on after `restart` and `kill`: line, clock in ms, its own player's folder, and on which device.
  struct Rest {
    int line = 0;
    int64_t clock = 0;
    std::string device;  // its folder in that of the player; empty: the first one
    std::filesystem::path folder;
  };
  std::optional<Rest> rest;

  std::string Read(const std::vector<std::string>& words);  // what is wrong with them, or nothing
  std::vector<std::string> Words() const;                   // that say the same
  static std::string Help();
  static std::filesystem::path UsualData();
};
