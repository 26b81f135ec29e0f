/*
 * Fills the shop view of an event pack and keeps its countdown and sold-out state. SetIAPEventPack
 * has to come first: through SetUp it stores the game that UpdateTimeLeft reads later. It then
 * spreads the boosters over fixed text slots and asks the IAPHandler whether the pack is already
 * owned. UpdateTimeLeft renews the remaining time alone, without writing the other texts again.
 */
#include "services/store/EventItemStore.h"

#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/util/Util.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "progression/event/EventWorldManager.h"
#include "progression/modifiers/BoosterType.h"
#include "services/store/IAPHandler.h"
#include "ui/hud/HUDEvent.h"

BIND(EventItemStore, ItemStore, objSoldOut, booster5CounterText, textBubble)

std::string EventItemStore::TimeLeft(const GameManager& game) {
  return Say(CopyEnum::PACK_EVENT_POPUP_EXPIRATION, HUDEvent::TimeLeft(*game.eventWorldManager->eventTimer));
}

void EventItemStore::UpdateTimeLeft() { Write(descText, TimeLeft(*game)); }

void EventItemStore::SetIAPEventPack(GameManager& newGame, const IAPDataItem& item, Callback<> onBuy) {
  SetUp(newGame, std::move(onBuy));
  int minutes = 0;
  // The slots differ from those of ItemStore::ShowContents: booster1CountText shows the candy
  // capacity here, but ReduceAllUpgradePrice there. A type that is not in the pack leaves its slot
  // as it was.
  for (const IAPBooster& booster : item.config.iapBoosters) switch (Util::ToEnum<BoosterType>(booster.type)) {
      case BoosterType::MultiplyCandyGeneratorCapacity:
        Write(booster1CountText, Times(booster.amount));
        break;
      case BoosterType::MultiplyCandyGeneratorSpeed:
        Write(booster2CountText, Times(booster.amount));
        break;
      case BoosterType::IncreaseAllTicketPrice:
        Write(booster3CountText, Times(booster.amount));
        break;
      case BoosterType::MultiplyTrainCap:
        Write(booster4CountText, Times(booster.amount));
        break;
      case BoosterType::MultiplyRocketCap:
        Write(booster5CounterText, Times(booster.amount));
        break;
      case BoosterType::TimeWarp:
        // For a time warp the amount is minutes, not a count: 120 becomes 2 hours in ShowTimeWarp.
        minutes = booster.amount;
        break;
      default:
        break;
    }
  ShowTimeWarp(minutes, CopyEnum::TIME_HOUR);
  Write(titleText, Say(CopyEnum::PACK_EVENT_TITLE));
  UpdateTimeLeft();
  Write(textBubble, Say(CopyEnum::PACK_EVENT_POPUP_BUBBLE_TEXT));
  Write(normalText, Say(CopyEnum::PACK_EVENT_POPUP_REAL_VALUE, item.config.worthValue));
  Write(saleTagText, Say(CopyEnum::PACK_EVENT_POPUP_PROMO));
  Write(claimedText, Say(CopyEnum::PACK_EVENT_POPUP_SOLD_OUT));
  Write(priceText, item.GetCurrentPrice());
  Write(gemCountText, Format("+<sprite=0> {0}", Util::CountToString(item.config.amount)));
  SetSoldOut(game->main->gameSupport->iapHandler->IsPurchased(Util::ToEnum<IAPType>(item.config.iapType)));
}

void EventItemStore::SetSoldOut(bool isSoldOut) {
  // A layout without the sold-out widget keeps its buy button as it is; otherwise exactly one of
  // the two is shown.
  if (!objSoldOut) return;
  objSoldOut->SetActive(isSoldOut);
  buyButton->SetActive(!isSoldOut);
}
