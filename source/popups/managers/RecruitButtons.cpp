/*
 * Drives two recruitment offers, gold and silver, that share one structure: a gem price, a video
 * part with a ready and a loading state, and a line of detail. Bind has to fill the widget
 * pointers first, since the other methods use them unchecked. ShowPrices writes the prices from
 * the config, while Refresh gathers what changes over time and hands it to Offer::Show, which
 * switches the widgets.
 */
#include "popups/managers/RecruitButtons.h"

#include "core/data/GameConfig.h"
#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "core/time/TimeUtil.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "progression/managers/GachaManager.h"
#include "services/ads/AdsHandler.h"

void RecruitButtons::Bind(Binder& bind) {
  bind("ButtonGachaGold", gold.button);
  bind("ButtonGachaGoldGemLayout", gold.gems);
  bind("ButtonGachaGoldAdsLayout", gold.video);
  bind("ButtonGachaGoldAdsLayoutActive", gold.videoReady);
  bind("ButtonGachaGoldAdsLayoutLoading", gold.videoLoading);
  bind("GachaGoldPriceText", gold.price);
  bind("GachaGoldDetailText", gold.detail);
  bind("ButtonGachaSilver", silver.button);
  bind("ButtonGachaSilverGemLayout", silver.gems);
  bind("ButtonGachaSilverAdsLayout", silver.video);
  bind("ButtonGachaSilverAdsLayoutActive", silver.videoReady);
  bind("ButtonGachaSilverAdsLayoutLoading", silver.videoLoading);
  bind("GachaSilverPriceText", silver.price);
  bind("GachaSilverDetailText", silver.detail);
}

void RecruitButtons::ShowPrices(const GameManager& game) {
  const ManagerConfig& config = game.main->gameConfig->managerConfig;
  gold.price->SetText(std::to_string(config.goldRecruitmentPrice));
  silver.price->SetText(std::to_string(config.silverRecruitmentPrice));
}

void RecruitButtons::Refresh(const GameManager& game) {
  const PlayerData& player = *game.userData->gameplayData;
  const bool hasVideo = HasVideo(game);
  const bool isGoldFree = game.gachaManager->IsFreeGoldGachaAvailable();
  const bool isSilverFree = game.gachaManager->IsFreeSilverGachaAvailable();
  const int64_t untilGold = player.goldGachaTimer->remaining;
  // The test is strict, so a wait of exactly one day is still written as a clock and only a longer
  // one in letters. Silver passes no style and gets the default.
  gold.Show(isGoldFree,
            TimeUtil::TimeToString(untilGold, untilGold > TimeUtil::dayMS ? TimeUtil::kLetters : TimeUtil::kClock),
            hasVideo);
  silver.Show(isSilverFree, TimeUtil::TimeToString(player.silverGachaTimer->remaining), hasVideo);
}

// isGiven outranks isFree: it hides both layouts and shows the text for an available offer.
// Otherwise exactly one of gems and video is on. The wait appears only while the offer is neither
// given nor free.
void RecruitButtons::Offer::Show(bool isFree, const std::string& wait, bool hasVideo) const {
  gems->SetActive(!isGiven && !isFree);
  video->SetActive(!isGiven && isFree);
  videoReady->SetActive(hasVideo);
  videoLoading->SetActive(!hasVideo);
  detail->SetText(isGiven || isFree ? Say(CopyEnum::MANAGER_GALLERY_AVAILABLE_TEXT)
                                    : Say(CopyEnum::MANAGER_GALLERY_FREE_TEXT, wait));
}
