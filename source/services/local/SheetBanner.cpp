#include "services/local/SheetBanner.h"

#include "engine/Binder.h"
#include "engine/Text.h"

BIND(SheetBanner, DeviceSheet, placementText)
