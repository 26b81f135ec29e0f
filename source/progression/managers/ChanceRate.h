#pragma once

// How good the chances are of one manager in a recruitment. The configuration names them.
enum class ChanceRate { Low, Normal, High, Guaranteed };
