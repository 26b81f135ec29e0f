#pragma once

class GameManager;

// Runs one part of the game and reaches its siblings through the game manager, which sets the link when it makes them.
class Manager {
public:
  GameManager* game = nullptr;
};
