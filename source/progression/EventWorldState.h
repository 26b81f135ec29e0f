/*
 * Names the phases of the event world, used to gate its boosters.
 */
#pragma once

enum class EventWorldState { Countdown, Active, Finish, NoEvent };
