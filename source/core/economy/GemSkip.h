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

// Asks in the shared dialog, where the price goes on falling. `onPaid` is called once the price is paid and the timer
// has ended, but not when the timer ran out by itself.
struct Question {
  std::shared_ptr<Timer> timer;
  std::function<std::string(const std::string& price)> message;
  std::string picture;
  Callback<> onPaid;
  std::string source = "instant cut duration";  // for the analytics
};
void Ask(GameManager& game, Question question);      // or opens the store at once for a player who cannot pay
void Confirm(GameManager& game, Question question);  // asks everybody; the store opens when the payment fails

void Finish(GameManager& game, const std::shared_ptr<Timer>& timer);  // ends the timer now, without calling back

// Pays in gems, or says false and opens the store for a player who is short of them.
bool Pay(GameManager& game, int price, const std::string& source);
void ShowStore(GameManager& game);

}  // namespace GemSkip
