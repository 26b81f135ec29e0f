/*
 * Builds the price texts and button looks that panels share, reading the wallet, world and gem
 * offers from the game at each call. It keeps no state, so callers must ask again when the wallet
 * changes.
 */
#include "ui/panels/PriceTag.h"

#include "core/economy/ActivityManager.h"
#include "core/startup/GameManager.h"
#include "core/time/TimeUtil.h"
#include "core/util/TextUtil.h"
#include "core/util/Util.h"
#include "core/worlds/WorldsManager.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "framework/copy/Say.h"
#include "progression/offers/GemOfferManager.h"

// Handed to both Money and Stones, so that coins and stones share one colour when they can be
// paid.
static constexpr char kPayable[] = "#FFFFFF";

std::string PriceTag::Money(const GameManager& game, double price, bool isFree) {
  const std::string amount = isFree ? Say(CopyEnum::FREE) : Util::CurrencyToString(price);
  // A free item counts as payable whatever its price, so the wallet is not even asked.
  return TextUtil::CurrencyColorFormatter(TextUtil::Coin2Formatter(amount, game.IS_IN_EVENT_WORLD),
                                          isFree || game.activityManager->IsMoneySufficient(price),
                                          game.gemOfferManager->IsCrystalOfferFeatureUnlocked(), kPayable);
}

std::string PriceTag::Stones(const GameManager& game, const Cost& cost, bool isFree) {
  const ElementCounts& stones = cost.elementCost;
  return game.activityManager->GetElementPriceText(stones[ExplorationElement::Red], stones[ExplorationElement::Green],
                                                   stones[ExplorationElement::Blue], stones[ExplorationElement::Yellow],
                                                   isFree, kPayable);
}

std::string PriceTag::PortLevel(const GameManager& game, int level) {
  // The event world has a sentence of its own, which takes the level but no port name.
  if (game.IS_IN_EVENT_WORLD) return Say(CopyEnum::SPACEPORTLVL_LOCKED_EVENT_DESC, level);
  const WorldsManager& worlds = *game.worldManager;
  return Say(CopyEnum::SPACEPORTLVL_LOCKED_DESC, worlds.GetWorldPortName(worlds.GetCurrentActiveWorld()), level);
}

bool PriceTag::IsOffered(const GameManager& game, const Cost& cost, int64_t buildTime) {
  const GemOfferManager& offers = *game.gemOfferManager;
  // The price is asked only for the missing part of the cost, with the time turned from
  // milliseconds into seconds. An answer of -1 means there is no offer.
  return offers.IsCrystalOfferFeatureUnlocked() &&
         offers.GetCrystalPriceToFinishProcess(game.activityManager->GetRequiredCost(cost),
                                               buildTime / TimeUtil::secondMS) != -1;
}

void PriceTag::Paint(Button& button, bool canPay, Shape shape) {
  // The picture names are put together from this stem: a payable Wide button gets button_green_2
  // and button_green_hit_2. Renamed pictures must keep to the pattern.
  const std::string color = canPay ? "button_green" : "button_orange";
  switch (shape) {
    case Shape::Wide:
      return button.SetPictures(color + "_2", color + "_hit_2", "button_grey");
    case Shape::Framed:
      return button.SetPictures(color + "_build", color + "_build_hit", "button_grey_build");
    case Shape::InPort:
      return button.SetPictures(color + "_build_world", color + "_build_hit_world", "");
  }
}

void PriceTag::ShowNext(Text& next, const Text& now, const std::string& text, bool isTop) {
  next.SetText(text);
  // Compares with the text that now holds at this moment, so the current figure must be set before
  // this call.
  next.SetActive(!isTop && text != now.GetText());
}
