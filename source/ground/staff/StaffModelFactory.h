#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/tree/Component.h"

class SceneObject;

// Keeps the figures of all managers, one each.
class StaffModelFactory : public Component {
public:
  void Init();
  SceneObject* GetStaffModel(const std::string& id) const;      // nothing when nobody is called so
  void SetStaffModelRoot(const std::string& id, Object* root);  // no root: back into the store

private:
  void Bind(Binder&) override;

  Object* InactiveStaffContainer = nullptr;
  std::vector<SceneObject*> StaffModels;  // templates: that of "m001" first
  std::map<std::string, SceneObject*> StaffModelDict;
};
