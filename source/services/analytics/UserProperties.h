#pragma once
#include "engine/base/OrderedTexts.h"

struct TrackingData;
class NativeWrapper;

// What the analytics attach to every event of this player.
class UserProperties {
public:
  void Init(const NativeWrapper& phone, const TrackingData& trackingData);
  void UpdateProperties();

  OrderedTexts data;

private:
  const TrackingData* trackingData = nullptr;
};
