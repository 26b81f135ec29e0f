#pragma once
#include <memory>

#include "engine/tree/Component.h"

class Way;

// Keeps its object on a way and looking along it: by itself, or as far ahead as the clip of what it belongs to says.
// Beyond the ends of the way it is not seen.
class Ride : public Component {
public:
  void OnLateFrame() override;

  struct Course {
    std::shared_ptr<const Way> way;
    float ahead = 0;  // u
    float pace = 0;   // u a second, over and over
    vec3 offset{0};   // from the way, turned with it
  };
  void SetCourse(Course wanted);
  const Course& GetCourse() const { return course; }

private:
  Course course;
  double last = kNowhere;
  static constexpr double kNowhere = -1e9;
};
