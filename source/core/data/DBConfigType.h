#pragma once

// Switches for whoever tries the game out: the rows of the table "Config".
enum class DBConfigType { SkipTutorial, ShowAllIapBanner, UnlockAllFeature, CheatMoney, CheatGem };
