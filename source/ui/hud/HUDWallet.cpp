// Money, gems, stones and income in the heads-up display, and coffee time, which multiplies them.
#include <cmath>

#include "core/data/AnimationConfig.h"
#include "core/data/GameConfig.h"
#include "core/economy/EarningManager.h"
#include "core/economy/EarningMultiplierManager.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/Timer.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Engine.h"
#include "framework/copy/Say.h"
#include "progression/event/EventWorldManager.h"
#include "ui/frame/EffectParticle.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDEvent.h"
#include "ui/hud/OverlayNotification.h"

using AnimationConfig::HUD_MONEY_TICK_DURATION;

void HUD::DoUpdate(float deltaTime) {
  // The managers below are not touched until the display is set up and the game is ready.
  if (!hasInit || !game->IS_GAME_READY) return;
  UpdateMoneyPerSec(game->earningManager->GetEarningPerSecond() * game->earningMultiplierManager->currentMultiplier);
  UpdateBoosters();
  UpdateCoffeeIndicator(deltaTime);
  if (game->eventWorldManager->IsShowEventHUD()) hudEvent->DoUpdate(deltaTime);
}

// ---- money and gems

void HUD::ShowMoney(double value) {
  // Noted at each step of a count, so an update that comes halfway goes on from the figure on the
  // screen and does not jump.
  lastMoneyValue = value;
  moneyHUD->SetText(TextUtil::Coin3Formatter(Util::CurrencyToString(value), game->IS_IN_EVENT_WORLD));
}

void HUD::UpdateMoney(double value) {
  // The former count must end first, or two routines would write to the same text in turn.
  moneyTicker.Stop();
  moneyTicker = game->StartRoutine(MoneyTicker(lastMoneyValue, value));
  Bounce(*moneyHUD);
}

Routine HUD::MoneyTicker(double from, double to) {
  constexpr float kTick = 0.05f;  // s
  for (float t = 0; t < HUD_MONEY_TICK_DURATION; t += kTick) {
    // A straight line between the two: from 100 to 200, half the duration gives 150.
    ShowMoney(from + (to - from) * t / HUD_MONEY_TICK_DURATION);
    co_await Wait{kTick};
  }
  // The loop ends before t gives the full amount, so the exact sum is set here.
  ShowMoney(to);
}

void HUD::UpdateGem(int value) {
  // The last value moves on only at the end of the count.
  CountGems(lastGemsValue, value, [this, value] { lastGemsValue = value; });
}

// Counts up from zero with no end callback, so lastGemsValue stays as it is.
void HUD::ShowTutorialGemsCount() { CountGems(0, game->userData->gameplayData->currentGems, {}); }

void HUD::CountGems(int from, int to, Callback<> onEnd) {
  // The tween runs in doubles; the cast drops the fraction, so that whole gems are shown.
  const auto show = [this](double gems) { gemHUD->SetText(Util::CountToString(int(gems))); };
  GetEngine().tweens.Start(*object).Change(double(from), double(to), HUD_MONEY_TICK_DURATION, show).OnEnd(onEnd);
  Bounce(*gemHUD);
}

void HUD::Bounce(Text& text) {
  constexpr float kSize = 1.15f, kTime = 0.1f;  // s
  // A bounce that is cut off would leave the text at some size between 1 and 1.15; the new one
  // starts from 1.
  GetEngine().tweens.KillAll(text);
  text.SetScale(vec2(1));
  GetEngine().tweens.Start(text).ScaleTo(kSize, kTime).ScaleTo(1, kTime);
}

// ---- stones and income

// Shown from the first stone on, even when all have been spent.
void HUD::ShowStones() {
  PlayerData& player = *game->userData->gameplayData;
  // The flag lives in the player's data, and |= can set it but not clear it.
  player.hasOwnedStones |=
      player.redStone > 0 || player.blueStone > 0 || player.greenStone > 0 || player.yellowStone > 0;
  elementsContainerHUD->SetActive(player.hasOwnedStones);
}

void HUD::OnUpdateStone() {
  ShowStones();
  RefreshOwnedStoneText();
  ToggleResearchNotif();
}

void HUD::RefreshOwnedStoneText() {
  const PlayerData& player = *game->userData->gameplayData;
  redGemHud->SetText(Util::CountToString(player.redStone));
  greenGemHud->SetText(Util::CountToString(player.greenStone));
  blueGemHud->SetText(Util::CountToString(player.blueStone));
  yellowGemHud->SetText(Util::CountToString(player.yellowStone));
}

void HUD::UpdateMoneyPerSec(double perSecond) {
  // Called every frame, so an unchanged income returns before any text is built.
  if (std::exchange(incomeShown, perSecond) == perSecond) return;
  moneyPerSecLayout->SetActive(perSecond > 0);
  // Income comes in per second and is shown per minute: 2.5 reads as 150.
  moneyPerSecHUD->SetText(Format("{0}/min", Util::CurrencyToString(perSecond * 60)));
}

// ---- coffee time

void HUD::UpdateCoffeeIndicator(float deltaTime) {
  constexpr Color kGreenText{13, 108, 26}, kYellowText{255, 255, 46}, kInk{22, 50, 74}, kWhite;
  const EarningMultiplierManager& coffee = *game->earningMultiplierManager;
  // The first says whether coffee time runs at all, the second whether it is the kind for gems,
  // which changes the colours, the button and the sparks.
  const bool isActive = coffee.IsMultiplierActive(), isForGems = coffee.IsGemsMultiplierActive();
  coffeInActive->SetActive(!isActive);
  coffeeMultiplier->SetActive(isActive);
  coffeeBuffIndicator->SetActive(isActive);
  iconCoffeeX3->SetActive(isForGems);
  // Show is called only on a change, since this runs every frame.
  if (coffeeSparkEffect->isShowing() != isForGems) coffeeSparkEffect->Show(isForGems);
  buttonCoffee->SetPicture(isForGems ? "button_block_ads_multiplier_orange" : "button_block_ads_multiplier_green");
  moneyPerSecHUD->SetColor(isForGems ? coffeeGreen : kWhite);
  // What follows describes running time; without it the texts and the bar keep their last state
  // behind the hidden widgets.
  if (!isActive) return;

  coffeeBuffIndicator->SetColor(isForGems ? coffeeYellow : coffeeGreen);
  // The cast cuts the multiplier to a whole number, so 2.5 would read as 2.
  coffeeMultiplierText->SetText(Say(CopyEnum::EARNING_MULTIPLIER_HUD_MULTIPLY, int(coffee.currentMultiplier)));
  coffeeMultiplierText->SetColor(isForGems ? kYellowText : kGreenText);
  coffeeMultiplierTimerText->SetColor(isForGems ? kWhite : kInk);
  coffeeMultiplierTimerText->SetText(coffee.multiplierTimer->GetShortDigitalString(true, 3));
  // Cheap enough for every frame: copies are made only when the count exceeds the marks that
  // exist.
  coffeeBar.ShowMarks(*coffeeBarItem, coffee.GetMaxStack());
  coffeeBar.Move(*coffeeProgressBar, coffee, deltaTime);
}
