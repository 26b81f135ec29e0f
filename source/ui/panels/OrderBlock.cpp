/*
 * Switches a panel's order parts between three states and runs the countdown of a delivery. Show
 * picks the visible parts; UpdateCountdown then works only while the slider it switched on is
 * visible.
 */
#include "ui/panels/OrderBlock.h"

#include "core/data/BuildState.h"
#include "core/economy/GemSkip.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeManager.h"
#include "core/time/Timer.h"
#include "core/util/TextUtil.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "framework/copy/Say.h"

void OrderBlock::Show(BuildState state, const Look& look) {
  // WaitingActivation counts as ordered too, so the slider stays and only the skip button gives
  // way to install.
  const bool isOrdered = state != BuildState::None, isThere = state == BuildState::WaitingActivation;
  widgets.order.SetActive(!isOrdered);
  widgets.skip.SetActive(isOrdered && !isThere);
  widgets.install.SetActive(isThere);
  widgets.slider.SetActive(isOrdered);
  widgets.deliveryTime.SetActive(!isOrdered);
  widgets.finishMark.SetActive(isThere);
  widgets.title.SetText(Say(look.title));
  widgets.description.SetText(Say(look.description));
  widgets.ground.SetColor(look.ground);
}

void OrderBlock::UpdateCountdown(const GameManager& game, Timer& timer, CopyEnum arrived) {
  constexpr Color kRunning{255, 222, 0}, kDone{97, 194, 18};
  if (!widgets.slider.IsActiveInTree()) return;
  const bool isDone = timer.Refresh(*game.timeManager);
  widgets.countdown.SetText(isDone ? Say(arrived) : timer.GetString());
  widgets.skipPrice.SetText(TextUtil::Gem2Formatter(GemSkip::GetPrice(game, timer)));
  // The bar drains with the time left, 30 of 120 giving 0.25, and jumps to full on arrival. The
  // test of the duration also prevents a division by zero.
  widgets.slider.SetValue(isDone || timer.duration <= 0 ? 1 : float(timer.remaining) / float(timer.duration));
  widgets.slider.SetColor(isDone ? kDone : kRunning);
}
