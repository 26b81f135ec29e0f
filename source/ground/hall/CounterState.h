#pragma once

// What a gate does. The numbers are saved.
enum class CounterState { Standby, Processing };
