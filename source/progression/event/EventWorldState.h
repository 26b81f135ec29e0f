#pragma once

enum class EventWorldState {
  Countdown,  // before it begins
  Active,
  Finish,
  NoEvent
};
