/*
 * Lists the parts of the HUD that are bound by name: texts, buttons, pictures, plain widgets,
 * notices, sprite names and colours. The pointers start as null in the header, and the code that
 * refreshes the badges uses them without a test, so binding has to come before the first refresh.
 */
#include "ui/HUD.h"

#include "engine/Animator.h"
#include "engine/Binder.h"
#include "engine/Button.h"
#include "engine/Image.h"
#include "engine/Text.h"
#include "engine/Widget.h"
#include "ui/EffectParticle.h"
#include "ui/HUDEvent.h"

// The class comes first, then its base, then the members. They stand in the order of the private
// members in the header, with the public hudEvent put in before hudNotifQueue, which makes the two
// lists easy to compare. A member that is added, renamed or removed there must be changed here
// too. Names are kept letter for letter, odd ones such as coffeInActive included.
BIND(HUD, BaseUI, moneyHUD, gemHUD, redGemHud, greenGemHud, blueGemHud, yellowGemHud, moneyPerSecHUD, coffeeTitleText,
     coffeeMultiplierText, coffeeMultiplierTimerText, buttonAirportLevelTextLevel, buttonStoreFreeText,
     textExplorationNotifTitle, textExplorationNotifDesc, expeditionNotificationText, buttonCoffee, buttonGem,
     buttonSetting, buttonMap, buttonPermanentBooster, buttonExplorationResearch, buttonHrd, buttonAirportLevel,
     buttonStoreFree, buttonEventResearch, buttonExplorationNotif, coffeeBuffIndicator, buttonGemImage,
     buttonAirportLevelImagePlanet, coffeeBarItem, coffeeProgressBar, elementsContainerHUD, moneyPerSecLayout,
     coffeInActive, coffeeMultiplier, iconCoffeeX3, buttonMapIcon, buttonMapIconLocked, buttonMapLocked1,
     buttonMapLocked2, buttonMapNotifRed, buttonMapNotifYellow, buttonPermanentBoosterIcon,
     buttonPermanentBoosterIconLocked, buttonPermanentBoosterLocked1, buttonPermanentBoosterLocked2,
     buttonPermanentBoosterAnim1, buttonPermanentBoosterAnim2, buttonPermanentBoosterFreeNotif,
     buttonExplorationResearchIcon, buttonExplorationResearchIconLocked, buttonExplorationLocked1,
     buttonExplorationLocked2, buttonExplorationResearchNotif, buttonHrdIcon, buttonHrdIconLocked, buttonHrdLocked1,
     buttonHrdLocked2, buttonHrdNotif, buttonAirportLevelNotif, buttonAirportLevelAlertBackground,
     buttonEventResearchNotif, contentBoosterHUD, worldHUD, buttonExplorationNotifAnim, coffeeSparkEffect, hudEvent,
     hudNotifQueue, buttonInbox, buttonInventory, buttonMission, buttonMissionNotif, trainNotification,
     cashTruckNotification, vipNotification, expeditionNotification, sparePartTrainNotification,
     sparePartRocketNotification, collectCandyNotification, hrNotification, researchNotification, iapPackNotification,
     iapPack2Notification, iapPackMarsNotification, iapPackEventNotification, counterNotificationTemplate,
     rocketNotificationTemplate, boosterIconTemplate, spriteMissionWarning, spriteMissionComplete, coffeeGreen,
     coffeeYellow, colorYellow, colorBlue, colorBlack, colorPurple, colorGreen)
