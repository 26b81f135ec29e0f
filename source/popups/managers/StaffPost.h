#pragma once
#include "engine/base/Geometry.h"

class Binder;
class GameManager;
class Image;
class Text;
class Widget;
struct StaffData;

// Where a manager works, on his cards: a picture of the station, and of which port it is once there are several.
class StaffPost {
public:
  struct IconHeights {
    float withoutPort, withPort;
  };
  explicit StaffPost(IconHeights heights) : heights(heights) {}
  void Refresh(const GameManager& game, const StaffData& staff) const;
  void Bind(Binder&);

private:
  const IconHeights heights;
  Image* BlockManagerOutline = nullptr;
  Widget *StationRootInactive = nullptr, *StationRootActive = nullptr;
  Image *StationIcon = nullptr, *StationWorldBg = nullptr;
  Text* StationWorldText = nullptr;
  Color ColorOutlineAssigned;
};
