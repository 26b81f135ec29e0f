/*
 * Sells the rest of a timer for gems. Ask sends players who cannot pay to the store, Confirm shows
 * the dialog, and its button runs Pay, Finish and onPaid in that order. The price is worked out
 * afresh from the time left at each step, so an earlier one must not be kept.
 */
#include "core/economy/GemSkip.h"

#include "core/data/DBCalculator.h"
#include "core/data/GameConfig.h"
#include "core/economy/ActivityManager.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/ScheduleManager.h"
#include "core/time/TimeManager.h"
#include "core/time/Timer.h"
#include "core/util/TextUtil.h"
#include "framework/copy/Say.h"
#include "ui/frame/PopupConfirm.h"
#include "ui/frame/Toast.h"
#include "ui/frame/UIManager.h"

// Milliseconds, cut down to whole seconds: 1,999 left count as 1.
int GemSkip::GetSecondsLeft(const Timer& timer) { return int(timer.remaining / 1000); }

int GemSkip::GetPrice(const GameManager& game, const Timer& timer) {
  const TimedUpgradeConfig& config = game.main->gameConfig->timedUpgradeConfig;
  return DBCalculator::GetSpeedUpCrystalPrice(GetSecondsLeft(timer), config.multiplyFormulaValue,
                                              config.powerFormulaValue);
}

void GemSkip::ShowStore(GameManager& game) {
  game.uiManager->ShowStore(true);
  game.uiManager->ShowToast(Say(CopyEnum::NOT_ENOUGH_GEMS), Toast::DEFAULT, Toast::RED);
}

bool GemSkip::Pay(GameManager& game, int price, const std::string& source) {
  const bool isPaid = game.activityManager->BuyWithGems(price, source);
  if (!isPaid) ShowStore(game);
  return isPaid;
}

void GemSkip::Finish(GameManager& game, const std::shared_ptr<Timer>& timer) {
  // Comes first, so that the schedule no longer holds the timer when its time drops to nothing.
  game.scheduleManager->UnregisterTimer(timer);
  timer->ReduceDuration(timer->remaining, *game.timeManager);
}

void GemSkip::Ask(GameManager& game, Question question) {
  if (question.timer->Refresh(*game.timeManager)) return;
  if (!game.activityManager->IsGemsSufficient(GetPrice(game, *question.timer))) return ShowStore(game);
  Confirm(game, std::move(question));
}

void GemSkip::Confirm(GameManager& game, Question question) {
  if (question.timer->Refresh(*game.timeManager)) return;
  // The dialog outlives this call, so the lambdas copy the question; its shared pointer keeps the
  // timer alive for them.
  const auto message = [&game, question] {
    return question.message(TextUtil::GemFormatter(GetPrice(game, *question.timer)));
  };
  const auto pay = [&game, question] {
    if (question.timer->Refresh(*game.timeManager)) return;  // delivered meanwhile, or paid by the first of two taps
    if (!Pay(game, GetPrice(game, *question.timer), question.source)) return;
    Finish(game, question.timer);
    question.onPaid();
  };
  // Shows the falling price while the dialog is open, and closes it without onPaid when the timer
  // ends by itself.
  const auto update = [&game, message, question] {
    if (question.timer->Refresh(*game.timeManager)) return game.uiManager->popupConfirm->ClosePopup(true);
    game.uiManager->popupConfirm->SetMessageText(message());
  };
  game.uiManager->ShowConfirmDialog(
      {.message = message(), .sprite = question.picture, .onClick = pay, .onUpdate = update});
}
