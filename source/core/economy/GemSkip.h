#pragma once
#include <functional>
#include <memory>
#include <string>

#include "engine/base/Callback.h"

class GameManager;
struct Timer;

// Gems that finish a build at once. The price falls with the time that is left.
namespace GemSkip {

int GetPrice(const GameManager& game, const Timer& timer);
int GetSecondsLeft(const Timer& timer);  // whole ones

// Asks in the shared dialog, where the price goes on falling, and leads to the store who cannot pay. `onPaid` comes
// when the price is paid and the timer has run out; never for one that has done so by itself.
struct Question {
  std::shared_ptr<Timer> timer;
  std::function<std::string(const std::string& price)> message;
  std::string picture;
  Callback<> onPaid;
};
void Ask(GameManager& game, Question question);

void Finish(GameManager& game, const std::shared_ptr<Timer>& timer);  // the timer runs out now, and calls nobody
void ShowStore(GameManager& game);                                    // for who has not enough gems

}  // namespace GemSkip
