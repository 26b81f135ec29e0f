#pragma once
#include <vector>

#include "engine/tree/Component.h"

class Canvas;

// Hangs its canvas in the port: on the place of the object above, parallel to the screen, or lying on that object's
// front. The canvas hangs by its middle.
class Sheet : public Component {
public:
  static constexpr float kSize = 400;             // of the canvas
  static constexpr float kPerUnit = 1920 / 74.f;  // canvas units for 1 u

  void OnEnable() override;
  void OnDisable() override;

  void Follow();  // the object and the camera
  Canvas& GetCanvas() const;
  bool IsSeen() const { return isSeen; }  // not hidden by a clip, nor far outside the picture
  float Distance() const { return distance; }

  bool lies = false;
  Component* receiver = nullptr;  // of taps on its signs

private:
  static constexpr float kReach = 1000;  // canvas units; widgets lie nearer to the middle

  float distance = 0;  // from the camera
  bool isSeen = false;
};

// The sheets that are to be seen.
class Sheets {
public:
  void Add(Sheet& sheet) { all.push_back(&sheet); }
  void Remove(Sheet& sheet);
  void Follow();  // brings all to their places on the screen
  const std::vector<Canvas*>& FarToNear() const { return shown; }

private:
  std::vector<Sheet*> all;
  std::vector<Canvas*> shown;
};
