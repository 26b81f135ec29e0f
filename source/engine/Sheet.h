#pragma once
#include "engine/Component.h"

class Canvas;

// Hangs a canvas in the port: on the place of the object above it, parallel to the screen, or lying on that object's
// front. Its middle is the point that it hangs by.
class Sheet : public Component {
public:
  static constexpr float kSize = 400;  // of the canvas
  static constexpr float kPerUnit = 1920 / 74.f;  // canvas units for 1 u

  void OnEnable() override;
  void OnDisable() override;

  void Follow();  // the object and the camera
  Canvas& GetCanvas() const;
  float Distance() const { return distance; }

  bool lies = false;

private:
  float distance = 0;  // from the camera
};

// The sheets that are to be seen, the farthest first.
class Sheets {
public:
  void Add(Sheet& sheet) { row.push_back(&sheet); }
  void Remove(Sheet& sheet) { std::erase(row, &sheet); }
  void Follow();  // brings all to their places on the screen
  const std::vector<Sheet*>& FarToNear() const { return row; }

private:
  std::vector<Sheet*> row;
};
