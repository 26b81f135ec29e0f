/*
 * Binds ButtonPressed on top of Component, naming no fields.
 */
#include "ui/ButtonPressed.h"

#include "engine/Binder.h"

BIND(ButtonPressed, Component)
