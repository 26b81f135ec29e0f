/*
 * Counts crowded departures for each station and, once one has enough in a row, puts up a single
 * timed offer for a ticket there. currentTarget ties everything together: it selects the station,
 * blocks a second offer, and stays set after payment until Reset clears it. A watched video or
 * paid gems both end in ActivateGoldenPass, which turns the offer into an active ticket.
 * UpdateUITimer ends either one when its time runs out.
 */
#include "progression/offers/GoldenPassManager.h"

#include <algorithm>

#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/economy/ActivityManager.h"
#include "core/economy/FeatureManager.h"
#include "core/economy/GemSkip.h"
#include "core/save/CloudSave.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "departures/rockets/RocketStation.h"
#include "departures/rockets/RocketStationManager.h"
#include "departures/train/TransportStation.h"
#include "departures/train/TransportStationManager.h"
#include "engine/base/Enum.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/TrackingHandler.h"

const GoldenPassConfig& GoldenPassManager::Config() const { return game->main->gameConfig->goldenPassConfig; }

PassengerStation* GoldenPassManager::Station() const {
  if (currentTarget == GoldenPassTarget::Train) return game->transportStationManager->transportStationObject;
  if (currentTarget == GoldenPassTarget::Rocket) return game->rocketStationManager->rocketStationObject;
  return nullptr;
}

// The target is cleared before UpdateUiState, which then finds no station and hides both tickets.
void GoldenPassManager::Reset() {
  crowdedCount.fill(0);
  currentTarget = GoldenPassTarget::None;
  isActive = false;
  timeRemaining = 0;
  UpdateUiState();
}

// ---- the offer

void GoldenPassManager::OnCrowded(GoldenPassTarget target) {
  if (!game->featureManager->IsFeatureUnlocked(Feature::CrowdedTicket)) return;
  // The count goes up even while another offer stands. With crowdedReq 3, the first two calls only
  // count and the third makes the offer.
  if (++crowdedCount[int(target)] < Config().crowdedReq || currentTarget != GoldenPassTarget::None) return;
  Offer(target);
}

void GoldenPassManager::DebugShowTicket(GoldenPassTarget target) {
  Reset();
  // UpdateUiState shows a ticket only with a full count, so the count is filled in here.
  crowdedCount[int(target)] = Config().crowdedReq;
  Offer(target);
}

void GoldenPassManager::Offer(GoldenPassTarget target) {
  currentTarget = target;
  UpdateUiState();
  timeRemaining = float(Config().cooldownTime);
  game->soundManager->playSFX(SoundManager::SFX::GoldenTicketOffer);
}

void GoldenPassManager::OnUnCrowded(GoldenPassTarget target) { crowdedCount[int(target)] = 0; }

void GoldenPassManager::UpdateUITimer(float dt) {
  // Zero also means stopped, so Reset runs only on the step that brings the time down to zero, not
  // on each later frame.
  if (timeRemaining > 0) {
    timeRemaining = std::max(timeRemaining - dt, 0.f);
    if (timeRemaining == 0) Reset();
  }
  // The station gets the share that is left: 30 of 120 s is 0.25. After Reset there is no station
  // to tell.
  if (PassengerStation* station = Station())
    station->UpdateGoldenTicketTimer(timeRemaining / float(Config().cooldownTime));
}

// Without a video nobody is offered anything.
void GoldenPassManager::UpdateUiState() {
  PassengerStation* station = Station();
  // The station check comes first because it also rules out the target None. An active ticket
  // falls through to the hiding below.
  if (station && !isActive && crowdedCount[int(currentTarget)] >= Config().crowdedReq && IsVideoReady()) {
    station->ShowGoldenTicket(Config().useGems, Config().gemsPrice);
    return game->main->gameSupport->trackingHandler->TrackGetOfferGoldenTicket(currentTarget);
  }
  game->transportStationManager->transportStationObject->HideGoldenTicket();
  game->rocketStationManager->rocketStationObject->HideGoldenTicket();
}

bool GoldenPassManager::IsGoldenPassActive(GoldenPassTarget target) const {
  return isActive && target == currentTarget;
}

// ---- the player's answer

void GoldenPassManager::TrackTapOfferGoldenPass(GoldenPassTarget target) {
  game->main->gameSupport->trackingHandler->TrackTapOfferGoldenTicket(target);
}

bool GoldenPassManager::IsVideoReady() const { return HasVideo(*game); }

void GoldenPassManager::StopTimer() { timeRemaining = 0; }

void GoldenPassManager::ShowAd() {
  game->main->gameSupport->adsHandler->ShowVideoForReward("Golden Ticket " + std::string(Enum::Name(currentTarget)),
                                                          {this, &GoldenPassManager::ActivateGoldenPass});
}

// A paid ticket that nobody has used when the offer ends is lost.
void GoldenPassManager::PayGem() {
  if (!GemSkip::Pay(*game, Config().gemsPrice, "Golden Ticket")) return;
  ActivateGoldenPass();
  game->soundManager->playSFX(SoundManager::SFX::GetCrystal);
  game->cloudSave->AutoSaveCloud();
}

void GoldenPassManager::ActivateGoldenPass() {
  PassengerStation* station = Station();
  // The offer may have ended while the video was playing; then there is no station left to
  // activate a ticket for.
  if (!station) return;
  isActive = true;
  UpdateUiState();
  station->ShowEffectTicket();
  game->soundManager->playSFX(SoundManager::SFX::GoldenTicketActive);
}
