/*
 * Gives boosters their names and descriptions in the player's language. The type picks a row of
 * kCopies and a member pointer picks the column, so the rows must stay in the order of
 * BoosterType. Time warps differ in that their name is made from how far they leap.
 */
#include "progression/modifiers/BoosterItem.h"

#include "framework/copy/Say.h"

namespace {
struct Copies {
  CopyEnum name, desc, infoHeader, info;
};
}  // namespace

// By type; the others are called as in the configuration.
static constexpr Copies kCopies[] = {
    {CopyEnum::BOOSTERS_UPGRADEPRICE_HEADER, CopyEnum::BOOSTERS_UPGRADEPRICE_SUBHEADER,
     CopyEnum::INVENTORY_UPGRADE_HEADER, CopyEnum::INVENTORY_UPGRADE_DESC},
    {CopyEnum::BOOSTERS_TICKETPRICE_HEADER, CopyEnum::BOOSTERS_TICKETPRICE_SUBHEADER, CopyEnum::INVENTORY_TICKET_HEADER,
     CopyEnum::INVENTORY_TICKET_DESC},
    {CopyEnum::BOOSTERS_TRAINCAP_HEADER, CopyEnum::BOOSTERS_TRAINCAP_SUBHEADER, CopyEnum::INVENTORY_INFO_TRAIN_HEADER,
     CopyEnum::INVENTORY_INFO_TRAIN_DESC},
    {CopyEnum::BOOSTERS_ROCKETCAP_HEADER, CopyEnum::BOOSTERS_ROCKETCAP_SUBHEADER, CopyEnum::INVENTORY_ROCKET_HEADER,
     CopyEnum::INVENTORY_ROCKET_DESC},
    {CopyEnum::TIMEWARP_HEADER, CopyEnum::TIMEWARP_SUBHEADER, CopyEnum::INVENTORY_TIMEWARP_HEADER,
     CopyEnum::INVENTORY_TIMEWARP_DESC},
    {CopyEnum::BOOSTERS_GATESPEED_HEADER, CopyEnum::BOOSTERS_GATESPEED_SUBHEADER,
     CopyEnum::INVENTORY_INFO_GATESPEED_HEADER, CopyEnum::INVENTORY_INFO_GATESPEED_DESC}};

// A type past the end of the table has no texts of its own, so all four columns then give the
// configured name.
static std::string Copy(const BoosterData& booster, CopyEnum Copies::*text) {
  const size_t type = size_t(booster.type);
  return type < std::size(kCopies) ? Say(kCopies[type].*text) : booster.name;
}

// How far a time warp leaps.
static std::string Leap(float minutes) {
  // 60 minutes are still told in minutes, 90 become 1.5 hours.
  return minutes > 60 ? Say(CopyEnum::TIME_HOUR, minutes / 60) : Say(CopyEnum::TIME_MIN, minutes);
}

std::string BoosterItem::NameOfTimeWarp(float minutes) {
  return Format("{0} {1}", Leap(minutes), Say(CopyEnum::TIMEWARP_HEADER));
}

std::string BoosterItem::copyName() const {
  return baseData.type == BoosterType::TimeWarp ? NameOfTimeWarp(baseData.buff.power) : Copy(baseData, &Copies::name);
}

// The leap is passed along for all types, but the power stands for minutes only with a time warp.
std::string BoosterItem::copyDesc() const { return Format(Copy(baseData, &Copies::desc), Leap(baseData.buff.power)); }

std::string BoosterItem::copyInfoHeader() const { return Copy(baseData, &Copies::infoHeader); }
std::string BoosterItem::copyInfo() const { return Copy(baseData, &Copies::info); }

// Takes the info header, not the name that copyName shows. There is no fall-back here, so the type
// must have a row in the table.
std::string BoosterItem::NameOf(BoosterType type) { return Say(kCopies[int(type)].infoHeader); }
