#pragma once

// What is built, as the analytics name it.
enum class UpgradeTimerStation { Gate, Train, Rocket, ExpandLand, UnlockWorld };
