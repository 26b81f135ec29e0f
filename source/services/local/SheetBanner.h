#pragma once
#include "services/local/DeviceSheet.h"

class Text;

// A strip at the foot of the screen where a banner would stand.
class SheetBanner : public DeviceSheet {
private:
  void Bind(Binder&) override;

  Text* placementText = nullptr;
};
