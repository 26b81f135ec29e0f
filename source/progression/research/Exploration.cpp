/*
 * Copies one configuration into a new expedition; the caller adds only the favoured colour and its
 * share. The timer keeps its default until the expedition is started.
 */
#include "progression/research/Exploration.h"

#include "core/data/ExplorationConfig.h"
#include "core/util/Util.h"

Exploration::Exploration(const ExplorationConfig& config, ExplorationElement favoured, float share)
    : Initialized(true),
      length(Util::ToEnum<ExplorationLength>(config.type)),
      boostedElement(favoured),
      boostAmmount(share),
      duration(config.duration),
      rewardMin(config.rewardMin),
      rewardMax(config.rewardMax),
      crystalMin(config.crystalMin),
      crystalMax(config.crystalMax),
      extraReward(config.extraReward) {}
