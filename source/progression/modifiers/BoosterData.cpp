/*
 * Turns a booster's configuration into the data that the game works with.
 */
#include "progression/modifiers/BoosterData.h"

#include "core/data/BoosterConfig.h"
#include "core/util/Util.h"

// Type, effect and scope go through ToEnum, whereas the target is cast as it is and must already
// hold a valid number.
BoosterData::BoosterData(const BoosterConfig& config)
    : id(config.id),
      index(config.index),
      name(config.name),
      type(Util::ToEnum<BoosterType>(config.type)),
      buff(Util::ToEnum<Buff::Effect>(config.buffEffect), Util::ToEnum<Buff::Scope>(config.scope), float(config.power),
           Buff::Target(config.target), config.subTarget),
      duration(config.duration),
      price(config.price),
      discountPrice(config.discountPrice),
      isDiscount(config.isDiscount),
      saleTag(config.saleTag) {}
