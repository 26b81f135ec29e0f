/*
 * Declares the HUD: the calls by which the game reports money, gems and notices, and the widgets
 * that show them. The widgets are plain pointers that start as null and are filled through Bind,
 * so none may be used before that. The class declares no destructor and does not delete them.
 * Sprite names and colours are bound as values beside them.
 */
#pragma once
#include <cstdint>
#include <memory>
#include <string>

#include "ui/BaseUI.h"

// Forward declarations are enough here, as these types appear only behind pointers and references.
// A source file that calls into one of them has to include its header.
class Animator;
class Bar;
class Button;
class EffectParticle;
class HUDEvent;
class Image;
class Text;
struct BoosterItem;
struct MissionData;

// What always shows over the port: wallet, income, buttons to the windows, notices at the sides.
class HUD : public BaseUI {
public:
  void HideAllNotification() {}
  void RefreshFeature() {}
  // Money is a double because sums may outgrow an int, which ends at 2,147,483,647. The price is
  // that whole numbers are exact only up to 2^53.
  void UpdateMoney(double /*value*/) {}
  void UpdateGem(int /*value*/) {}
  void ShowCounterNotifAt(int /*index*/, bool /*show*/) {}
  void ShowTrainNotification(bool /*isShow*/) {}
  void ShowRocketNotifAt(int /*index*/, bool /*isShow*/) {}
  // Passed by reference, so the call itself does not add an owner to the booster.
  void ShowBoosterNotifOf(const std::shared_ptr<BoosterItem>& /*booster*/, bool /*isShow*/) {}
  void ShowButtonMapNotifRed() {}
  void HideButtonMapNotifRed() {}
  // The unit is milliseconds: a wait of 90 seconds is passed as 90000.
  void SetTimeToShowButtonMapYellowNotif(int64_t /*wait*/) {}  // ms
  void ShowCashTruckNotification(bool /*show*/) {}
  void ShowHRBuildReadyNotification(bool /*show*/) {}
  void ShowResearchBuildReadyNotification(bool /*show*/) {}
  void ShowExpeditionReadyNotification(bool /*show*/, bool /*isBuildNotif*/) {}
  void ShowIAPPackNotification(bool /*show*/) {}
  void RefreshFreeStoreNotif() {}
  void ShowMissionIntroduction(const MissionData& /*mission*/) {}
  void ToggleButtonSetting(bool /*show*/) {}
  void ShowTutorialGemsCount() {}

  // The only public field: the tutorial reaches the event's detail and its buttons through it.
  HUDEvent* hudEvent = nullptr;

private:
  // Private, yet still called through the base class, since access is checked on the type that the
  // caller uses.
  void Bind(Binder&) override;

  // The wallet: money, gems and the four coloured gems each have a text of their own.
  Text* moneyHUD = nullptr;
  Text* gemHUD = nullptr;
  Text* redGemHud = nullptr;
  Text* greenGemHud = nullptr;
  Text* blueGemHud = nullptr;
  Text* yellowGemHud = nullptr;
  Text* moneyPerSecHUD = nullptr;
  Text* coffeeTitleText = nullptr;
  Text* coffeeMultiplierText = nullptr;
  Text* coffeeMultiplierTimerText = nullptr;
  Text* buttonAirportLevelTextLevel = nullptr;
  Text* buttonStoreFreeText = nullptr;
  Text* textExplorationNotifTitle = nullptr;
  Text* textExplorationNotifDesc = nullptr;
  Text* expeditionNotificationText = nullptr;
  Button* buttonCoffee = nullptr;
  Button* buttonGem = nullptr;
  Button* buttonSetting = nullptr;
  Button* buttonMap = nullptr;
  Button* buttonPermanentBooster = nullptr;
  Button* buttonExplorationResearch = nullptr;
  Button* buttonHrd = nullptr;
  Button* buttonAirportLevel = nullptr;
  Button* buttonStoreFree = nullptr;
  Button* buttonEventResearch = nullptr;
  Button* buttonExplorationNotif = nullptr;
  Image* coffeeBuffIndicator = nullptr;
  Image* buttonGemImage = nullptr;
  Image* buttonAirportLevelImagePlanet = nullptr;
  Image* coffeeBarItem = nullptr;
  Bar* coffeeProgressBar = nullptr;
  Widget* elementsContainerHUD = nullptr;
  Widget* moneyPerSecLayout = nullptr;
  Widget* coffeInActive = nullptr;
  Widget* coffeeMultiplier = nullptr;
  Widget* iconCoffeeX3 = nullptr;
  // Map, permanent booster, exploration and HR share one pattern: an icon, its locked form and two
  // further locked parts. A change to the pattern has to be made four times.
  Widget* buttonMapIcon = nullptr;
  Widget* buttonMapIconLocked = nullptr;
  Widget* buttonMapLocked1 = nullptr;
  Widget* buttonMapLocked2 = nullptr;
  // Red goes before yellow: showing red turns yellow off, and yellow is not refreshed while red is
  // active.
  Widget* buttonMapNotifRed = nullptr;
  Widget* buttonMapNotifYellow = nullptr;
  Widget* buttonPermanentBoosterIcon = nullptr;
  Widget* buttonPermanentBoosterIconLocked = nullptr;
  Widget* buttonPermanentBoosterLocked1 = nullptr;
  Widget* buttonPermanentBoosterLocked2 = nullptr;
  Widget* buttonPermanentBoosterAnim1 = nullptr;
  Widget* buttonPermanentBoosterAnim2 = nullptr;
  Widget* buttonPermanentBoosterFreeNotif = nullptr;
  Widget* buttonExplorationResearchIcon = nullptr;
  Widget* buttonExplorationResearchIconLocked = nullptr;
  Widget* buttonExplorationLocked1 = nullptr;
  Widget* buttonExplorationLocked2 = nullptr;
  Widget* buttonExplorationResearchNotif = nullptr;
  Widget* buttonHrdIcon = nullptr;
  Widget* buttonHrdIconLocked = nullptr;
  Widget* buttonHrdLocked1 = nullptr;
  Widget* buttonHrdLocked2 = nullptr;
  Widget* buttonHrdNotif = nullptr;
  // This badge and the alert background below go on and off together, with the same flag.
  Widget* buttonAirportLevelNotif = nullptr;
  Widget* buttonAirportLevelAlertBackground = nullptr;
  Widget* buttonEventResearchNotif = nullptr;
  Widget* contentBoosterHUD = nullptr;
  Widget* worldHUD = nullptr;
  Animator* buttonExplorationNotifAnim = nullptr;
  EffectParticle* coffeeSparkEffect = nullptr;
  Component* hudNotifQueue = nullptr;
  Component* buttonInbox = nullptr;
  Component* buttonInventory = nullptr;
  Component* buttonMission = nullptr;
  Component* buttonMissionNotif = nullptr;
  // The nine notices from here to researchNotification are the set that SideNotices returns. A new
  // one must join that list as well, or hiding all of them will pass it by.
  Component* trainNotification = nullptr;
  Component* cashTruckNotification = nullptr;
  Component* vipNotification = nullptr;
  Component* expeditionNotification = nullptr;
  Component* sparePartTrainNotification = nullptr;
  Component* sparePartRocketNotification = nullptr;
  Component* collectCandyNotification = nullptr;
  Component* hrNotification = nullptr;
  Component* researchNotification = nullptr;
  // The four pack notices are not among the side notices, so they have to be hidden on their own.
  Component* iapPackNotification = nullptr;
  Component* iapPack2Notification = nullptr;
  Component* iapPackMarsNotification = nullptr;
  Component* iapPackEventNotification = nullptr;
  Component* counterNotificationTemplate = nullptr;
  Component* rocketNotificationTemplate = nullptr;
  Component* boosterIconTemplate = nullptr;
  // Names of pictures and not the pictures themselves; both are empty until they are bound.
  std::string spriteMissionWarning;
  std::string spriteMissionComplete;
  // Held by value, so the full type of Color must be known here; a forward declaration would not
  // do. The coffee colours are separate from the general ones, so a change to colorGreen leaves
  // coffeeGreen alone.
  Color coffeeGreen;
  Color coffeeYellow;
  Color colorYellow;
  Color colorBlue;
  Color colorBlack;
  Color colorPurple;
  Color colorGreen;
};
