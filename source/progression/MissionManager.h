#pragma once
#include <memory>
#include <vector>

#include "core/Manager.h"

struct MissionData;

// Sets tasks and rewards them.
class MissionManager : public Manager {
public:
  void Init() {}

  std::vector<std::shared_ptr<MissionData>> currActiveMissionDataList;
};
