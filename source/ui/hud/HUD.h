/*
 * Declares the class behind the permanent display, together with the state that its badges, side
 * notices and wallet keep between calls. A side notice takes one path: a Show method hands it to
 * ShowSide, which counts its appearance and passes it to hudNotifQueue. LeadTo ties the same
 * notice to a camera move for when it is tapped. Notices for counters and rockets are copied from
 * templates on first need and kept in maps by index. What concerns the event world is left to
 * HUDEvent, reached through hudEvent.
 */
#pragma once
#include <array>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "engine/base/Callback.h"
#include "engine/motion/Tween.h"
#include "popups/missions/MissionColors.h"
#include "ui/frame/BaseUI.h"
#include "ui/panels/CoffeeBar.h"

class Animator;
class Bar;
class Button;
class CameraController;
class EffectParticle;
class HUDEvent;
class HudNotifQueue;
class Image;
class OverlayNotification;
class Text;
enum class IAPType;
enum class CopyEnum;
struct BoosterItem;
struct EventDailyMissionItemData;
struct MissionData;
struct Timer;
struct TrackingDataGamePlay;

// What always shows over the port: wallet, income, buttons to the windows, notices at the sides.
class HUD : public BaseUI {
public:
  void Init(UIManager& root) override;
  void LateInit() override;
  void DoUpdate(float deltaTime) override;
  void OnWorldChange() override;
  void Reset() override;
  void RefreshFeature();  // shows the buttons of what is open

  // The wallet counts to the new amount.
  void UpdateMoney(double value);
  void UpdateGem(int value);
  void ShowTutorialGemsCount();
  void UpdateCoffeeIndicator(float deltaTime);

  // Badges.
  void RefreshAirportLevelLayout();
  void RefreshAirportLevelNotif();
  // Works out the badge from the free gachas, the feature and the guide. The two methods after it
  // set the badge directly, without these conditions, so the next check may overrule them.
  void CheckButtonHrdNotif();
  void ShowButtonHrdNotification();
  void HideButtonHrdNotification();
  void RefreshFreeStoreNotif();
  // Takes the badge away and has no case in which it shows it.
  void RefreshPermanentBoosterNotif();
  void ToggleResearchNotif();  // also for an expedition that waits to be claimed
  // Does nothing outside the event world, not even for false, so the badge then keeps its last
  // state.
  void ShowEventResearchNotif(bool isActive);
  void ShowButtonExplorationNotif();
  void HideButtonExplorationNotif();
  void ShowInventoryAlert(int count);
  void ShowInboxAlert(int count);
  void ToggleButtonSetting(bool show);
  void HideButtonMission();
  // Red goes before yellow: showing red switches yellow off, and hiding red has yellow worked out
  // again.
  void ShowButtonMapNotifRed();
  void HideButtonMapNotifRed();

  // Notices.
  void LetNoticesWait(bool wait);  // they come when the guide has finished
  // Empties the queue and hides the booster icons, but keeps the icons in their map for the next
  // use.
  void HideAllNotification();
  // The index counts from zero while the notice shows index + 1, so index 0 reads "1". The first
  // call for an index makes its notice, even if show is false.
  void ShowCounterNotifAt(int index, bool show);
  void ShowTrainNotification(bool show);
  void ShowRocketNotifAt(int index, bool show);
  void ShowBoosterNotifOf(const std::shared_ptr<BoosterItem>& booster, bool isShow);
  void ShowCashTruckNotification(bool show);
  void ShowHRBuildReadyNotification(bool show);
  void ShowResearchBuildReadyNotification(bool show);
  // isBuildNotif only chooses between two texts and has no effect when hiding. In the event world
  // the call returns at once, whether it is to show or to hide.
  void ShowExpeditionReadyNotification(bool show, bool isBuildNotif = false);
  void ShowIAPPackNotification(bool show);
  void ShowButtonVIP();
  void HideButtonVIP();
  void ShowSparePartRocketNotification(bool show);
  void ShowSparePartTrainNotification(bool show);
  void SetButtonNotifCollectCandy(bool show);

  // The button of the missions and the bubble beside it.
  void ShowMissionIntroduction(const MissionData& mission);
  void ShowMissionComplete(const MissionData* mission = nullptr);  // without one the bubble hides
  void ShowEventDailyMissionComplete(const EventDailyMissionItemData* mission = nullptr);
  void ShowMissionAlert(bool show);
  void ShowMissionCompleteNotif(bool show);

  // LetNoticesWait closes the panels of the event through this pointer, so it must be set before
  // the notices are first made to wait.
  HUDEvent* hudEvent = nullptr;
  Button* buttonCoffee = nullptr;

private:
  // Wallet and income.
  Routine MoneyTicker(double from, double to);
  void ShowMoney(double value);
  void CountGems(int from, int to, Callback<> onEnd);
  void Bounce(Text& text);
  void ShowStones();
  void OnUpdateStone();
  void RefreshOwnedStoneText();
  void UpdateMoneyPerSec(double perSecond);

  // Taps.
  void ButtonGemPressed();
  void ButtonCoffeeShopPressed();
  void ButtonMapPressed();
  void ButtonPermanentBoosterPressed();
  void ButtonResearchPressed();
  void ButtonExplorationNotifPressed();
  void ButtonHrdPressed();
  void OnButtonAirportLevelPressed();
  void ButtonDailyRewardPressed();
  void ButtonEventResearchClick();
  void ButtonInventoryPressed();
  void ButtonInboxPressed();
  void ButtonMissionPressed();
  void ButtonVIPPressed();

  // Packs on offer.
  void InitPacks();
  bool IsEventPackOffered() const;
  bool ArePacksSold() const;
  void ShowIAPEventPackNotification(bool show);
  void HandleIAPPackNotification();
  void ButtonIAPPackPressed();
  void ButtonIAPPackMarsPressed();
  void ButtonIAPPackEventPressed();
  void OfferPack(IAPType pack);

  // A notice at the side, what it shows when it is tapped, and what counts that.
  using Count = int TrackingDataGamePlay::*;
  struct SideNotice {
    OverlayNotification* notice;
    // Takes a member function of CameraController as well as a lambda: std::function then calls
    // the member on view.
    std::function<void(CameraController& view, float seconds, Callback<> onFinish)> focus;
    // Handed to focus unchanged as its second argument.
    float seconds;
    // Null means that taps on this notice are not counted, as for the cash truck.
    Count tapped = nullptr;
  };
  // Built anew on each call from the bound pointers, so it is of use only after binding. One entry
  // captures this and must not outlive the HUD. Counters and rockets are missing here because they
  // get their tap action when they are made.
  std::array<SideNotice, 8> SideNotices() const;
  // The tap handler keeps its own copy of side, so a temporary may be passed.
  void LeadTo(const SideNotice& side);
  // appeared is counted only if the notice is to show and is not shown yet; null leaves it
  // uncounted.
  void ShowSide(OverlayNotification& notice, bool show, Count appeared = nullptr);
  void UpdateBoosters();
  void ShowMissionBubble(CopyEnum title, const MissionData& mission);
  void ShowMissionBubble(CopyEnum title, const std::string& text, const std::string& picture, Color ground);
  // Returns the notice for index from made, or copies model, stores the copy there and returns it
  // hidden. A caller that must set up new ones has to look in the map before the call.
  OverlayNotification& Numbered(std::map<int, OverlayNotification*>& made, const OverlayNotification& model, int index);

  // Hides the banner first, then looks at the expeditions a second later through
  // ShowExpeditionState.
  void CheckButtonExplorationNotifActive();
  void ShowExpeditionState();
  void RefreshButtonMapYellowNotif();
  // Keeps at most one timer, for the nearest build that ends in another unlocked world.
  void WaitForAnotherWorld();
  void Bind(Binder&) override;

  double lastMoneyValue = 0;  // shown now
  int lastGemsValue = 0;      // at the end of the last count
  double incomeShown = -1;    // a second
  RoutineHandle moneyTicker;
  CoffeeBar coffeeBar;
  // Entries must stay once made: the size of rocketNotifs gives the place of the next rocket among
  // its siblings.
  std::map<int, OverlayNotification*> counterNotifs, rocketNotifs;  // by index, made when they are first needed
  std::map<std::string, OverlayNotification*> boosterNotifs;        // by the booster's id, like them
  // Held here as well as given to the schedule manager, so that it can be unregistered before
  // another takes its place.
  std::shared_ptr<Timer> readyElsewhere;                            // a build in another world
  // Kept so that a new check can cancel the pending one and only the last leads to a look.
  Tween expeditionState;                                            // it is told when this ends
  bool arePacksSentAway = false;                                    // by the player
  bool hasInit = false;

  Text *moneyHUD = nullptr, *gemHUD = nullptr, *redGemHud = nullptr, *greenGemHud = nullptr, *blueGemHud = nullptr,
       *yellowGemHud = nullptr, *moneyPerSecHUD = nullptr, *coffeeTitleText = nullptr, *coffeeMultiplierText = nullptr,
       *coffeeMultiplierTimerText = nullptr, *buttonAirportLevelTextLevel = nullptr, *buttonStoreFreeText = nullptr,
       *expeditionNotificationText = nullptr;
  Button *buttonGem = nullptr, *buttonSetting = nullptr, *buttonMap = nullptr, *buttonPermanentBooster = nullptr,
         *buttonExplorationResearch = nullptr, *buttonHrd = nullptr, *buttonAirportLevel = nullptr,
         *buttonStoreFree = nullptr, *buttonEventResearch = nullptr, *buttonExplorationNotif = nullptr;
  Image *coffeeBuffIndicator = nullptr, *buttonGemImage = nullptr, *buttonAirportLevelImagePlanet = nullptr,
        *coffeeBarItem = nullptr;
  Bar* coffeeProgressBar = nullptr;
  // The three groups in notices are switched together, and LetNoticesWait reads the state of all
  // from the first. Switching one alone would make it misjudge whether there is anything to do.
  Widget *elementsContainerHUD = nullptr, *moneyPerSecLayout = nullptr, *coffeInActive = nullptr,
         *coffeeMultiplier = nullptr, *iconCoffeeX3 = nullptr, *buttonMapIcon = nullptr, *buttonMapIconLocked = nullptr,
         *buttonMapLocked1 = nullptr, *buttonMapLocked2 = nullptr, *buttonMapNotifRed = nullptr,
         *buttonMapNotifYellow = nullptr, *buttonPermanentBoosterIcon = nullptr,
         *buttonPermanentBoosterIconLocked = nullptr, *buttonPermanentBoosterLocked1 = nullptr,
         *buttonPermanentBoosterLocked2 = nullptr, *buttonPermanentBoosterAnim1 = nullptr,
         *buttonPermanentBoosterAnim2 = nullptr, *buttonPermanentBoosterFreeNotif = nullptr,
         *buttonExplorationResearchIcon = nullptr, *buttonExplorationResearchIconLocked = nullptr,
         *buttonExplorationLocked1 = nullptr, *buttonExplorationLocked2 = nullptr,
         *buttonExplorationResearchNotif = nullptr, *buttonHrdIcon = nullptr, *buttonHrdIconLocked = nullptr,
         *buttonHrdLocked1 = nullptr, *buttonHrdLocked2 = nullptr, *buttonHrdNotif = nullptr,
         *buttonAirportLevelNotif = nullptr, *buttonAirportLevelAlertBackground = nullptr,
         *buttonEventResearchNotif = nullptr, *contentBoosterHUD = nullptr, *worldHUD = nullptr, *notices[3] = {};
  // Takes the triggers "show" and "out"; after "out" the button stays active, which tells that the
  // banner is still due.
  Animator* buttonExplorationNotifAnim = nullptr;
  EffectParticle* coffeeSparkEffect = nullptr;
  HudNotifQueue* hudNotifQueue = nullptr;
  // The counter and rocket templates are models that Numbered copies; they are not themselves
  // handed to the queue by ShowCounterNotifAt or ShowRocketNotifAt.
  OverlayNotification *buttonInbox = nullptr, *buttonInventory = nullptr, *buttonMission = nullptr,
                      *buttonMissionNotif = nullptr, *trainNotification = nullptr, *cashTruckNotification = nullptr,
                      *vipNotification = nullptr, *expeditionNotification = nullptr,
                      *sparePartTrainNotification = nullptr, *sparePartRocketNotification = nullptr,
                      *collectCandyNotification = nullptr, *hrNotification = nullptr, *researchNotification = nullptr,
                      *iapPackNotification = nullptr, *iapPack2Notification = nullptr,
                      *iapPackMarsNotification = nullptr, *iapPackEventNotification = nullptr,
                      *counterNotificationTemplate = nullptr, *rocketNotificationTemplate = nullptr,
                      *boosterIconTemplate = nullptr;
  std::string spriteMissionWarning;
  std::string spriteMissionComplete;
  Color coffeeGreen;
  Color coffeeYellow;
  MissionColors missionColors;
};
