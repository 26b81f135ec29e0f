#pragma once
#include <glm/gtc/quaternion.hpp>
#include <string>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/motion/Pose.h"
#include "engine/tree/Object.h"

struct Model;

// Something in the port. 1 u is half as high as a passenger; x right, y up, z away from the player. Every setter does
// nothing and answers false when nothing changes.
class SceneObject : public Object {
public:
  using Object::Object;
  ~SceneObject() override;

  bool SetPosition(vec3 local);
  bool SetRotation(glm::quat local);
  bool SetEuler(vec3 degrees);  // about z, then x, then y
  bool SetScale(vec3 local);
  bool SetWorldPosition(vec3 at);
  vec3 Position() const { return position; }
  glm::quat Rotation() const { return rotation; }
  vec3 Scale() const { return scale; }
  vec3 WorldPosition() const { return World()[3]; }
  const mat4& World() const;

  bool SetModel(const Model* model);                  // of Engine::models
  bool SetLooks(std::vector<std::string> materials);  // the whole list, in the order of the model's slots
  bool SetTint(Color color);                          // white shows the model's own colours
  Color Tint() const { return tint; }
  bool SetPlaced(bool on);  // the model stands by the constants of its kind; for copies of templates code sets them
  const Model* GetModel() const { return model; }
  const std::vector<std::string>& Looks() const { return looks; }

  bool SetPose(const Pose& pose) override;
  const Pose& GetPose() const { return pose; }

  // Parts of its model. Those that are hidden at first show once they have a pose that is on.
  bool SetPartPose(std::string_view part, const Pose& pose);
  bool ResetPart(std::string_view part);
  mat4 PartWorld(std::string_view part) const;  // the object's own place when there is no such part

  // This object is that part of its parent's model: it shows and hides it, and what hangs below it moves along.
  bool SetPart(std::string_view part);

  // For drawing it.
  mat4 ModelWorld() const;                          // where its model stands
  bool IsShown() const;                             // no pose hides it or anything above; inactive ones count as shown
  uint32_t ShownParts() const;                      // a bit each
  void TakePartPoses(std::vector<mat4>& to) const;  // one for each part, or none when all stand as the model has them

protected:
  void OnParentChanged() override;
  void OnActiveChanged() override;

private:
  friend class PortView;
  enum Change : uint8_t { Place = 1, Dress = 2 };
  struct PartPose {
    int part;
    Pose pose;
  };

  SceneObject* Above() const;
  mat4 Local() const;
  mat4 PartPlace(int part) const;
  const PartPose* FindPose(int part) const;
  template <class Do>
  void EachBelow(Do) const;  // its children in the port
  void Moved();              // it and all below
  void PartsMoved();
  void Redress();  // it and all below
  void Report(Change change);

  SceneObject* above = nullptr;  // its parent, when that is one, too
  vec3 position{0}, scale{1};
  glm::quat rotation{1, 0, 0, 0};
  Pose pose;
  const Model* model = nullptr;
  std::vector<std::string> looks;
  Color tint;
  std::vector<PartPose> partPoses;
  std::string part;
  bool placed = false;
  mutable mat4 world{1};
  mutable bool worldIsOld = true;

  uint8_t changes = 0;   // that the watcher has not looked at yet
  int shown = -1;        // its place in the watcher's books
  int journeys = 0;      // how often it has begun to move
  bool travels = false;  // it has been seen to leave its place
};
