#pragma once

// The station whose crowd a golden ticket takes along.
enum class GoldenPassTarget { None, Train, Rocket };
