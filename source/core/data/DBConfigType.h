#pragma once

// Switches for trying the game out: the rows of the table "Config".
enum class DBConfigType { SkipTutorial, ShowAllIapBanner, UnlockAllFeature, CheatMoney, CheatGem };
