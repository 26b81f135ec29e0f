/*
 * Binds no parts of its own beyond those of DeviceSheet.
 */
#include "services/local/SheetBanner.h"

#include "engine/tree/Binder.h"

BIND(SheetBanner, DeviceSheet)
