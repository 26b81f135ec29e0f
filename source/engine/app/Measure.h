#pragma once
#include <string>

class Application;

// Plays on for some seconds, draws every frame and tells as JSON what it took.
std::string MeasureGame(Application& app, double seconds);
