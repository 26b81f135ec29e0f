#pragma once

// Whether it is new or grows, as the analytics name it.
enum class UpgradeTimerPosition { Unlock, Upgrade };
