/*
 * Offers the rest of the game one object to ask for windows, toasts and reward effects, as the HUD
 * does from its taps. Callers either use a Show method or go to a window through its public
 * pointer, as HUD does with `popupPermanentUpgrade`. Those pointers start as null, so the screens
 * have to be bound before the first call that reaches one. The station panels share one index from
 * 0 to 2, which `SlideToPanel`, `currentPanel` and `Panels` all use. World colours come from a
 * lookup by name behind four small getters.
 */
#pragma once
#include <array>
#include <memory>
#include <string>

#include "core/startup/Manager.h"
#include "engine/base/Callback.h"
#include "engine/motion/Tween.h"
#include "engine/tree/Component.h"
#include "ui/frame/PopupConfirm.h"

// Pointers and references need no more than these names, which keeps the windows' headers out of
// every includer. Code that calls into a window includes its header itself, as HUD.cpp does for
// PopupMission. PopupConfirm is included in full above because `PopupConfirm::Question` is nested
// in it, and a nested type can't be named while its class is incomplete.
class EffectParticle;
class ElementCounts;
class HUD;
class HUDNotifPlanetProgress;
class InstantUpgradeInfoPopup;
class LoadingPanel;
class MenuHandler;
class PanelAssignManager;
class Popup;
class PopupCandyMachine;
class PopupCloudLoadDataOffer;
class PopupCoffeeShop;
class PopupConfirmRollGacha;
class PopupDuplicateManager;
class PopupElement;
class PopupEventMilestone;
class PopupEventResearch;
class PopupExplorationResearch;
class PopupGachaResult;
class PopupGrandPrize;
class PopupHrd;
class PopupHrdItemDetail;
class PopupInventory;
class PopupLevelUp;
class PopupLoadData;
class PopupLoadDataConfirmation;
class PopupLoading;
class PopupLoadingSwitchWorld;
class PopupMap;
class PopupMission;
class PopupMissionEvent;
class PopupNewCheckIn;
class PopupNoConnection;
class PopupOfflineEarning;
class PopupPermanentUpgrade;
class PopupPlanetProgress;
class PopupPromo;
class PopupResearchResult;
class PopupSetting;
class PopupSpacePortOpening;
class PopupStaffPicker;
class PopupStore;
class PopupVIP;
class PopupVendingMachine;
class SplashScreen;
class Toast;
class TutorialUI;
class UpgradeCounterPopupNew;
class UpgradeRocketPopupNew;
class UpgradeTransportPopupNew;
// Enums declared without a base type have int underneath, which is enough to pass them by value
// here. If a definition elsewhere chose another base type, it would clash with these lines.
enum class CandyType;
enum class CopyEnum;
enum class EventWorldState;
enum class ExplorationElement;
enum class GoldenPassTarget;
struct BoosterItem;
struct CounterItem;
struct ResearchItem;
struct Timer;

// The root of all screens: opens windows, shows toasts and rewards, and dresses everything in the colours of the world.
// Pictures are named as in content/sprites, places are pixels of the screen.
class UIManager : public Component, public Manager {
public:
  // Called by the game manager.
  void Init();      // the content is there
  // HUD splits its start in the same way: Init wires its own buttons, and only LateInit draws what
  // depends on many other managers.
  void LateInit();  // every manager is ready
  void DoUpdate(float deltaTime);
  void OnWorldChange(bool isEventWorldRelated);
  void Reset(bool fromEvent);  // the player's data has been replaced
  void splashScreenFadeOut();
  void RefreshFeature();
  void RefreshPanel();

  // Station panels.
  void ShowUpgradeCounterPopup(int index);
  void ShowUpgradeTransportPopup();
  void ShowUpgradeRocketPopup(int rocketIndex = 0);
  void SlideToPanel(int index);  // 0 gates, 1 train, 2 rockets
  void CloseAllPanels();
  void UpdateCounterRowLoadingAt(int index, bool loading = true);
  void UpdateTrainLoading(const std::shared_ptr<Timer>& timer = nullptr);  // without one the station's own
  void UpdateRocketRowLoadingAt(int index, const std::shared_ptr<Timer>& timer = nullptr);

  // Heads-up display.
  void ShowCounterCheckInNotif(int index, bool show = true);
  void ShowTrainNotification(bool isShow);
  void ShowRocketNotification(int index, bool isShow);
  void ShowBoosterIcon(const std::shared_ptr<BoosterItem>& booster, bool isShow);
  void ShowHUDEvent(EventWorldState eventWorldState);
  void ShowEventMilestoneNotif(bool show);

  // Windows.
  void ShowOfflineEarningPopup(double offlineEarning, int64_t offlineTime, bool updateValueOnly = false);
  void ShowEventOfflinePassengerPopup(int passengerCount);
  bool IsPopupOfflineEarningShown() const;
  // The gem button of the HUD passes true, its free gift button false.
  void ShowStore(bool goToGem = false);
  void ShowStoreAtElement();
  void ForceRefreshStore();
  void ShowHrd();
  void RefreshButtonGachaLayout();
  // HUD binds this method straight to a button's `onClick`, so its parameter list has to stay
  // empty.
  void ShowSetting();
  // HUD passes true while Feature::Exploration is still locked, so a player with only research
  // open isn't led to the other page. Without an item the pointer is null, which is also what HUD
  // sends.
  void ShowExplorationResearch(bool isShowResearchPage = false, const ResearchItem* item = nullptr);
  void ShowMap();
  // The item is a reference here because there is no result without one, while the two research
  // windows take a pointer that may be null.
  void ShowResearchResult(const ResearchItem& item, Callback<> onClose);
  void ShowInventoryPopup();
  void ShowPopupVIP(const std::string& source);
  void ShowPopupEventResearch(const ResearchItem* item = nullptr);
  void ShowPopupEventMilestone();
  void ShowPopupGrandPrize(int value);
  void SetEventDailyMissionGroup();
  // The HUD calls ShowPopup on the answer without asking which world the player is in, so that
  // choice belongs here. A reference can't say "no list", so the windows must be bound before the
  // first call.
  PopupMission& MissionList() const;  // of the event, while the player is there
  void ShowPopupEarningMultiplier();
  void ShowNewCheckInPopup(const CounterItem& counter, Callback<> onClose);

  // The question is taken by value, so the caller's own copy need not outlive the call.
  void ShowConfirmDialog(PopupConfirm::Question question);
  void ShowPopupSomethingWrong();
  void ShowLoading(bool show, const std::string& source);  // one hide ends any number of shows

  // Toasts; see Toast for colours and sizes.
  void ShowToast(const std::string& message);
  void ShowToast(const std::string& message, Color color);
  void ShowToast(const std::string& message, float size, Color color);
  // Defaults can only be left off from the end: a toast with a picture must state size, colour and
  // position first, and one with a booster value must state `useParticle` too.
  void ShowToast(const std::string& message, float size, Color color, vec2 targetPosition,
                 const std::string& sprite = {}, bool useParticle = false, float permanentBoosterValue = 0);
  void ShowToastCash(double cashValue, vec2 position, float permanentBoosterEffect = 0);
  void ShowToastCrystal(int crystalValue, vec2 position, float permanentBoosterEffect = 0);
  void ShowToastElement(ExplorationElement type, int stoneVal, vec2 position, float permanentBoosterEffect = 0);
  // Takes several elements in one call and, unlike its neighbours, has no booster effect to pass.
  void ShowToastElements(const ElementCounts& stones, vec2 position);
  void ShowToastCandy(CandyType type, int candyVal, vec2 position, float permanentBoosterEffect = 0);
  void ShowToastHitCounterMilestone(const std::string& planetID);
  void ShowToastUpgradeTrainComplete();
  void ShowToastUpgradeRocketComplete();
  void ShowToastEvent(const std::string& milestone);

  // Rewards and spendings.
  void ShowGetCoinParticle(vec2 position, bool alot = false);
  void ShowLostCoinParticle(vec2 position);
  void ShowGetCrystalParticle(vec2 position);
  void ShowLostCrystalParticle(vec2 position);
  void ShowGetElementParticle(vec2 position, ExplorationElement type);
  void ShowGetCandy(vec2 position, CandyType type);
  void ShowUseGoldenTicket(GoldenPassTarget target);

  // These getters store nothing and ask WorldColor again on each call. The colour comes back by
  // value, so a widget dressed in it doesn't follow a change of world by itself and has to be
  // coloured again.
  Color currentWorldColor() const { return WorldColor("main"); }
  Color currentWorldColorLighter() const { return WorldColor("lighter"); }
  Color currentWorldColorDarker() const { return WorldColor("darker"); }
  Color currentWorldColorMoreDarker() const { return WorldColor("moreDarker"); }
  // For a world given by number, where the getters above take none.
  Color WorldColorLighter(int world) const;

  bool hasInit = false;
  // The starting 0 also means the gates, so this value alone doesn't tell whether a panel is open;
  // that is what `IsOpen` is for. It must stay within 0 to 2 to fit the array from `Panels`.
  int currentPanel = 0;  // the one opened last: 0 gates, 1 train, 2 rockets

  // Plain pointers, which the destruction of this object doesn't free. HUD uses
  // `popupPermanentUpgrade` and `popupPlanetProgress` without a null check, so they have to be set
  // before a tap can arrive.
  SplashScreen* splashScreen = nullptr;
  LoadingPanel* loadingPanel = nullptr;
  PopupLoading* popupLoading = nullptr;
  HUD* hud = nullptr;
  HUDNotifPlanetProgress* hudNotifPlanetProgress = nullptr;
  MenuHandler* menuHandler = nullptr;
  UpgradeCounterPopupNew* popupUpgradeCounterNew = nullptr;
  UpgradeTransportPopupNew* popupUpgradeTransportNew = nullptr;
  UpgradeRocketPopupNew* popupUpgradeRocketNew = nullptr;
  InstantUpgradeInfoPopup* popupInstantUpgrade = nullptr;
  PopupConfirm* popupConfirm = nullptr;
  PopupNewCheckIn* popupNewCheckIn = nullptr;
  PopupLevelUp* popupLevelUp = nullptr;
  Toast* toast = nullptr;
  TutorialUI* tutorialUI = nullptr;
  PopupOfflineEarning* popupOfflineEarning = nullptr;
  PopupExplorationResearch* popupExplorationResearch = nullptr;
  PopupMap* popupMap = nullptr;
  PopupLoadingSwitchWorld* popupLoadingSwitchWorld = nullptr;
  PopupSpacePortOpening* popupSpacePortOpening = nullptr;
  PopupHrd* popupHrd = nullptr;
  PopupPermanentUpgrade* popupPermanentUpgrade = nullptr;
  PopupHrdItemDetail* popupHrdItemDetail = nullptr;
  PanelAssignManager* panelAssignManager = nullptr;
  PopupResearchResult* popupResearchResult = nullptr;
  PopupDuplicateManager* popupDuplicateManager = nullptr;
  PopupElement* popupElement = nullptr;
  PopupInventory* popupInventory = nullptr;
  PopupVIP* popupVIP = nullptr;
  PopupEventMilestone* popupEventMilestone = nullptr;
  PopupCandyMachine* popupCandyMachine = nullptr;
  PopupEventResearch* popupEventResearch = nullptr;
  PopupGrandPrize* popupGrandPrize = nullptr;
  PopupCoffeeShop* popupCoffeeShop = nullptr;
  PopupPlanetProgress* popupPlanetProgress = nullptr;
  PopupVendingMachine* popupVendingMachine = nullptr;
  PopupMission* popupMission = nullptr;
  PopupMissionEvent* popupMissionEvent = nullptr;
  PopupStaffPicker* popupStaffPicker = nullptr;
  PopupGachaResult* popupGachaResult = nullptr;
  PopupConfirmRollGacha* popupConfirmRollGacha = nullptr;
  PopupStore* popupStore = nullptr;
  PopupPromo* popupPromo = nullptr;
  PopupSetting* popupSetting = nullptr;
  PopupLoadData* popupLoadData = nullptr;
  PopupLoadDataConfirmation* popupLoadDataConfirmation = nullptr;
  PopupCloudLoadDataOffer* popupCloudLoadDataOffer = nullptr;
  PopupNoConnection* popupNoConnection = nullptr;

private:
  void Bind(Binder&) override;
  Color WorldColor(std::string_view name) const;
  bool IsOpen(const Popup& panel) const;
  // Returned by value, so writing to the result changes nothing in the manager. A fourth panel
  // means a larger array here, a wider range for `currentPanel` and a new number for
  // `SlideToPanel`, all in the same order.
  std::array<Popup*, 3> Panels() const;  // by `currentPanel`

  // The amount arrives as finished text, so a double of cash or an int of crystals has to be
  // formatted before the call.
  void ShowGain(const std::string& amount, vec2 position, float permanentBoosterEffect);
  void ShowSuccess(CopyEnum text, const std::string& sprite = {});
  EffectParticle& TakeCoin(vec2 position);

  // Kept as a member so that a later call can still ask whether it runs or stop it, as AlertBubble
  // does with its own tweens.
  Tween arriving;  // the panel of a tapped tab comes when it ends

  // The patterns for the arrays below. The two tickets share one array, and `effectCoinEvent` has
  // none of its own.
  EffectParticle* effectCoin = nullptr;
  EffectParticle* effectGem = nullptr;
  EffectParticle* effectElement = nullptr;
  EffectParticle* effectCandy = nullptr;
  EffectParticle* effectTicketTrain = nullptr;
  EffectParticle* effectTicketRocket = nullptr;
  EffectParticle* effectCoinEvent = nullptr;

  // Copies of these, made when they are first needed.
  std::array<EffectParticle*, 5> effectCoins{};
  // The braces set every slot to null, so a slot has to be filled before it is used. The length is
  // the limit: no more than two crystal copies are ever kept, however many rewards come at once.
  std::array<EffectParticle*, 2> effectCrystals{};
  std::array<EffectParticle*, 4> effectElements{};
  std::array<EffectParticle*, 3> effectCandies{};
  std::array<EffectParticle*, 2> effectTickets{};  // train, rocket
};
