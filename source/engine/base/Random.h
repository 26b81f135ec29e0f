#pragma once
#include <cstdint>
#include <random>

// The one source of chance, so that a run can be repeated exactly.
class Random {
public:
  void Seed(uint32_t seed) { source.seed(seed); }
  int Below(int end) { return int(uint64_t(source()) * uint64_t(end) >> 32); }  // 0 to end - 1
  float Unit() { return float(source()) / 4294967295.f; }                       // 0 to 1, both included
  float Between(float low, float high) { return low + (high - low) * Unit(); }

private:
  std::mt19937 source{std::random_device{}()};
};
