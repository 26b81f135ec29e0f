#pragma once

// The four element stones, and the candies of the event world where a reward names its kind.
enum class ExplorationElement { Red, Green, Blue, Yellow, CandyRed, CandyGreen, CandyBlue };
