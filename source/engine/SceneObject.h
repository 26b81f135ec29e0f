#pragma once
#include <glm/gtc/quaternion.hpp>
#include <string>
#include <vector>

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "engine/Pose.h"

struct Model;

// Something in the port. 1 u is half as high as a passenger; x right, y up, z away from the player.
class SceneObject : public Object {
public:
  using Object::Object;

  bool SetPosition(vec3 local);
  bool SetRotation(glm::quat local);
  bool SetEuler(vec3 degrees);  // about z, then x, then y
  bool SetScale(vec3 local);
  bool SetWorldPosition(vec3 at);
  vec3 Position() const { return position; }
  glm::quat Rotation() const { return rotation; }
  vec3 Scale() const { return scale; }
  vec3 WorldPosition() const;
  const mat4& World() const;

  bool SetModel(const Model* model);
  bool SetLooks(std::vector<std::string> materials);  // the whole list, in the order of the model's slots
  const Model* GetModel() const { return model; }

  bool SetPose(const Pose& pose) override;
  bool SetPartPose(std::string_view part, const Pose& pose);  // of its model

protected:
  void OnParentChanged() override;

private:
  void Moved();  // it and all below
  vec3 position{0}, scale{1};
  glm::quat rotation{1, 0, 0, 0};
  const Model* model = nullptr;
  std::vector<std::string> looks;
  mutable mat4 world{1};
  mutable bool worldIsOld = true;
};
