#include "services/PopupLoadDataConfirmation.h"

#include "engine/Binder.h"
#include "engine/Text.h"

BIND(PopupLoadDataConfirmation, PopupCloudLoadDataOffer, buttonCancelText, buttonLoadText)
