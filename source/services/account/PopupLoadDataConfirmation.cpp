#include "services/account/PopupLoadDataConfirmation.h"

#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(PopupLoadDataConfirmation, PopupCloudLoadDataOffer, buttonCancelText, buttonLoadText)
