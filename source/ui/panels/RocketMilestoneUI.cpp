#include "ui/RocketMilestoneUI.h"

#include "engine/Binder.h"

BIND(RocketMilestoneUI, TransportMilestoneUI)
