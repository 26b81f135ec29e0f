#pragma once
#include <cstdint>

// The device's clock and the time that the game has played. Once driven, both move only with the frames and with Skip,
// so that a script can live through hours in seconds.
class Clock {
public:
  int64_t Now() const;                      // ms since 1970, UTC
  double Played() const { return played; }  // s of frame time since the start
  float Frame() const { return frame; }     // s that the current frame stands for

  void Drive(int64_t start);
  bool IsDriven() const { return driven; }
  void Skip(int64_t ms) { now += double(ms); }  // only when driven: the device's time goes on without the game
  void Step(float seconds);

  double behind = 0;  // s that the game has yet to catch up with: the device's clock waits for it

private:
  bool driven = false;
  double now = 0;  // ms
  double played = 0;
  float frame = 0;
};
