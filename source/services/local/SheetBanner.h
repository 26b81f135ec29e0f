#pragma once
#include "services/local/DeviceSheet.h"

// A strip at the foot of the screen where a banner would stand.
class SheetBanner : public DeviceSheet {
private:
  void Bind(Binder&) override;
};
