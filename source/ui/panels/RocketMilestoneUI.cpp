/*
 * Binds the rocket track, which adds no parts of its own.
 */
#include "ui/panels/RocketMilestoneUI.h"

#include "engine/tree/Binder.h"

BIND(RocketMilestoneUI, TransportMilestoneUI)
