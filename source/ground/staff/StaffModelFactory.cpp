/*
 * Keeps one copied figure per staff template and hands it out by id. Init must run first, since it
 * fills the dictionary that the other two methods read. A figure is then only moved between
 * parents, never copied again.
 */
#include "ground/staff/StaffModelFactory.h"

#include "engine/scene/SceneObject.h"
#include "engine/tree/Binder.h"

BIND(StaffModelFactory, Component, InactiveStaffContainer, StaffModels)

void StaffModelFactory::Init() {
  // Adding the index and dropping the leading digit pads with zeros: index 0 gives 1001 and
  // "m001", index 11 gives 1012 and "m012". Index 999 would give 2000 and so "m000", which bounds
  // the scheme at 999 templates.
  constexpr int kFirst = 1001;  // its last three digits
  for (size_t i = 0; i < StaffModels.size(); ++i) {
    auto& made = static_cast<SceneObject&>(StaffModels[i]->Copy(InactiveStaffContainer));
    made.SetPlaced(true);
    StaffModelDict["m" + std::to_string(kFirst + i).substr(1)] = &made;
  }
}

SceneObject* StaffModelFactory::GetStaffModel(const std::string& id) const {
  const auto found = StaffModelDict.find(id);
  return found == StaffModelDict.end() ? nullptr : found->second;
}

void StaffModelFactory::SetStaffModelRoot(const std::string& id, Object* root) {
  // An unknown id is passed over silently.
  if (SceneObject* model = GetStaffModel(id)) model->SetParent(root ? *root : *InactiveStaffContainer);
}
