/*
 * Checks that the picture names the game works out lead to real sprites. The first test asks for
 * the names of whole ranges of types and looks each one up in the packaged content, so the bundler
 * must have run before. The second compares names as text, mainly at the edges where a level or an
 * amount moves on to the next picture.
 */
#include <gtest/gtest.h>

#include "PackagedContent.h"
#include "core/data/AssetManager.h"
#include "departures/attractions/VendingMachineItemType.h"
#include "engine/base/Assets.h"
#include "engine/base/Enum.h"
#include "engine/screen/Sprites.h"
#include "ground/crowd/EmojiType.h"
#include "progression/InventoryType.h"
#include "progression/RewardType.h"
#include "progression/event/CandyType.h"
#include "progression/event/EventDailyMissionType.h"
#include "progression/event/EventRewardType.h"
#include "progression/managers/ManagerEffect.h"
#include "progression/missions/MissionRequirementTarget.h"
#include "progression/missions/MissionRequirementType.h"
#include "progression/modifiers/BoosterType.h"
#include "progression/modifiers/PermanentBoosterType.h"
#include "progression/research/ExplorationElement.h"

namespace {
// The sprites are built on the assets, so assets has to be declared first.
struct Pictures : testing::Test {
  Assets assets;
  Sprites sprites{assets};
  AssetManager names;

  void SetUp() override { assets.Open(PackagedContent()); }
  void Expect(const std::string& name) { EXPECT_TRUE(sprites.Find(name)) << name; }
  // Takes one of the manager's naming functions and calls it for the enum's members from 0 up to
  // last. Members below 0 or beyond last are passed over and may lack a picture.
  template <class T>
  void ExpectEach(std::string (AssetManager::*operation)(T) const, T last) {
    for (auto& [type, name] : Enum::kMembers<T>)
      if (int(type) >= 0 && type <= last) Expect((names.*operation)(type));
  }
};
}  // namespace

TEST_F(Pictures, ExistForAllThatIsShown) {
  // The second argument is where the range ends, by value. A member that is added behind it goes
  // unchecked until the bound here is moved.
  ExpectEach(&AssetManager::GetPermanentBoosterIcon, PermanentBoosterType::ExplorationTime);
  ExpectEach(&AssetManager::GetBoosterNotifImage, BoosterType::StonePackMedium);
  ExpectEach(&AssetManager::GetBoosterImage, BoosterType::StonePackMedium);
  ExpectEach(&AssetManager::GetElementFreeGiftImage, ExplorationElement::Yellow);
  ExpectEach(&AssetManager::GetEmojiImage, EmojiType::Ticket);
  ExpectEach(&AssetManager::GetEventBoosterImage, EventRewardType::GeneratorBoosterPackage);
  ExpectEach(&AssetManager::GetVendingMachineRewardImage, VendingMachineItemType::Element);
  ExpectEach(&AssetManager::GetEventDailyMissionImage, EventDailyMissionType::UseBooster);
  // These functions are tried with chosen members instead of a range.
  for (auto effect : {ManagerEffect::ReduceProcessSpeed, ManagerEffect::AddPassengerQuantity})
    Expect(names.GetBuffIconSprite(effect));
  for (auto type : {RewardType::Gems, RewardType::RedElement, RewardType::YellowElement})
    Expect(names.GetLevelUpRewardImage(type));
  for (bool isIcon : {false, true}) {
    Expect(names.GetElementImage(ExplorationElement::Yellow, isIcon));
    Expect(names.GetCandyImage(CandyType::Blue, isIcon));
  }
  // The spelling varies because upper and lower case must not matter for a pack's name.
  for (const char* pack : {"small pack", "Medium Pack", "BIG PACK"}) Expect(names.GetElementPackImage(pack));
  // Each kind of mission is combined with each of the three targets, except None, which has no
  // picture to show.
  for (auto& [type, name] : Enum::kMembers<MissionRequirementType>) {
    using enum MissionRequirementType;
    if (type == None) continue;
    for (auto target :
         {MissionRequirementTarget::Gate, MissionRequirementTarget::Train, MissionRequirementTarget::Rocket})
      Expect(names.GetMissionImage(type, target, 1));
  }
}

TEST_F(Pictures, FollowLevelsAndAmounts) {
  // Levels outside the range stay at its ends: rocket -1 gives 00 and 12 gives 08. Amounts change
  // at the limit itself: 119 is still the first time warp, 120 the second. The manager's name
  // loses its blank and its line end and becomes lower case. An empty name means that there is no
  // picture.
  const std::pair<std::string, const char*> kCases[] = {
      {names.GetRocketImage(-1), "rocket_icon_00"},
      {names.GetRocketImage(12), "rocket_icon_08"},
      {names.GetTrainHeadImage(12), "train_09_head"},
      {names.GetTimeWarpImageByPower(119), "image_time_warp_01"},
      {names.GetTimeWarpImageByPower(120), "image_time_warp_02"},
      {names.GetTimeWarpImageByPower(240), "image_time_warp_03"},
      {names.GetIAPImageByAmount(11999), "image_gems_01"},
      {names.GetIAPImageByAmount(12000), "image_gems_04"},
      {names.GetIAPImageByAmount(30000), "image_gems_05"},
      {names.GetPlanetProgressImage(7), "image_planet_07"},
      {names.GetPlanetProgressImage(12), "image_planet_12"},
      {names.GetManagerPortraitBig(" M001\r"), "manager_image_m001"},
      {names.GetPlanetIcon("P03"), "planet_p03"},
      {names.GetInventoryImage(InventoryType::StoreInventory), ""},
      {names.GetMissionImage(MissionRequirementType::UseBooster, MissionRequirementTarget::None, 6), ""},
  };
  for (auto& [name, wanted] : kCases) EXPECT_EQ(name, wanted);

  using enum RewardType;
  // Booster and element stay fixed, so a different result comes from the reward's type or from
  // exploring.
  const auto free = [this](RewardType type, bool isExploring) {
    return names.GetFreeRewardImage(type, BoosterType::MultiplyTrainCap, ExplorationElement::Green, isExploring);
  };
  EXPECT_EQ(free(GreenElement, true), "icon_gift_element_Green");
  // Without exploring, an element is replaced by gems.
  EXPECT_EQ(free(GreenElement, false), "icon_gift_gems");
  // The name's end comes from the booster that was passed along.
  EXPECT_EQ(free(MultiplyTrainCap, true), "image_boost_items_MultiplyTrainCap");
  EXPECT_EQ(free(None, true), "");
}
