#include "services/local/SheetBanner.h"

#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(SheetBanner, DeviceSheet, placementText)
