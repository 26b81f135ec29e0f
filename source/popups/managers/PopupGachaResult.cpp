/*
 * Presents the managers of a recruitment one after the other, then all together, and hires them
 * when the panel is closed. Show, ShowRerollResult and ShowTutorialRollResult fill the rows and
 * start at the first manager; clips and taps on the cover then move through SetCurrentData to
 * ShowSummary. A reroll asks GachaManager for a new draw. ClosePanel first sends managers who are
 * already known to PopupDuplicateManager, and DoRefreshStaffPanelItem hands out the recruits
 * afterwards. isShow, isInAnimation and gachaIndex record how far the sequence has come.
 */
#include "popups/managers/PopupGachaResult.h"

#include "core/data/AssetManager.h"
#include "core/data/GameConfig.h"
#include "core/data/SoundManager.h"
#include "core/save/CloudSave.h"
#include "core/startup/GameManager.h"
#include "core/startup/GameSupport.h"
#include "core/startup/Main.h"
#include "core/util/TextUtil.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Careful.h"
#include "engine/screen/Scroll.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "framework/copy/Say.h"
#include "popups/managers/GachaResultItem.h"
#include "popups/managers/PopupDuplicateManager.h"
#include "popups/managers/PopupHrd.h"
#include "popups/managers/PopupStaffPicker.h"
#include "popups/managers/StaffView.h"
#include "progression/managers/GachaManager.h"
#include "progression/managers/GachaType.h"
#include "progression/managers/StaffData.h"
#include "services/ads/AdsHandler.h"
#include "services/analytics/UsageCounts.h"
#include "ui/frame/Rows.h"
#include "ui/frame/UIManager.h"

BIND(PopupGachaResult, BaseUI, TextReroll, ManagerNameLabel, ManagerRarityLabel, ManagerEffect1Label,
     ManagerEffect2Label, RibbonText, HireButtonLabel, RibbonImage, ManagerImage, ManagerStationIcon,
     ManagerEffect1Icon, ManagerEffect2Icon, ManagerRaylineImage, ButtonRerollGem, ButtonRerollAds, ButtonClose,
     AnimationCover, Animator, ScrollRectContainer, ManagerEffect2Container, normalEnvelope, specialEnvelope,
     superEnvelope, superAndSpecialItems, NormalRerollAds, LoadingRerollAds, ItemPrefab, StationIcons, RibbonSprites,
     normalTextColor, specialTextColor, superTextColor, normalGlowColor, specialGlowColor, superGlowColor)
OPERATIONS(PopupGachaResult, BaseUI, PlayFirstOpenSound, PlayOpenSound, PlayManagerSound, OnRevealAnimationFinish,
           OnIdleAnimationFinish, OnHidden)

void PopupGachaResult::Init(UIManager& root) {
  BaseUI::Init(root);
  Hide();
  ButtonRerollGem->onClick.Set({this, &PopupGachaResult::RerollForGems});
  ButtonRerollAds->onClick.Set({this, &PopupGachaResult::RerollForVideo});
  ButtonClose->onClick.Set({this, &PopupGachaResult::ClosePanel});
  AnimationCover->onClick.Set({this, &PopupGachaResult::SkipAnimationClick});
}

// The managers on show were drawn in the last save.
void PopupGachaResult::Reset() {
  // Also makes a video reward that arrives after the reset do nothing, as its callback checks this
  // flag.
  isShow = false;
  game->SetOnUI(false, *object);
  Hide();
}

void PopupGachaResult::DoUpdate(float) {
  if (!object->IsActive()) return;
  // Asked on every update while the panel is visible, because a video may become available, or
  // stop being so, after the panel has opened.
  const bool hasVideo = HasVideo(*game);
  ButtonRerollAds->SetInteractable(hasVideo);
  NormalRerollAds->SetActive(hasVideo);
  LoadingRerollAds->SetActive(!hasVideo);
}

// The cover lies over the panel until the summary, so back acts like a tap on it until then and
// closes the panel afterwards.
void PopupGachaResult::OnBackButton() { AnimationCover->IsActive() ? SkipAnimationClick() : ClosePanel(); }

// ---- a roll

void PopupGachaResult::Show(GachaType type, const Results& results) {
  isShowingFromTutorial = false;
  currGachaType = type;
  GenerateResultItem(results);
  ShowEnvelope(type);
  // A panel that is already open keeps its running clip; Open would start it again from the first
  // manager.
  if (!isShow) Open();
  OfferReroll();
  object->MoveToFront();
}

void PopupGachaResult::ShowRerollResult(const Results& results) {
  // The type of the roll stays as it was. The rerolls are hidden next and not offered again, so a
  // draw can be replaced once.
  GenerateResultItem(results);
  HideRerolls();
  Start("shake");
}

void PopupGachaResult::ShowTutorialRollResult(const Results& results) {
  // Remembered past closing: ClosePanel then closes the staff popup too, and the picker isn't
  // refreshed.
  isShowingFromTutorial = true;
  GenerateResultItem(results);
  ShowEnvelope(GachaType::Free);
  Open();
  HideRerolls();
  object->MoveToFront();
}

void PopupGachaResult::Open() {
  isShow = true;
  game->SetOnUI(true, *object);
  BaseUI::Show();
  Start("show");
}

void PopupGachaResult::Start(const char* trigger) {
  // The first manager is drawn before the trigger, so the clip doesn't begin with the one shown
  // last. ItemList must already be filled, with at least one manager.
  SetCurrentData(0);
  Animator->SetTrigger(trigger);
  AnimationCover->SetActive(true);
  isInAnimation = true;
}

void PopupGachaResult::GenerateResultItem(const Results& results) {
  // Loops go by this count and not by the size of ItemList, so rows left from a larger draw can't
  // slip in.
  gachaCount = int(results.size());
  ShowRows(ItemList, *ItemPrefab, results.size());
  for (int i = 0; i < gachaCount; ++i)
    ItemList[i]->InitData(*game, *results[i], StationIcons[int(results[i]->DBData.station)]);
}

void PopupGachaResult::ShowEnvelope(GachaType type) {
  normalEnvelope->SetActive(type == GachaType::Free);
  specialEnvelope->SetActive(type == GachaType::Silver);
  superEnvelope->SetActive(type == GachaType::Gold);
  HireButtonLabel->SetText(type == GachaType::Free ? "HIRE" : "HIRE ALL");
}

void PopupGachaResult::OfferReroll() {
  const ManagerConfig& config = game->main->gameConfig->managerConfig;
  const bool isGold = currGachaType == GachaType::Gold, isFree = currGachaType == GachaType::Free;
  // A free roll is repeated for a video, the others for gems.
  ButtonRerollAds->SetActive(isFree);
  ButtonRerollGem->SetActive(!isFree);
  Careful::Restart(*ButtonRerollGem);
  // After a free roll this writes the silver price, but the gem button is switched off then.
  TextReroll->SetText(
      TextUtil::GemFormatter(isGold ? config.goldRecruitmentRerollPrice : config.silverRecruitmentRerollPrice));
}

void PopupGachaResult::HideRerolls() {
  ButtonRerollAds->SetActive(false);
  ButtonRerollGem->SetActive(false);
}

// ---- one manager after the other

void PopupGachaResult::SetCurrentData(int index) {
  // The index must be below gachaCount. It is stored for ShowNextItem and for the sound that fits
  // his rarity.
  gachaIndex = index;
  const StaffData& staff = ItemList[index]->GetStaff();
  const ManagerData& who = staff.DBData;
  ManagerImage->SetPicture(game->assetManager->GetManagerPortraitBig(who.imageName));
  ManagerStationIcon->SetPicture(StationIcons[int(who.station)]);
  ManagerNameLabel->SetText(who.shortName);
  ManagerRarityLabel->SetText(staff.GetRarityString(false));
  ManagerRarityLabel->SetColor(StaffView::ByRarity(who.rarity, normalTextColor, specialTextColor, superTextColor));
  // The copy just drawn isn't his yet, so it is added in a simulation: if it completes a level,
  // the skills below are shown with the values of the new level.
  const int level = staff.SimulateAddExp(1, true).level;  // once he is hired
  StaffView::ShowSkill(*game, who.effect1, staff.GetEffectString(who.effect1, staff.GetEffect1Val(level)), nullptr,
                       *ManagerEffect1Icon, *ManagerEffect1Label);
  StaffView::ShowSkill(*game, who.effect2, staff.GetEffectString(who.effect2, staff.GetEffect2Val(level)),
                       ManagerEffect2Container, *ManagerEffect2Icon, *ManagerEffect2Label);

  constexpr CopyEnum kPhrases[] = {CopyEnum::MANAGER_AFTERROLLING_HEADER_JUNIOR,
                                   CopyEnum::MANAGER_AFTERROLLING_HEADER_SENIOR,
                                   CopyEnum::MANAGER_AFTERROLLING_HEADER_EXPERT};  // by ManagerRarity
  // The rarity is the index into both the sprites and kPhrases, so their order must follow
  // ManagerRarity. Entry 3 of the sprites is taken by the summary.
  RibbonImage->SetPicture(RibbonSprites[int(who.rarity)]);
  RibbonText->SetText(Say(kPhrases[int(who.rarity)]));
  const Color glow = StaffView::ByRarity(who.rarity, normalGlowColor, specialGlowColor, superGlowColor);
  for (Image* light : ManagerRaylineImage) light->SetColor(glow);
  for (Widget* star : superAndSpecialItems) star->SetActive(who.rarity != ManagerRarity::Normal);
}

void PopupGachaResult::ShowNextItem() {
  // With 3 managers, index 1 still moves on to 2, while index 2 leads to the summary.
  if (gachaIndex >= gachaCount - 1) return ShowSummary();
  SetCurrentData(gachaIndex + 1);
  Animator->SetTrigger("push");
  isInAnimation = true;
}

void PopupGachaResult::ShowSummary() {
  RibbonImage->SetPicture(RibbonSprites[3]);
  RibbonText->SetText(Say(CopyEnum::MANAGER_AFTERROLLING_HEADER_ALL));
  // The cast isn't checked, so the container has to stay a direct child of a Scroll.
  static_cast<Scroll*>(ScrollRectContainer->Parent())->SetNormalized({0, 1});
  Animator->SetTrigger("summary");
  // With the cover gone, taps reach the buttons and back closes the panel.
  AnimationCover->SetActive(false);
}

void PopupGachaResult::OnRevealAnimationFinish() {
  // Reached both when the reveal clip ends and when a tap cuts it short.
  isInAnimation = false;
  Animator->SetTrigger("gacha_idle");
}

// The first tap finishes the reveal and the next one goes on, so a hasty tap doesn't skip a
// manager unseen.
void PopupGachaResult::SkipAnimationClick() { isInAnimation ? OnRevealAnimationFinish() : ShowNextItem(); }

void PopupGachaResult::PlayFirstOpenSound() { game->soundManager->playSFX(SoundManager::SFX::FirstOpenGacha); }
void PopupGachaResult::PlayOpenSound() { game->soundManager->playSFX(SoundManager::SFX::OpenGacha); }
void PopupGachaResult::PlayManagerSound() {
  using enum SoundManager::SFX;
  // Uses gachaIndex, so SetCurrentData must have run before the clip asks for the sound.
  game->soundManager->playSFX(StaffView::ByRarity(ItemList[gachaIndex]->GetStaff().DBData.rarity, GetNormalManager,
                                                  GetSpecialManager, GetSuperManager));
}

// ---- others in their place

void PopupGachaResult::RerollForGems() {
  // Counts the press itself, before the roll is tried. The pointer to member selects the gold or
  // silver counter.
  ++UsageCounts::Of(*game, currGachaType == GachaType::Gold ? &TrackingDataGamePlay::user_ui_buy_rerollGold
                                                            : &TrackingDataGamePlay::user_ui_buy_rerollSilver);
  game->gachaManager->RollGacha(currGachaType, true, false);
}

void PopupGachaResult::RerollForVideo() {
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_notifFreeGacha_reroll);
  game->main->gameSupport->adsHandler->ShowVideoForReward("Reroll Free Gacha", [this] {
    // The video may end after the panel was closed and the managers were hired; a new draw would
    // then have no panel to replace.
    if (isShow) game->gachaManager->RollGacha(currGachaType, true, true);
  });
}

// ---- hired

void PopupGachaResult::ClosePanel() {
  // Stops a second press during the hiding clip from hiring the same draw again.
  if (!isShow) return;
  game->soundManager->playSFX(SoundManager::SFX::HireManager);
  if (currGachaType == GachaType::Free) ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_notifFreeGacha_done);

  Results known;
  // Has to happen before the recruits are handed out, while Unlocked still tells old managers from
  // new ones.
  for (int i = 0; i < gachaCount; ++i)
    if (ItemList[i]->GetStaff().Unlocked()) known.push_back(&ItemList[i]->GetStaff());
  if (known.empty())
    DoRefreshStaffPanelItem();
  else
    uiManager->popupDuplicateManager->Show(known, {this, &PopupGachaResult::DoRefreshStaffPanelItem});

  isShow = false;
  game->SetOnUI(false, *object);
  Animator->SetTrigger("hide");
  if (isShowingFromTutorial) uiManager->popupHrd->ClosePopup(true);
}

void PopupGachaResult::DoRefreshStaffPanelItem() {
  // Comes first, so that the lists below are redrawn, and the cloud save is made, with the new
  // managers in place. When there are duplicates, all this waits until their popup has finished.
  game->gachaManager->AssignGachaQueueData();
  if (!isShowingFromTutorial) uiManager->popupStaffPicker->RefreshItemLayout();
  uiManager->popupHrd->RefreshItems();
  game->cloudSave->AutoSaveCloud();
}
