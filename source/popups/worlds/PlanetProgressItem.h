#pragma once
#include <string>

#include "engine/tree/Component.h"

class Bar;
class Image;
class Text;
class Widget;

// What one station must reach before the spaceport can level up.
class PlanetProgressItem : public Component {
public:
  // From the level that the last spaceport level asked for to the one that the next does; 0: not bought.
  void Init(const std::string& stationImage, const std::string& stationName, int currLevel, int capLevel, int minLevel);

private:
  void Bind(Binder&) override;

  Image* StationImage = nullptr;
  Text* StationName = nullptr;
  Text* StationCurrLevel = nullptr;
  Text* StationCapLevel = nullptr;
  Bar* StationProgressBar = nullptr;
  Widget* StationMaxAnim = nullptr;
  Color stationCapLevelMax, stationCapLevelNormal;
};
