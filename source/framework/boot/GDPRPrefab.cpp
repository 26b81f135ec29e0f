/*
 * Takes the saved permissions as a working copy, lets the pages change it, and hands it back to
 * KVX.GDPR when the panel closes with an answer. Show sets up the copy, the switches and the first
 * page; the switch handlers change the copy alone, and OnClosePressed is where it is saved. Pages
 * change through Slide, which relies on each page resting at its home position between slides.
 */
#include "framework/boot/GDPRPrefab.h"

#include <algorithm>

#include "engine/screen/Widget.h"
#include "engine/tree/Binder.h"
#include "engine/tree/Engine.h"
#include "framework/boot/AppConfig.h"
#include "framework/boot/GDPRManager.h"
#include "framework/boot/KVX.h"
#include "framework/platform/NativeAndroid.h"

BIND(GDPRPrefab, Component, PanelsRoot, PanelIntroduction, PanelDetail, PanelDataSetting, PanelDataLimited,
     PanelWarningButton, SocialOn, SocialOff, OthersOn, OthersOff)
OPERATIONS(GDPRPrefab, Component, OnAcceptPressed, OnClosePressed, UI_SocialSwitchPressed,
           UI_AnalyticsAdvertisingSupportSwitchPressed, UI_DataSettingConfirmPressed, UI_HyperlinkPressed,
           ANIM_PlayAnimPanelIntroToPanelDetail, ANIM_PlayAnimPanelDetailToPanelDataSetting,
           ANIM_PlayAnimPanelDataSettingToPanelDataLimited, ANIM_PlayAnimPanelDataLimitedToPanelDataSetting,
           ANIM_PlayAnimPanelWarningToPanelPanelDataSetting, ANIM_PlayAnimPanelDataSettingToPanelDetail)

static constexpr float kLeft = -1, kRight = 1;

void GDPRPrefab::Show(GDPRPopupShowSource source) {
  // Has to come before ShowOnly: a slide that ended later would switch off the page it was
  // leaving, even if that is the one just opened.
  sliding.Complete();  // of the page on which it was left
  const GDPRData& saved = KVX.GDPR->data;
  analytics = saved.analyticsEnabled;
  support = saved.supportEnabled;
  advertising = saved.advertisingEnabled;
  facebook = saved.facebookEnabled;
  UI_SocialSwitchPressed(facebook);
  // Three permissions share this switch, which shows on only if all three are given. With
  // advertising alone refused it shows off, yet analytics and support keep their values until the
  // switch is pressed.
  OthersOn->SetActive(analytics && support && advertising);
  OthersOff->SetActive(!OthersOn->IsActive());

  switch (source) {
    case GDPRPopupShowSource::Initialize:
      ShowOnly({PanelIntroduction});
      break;
    case GDPRPopupShowSource::ButtonWarning:
      ShowOnly({PanelWarningButton});
      break;
    case GDPRPopupShowSource::ButtonSetting:
      ShowOnly({PanelDataSetting});
      break;
  }
  mustAnswer = source == GDPRPopupShowSource::Initialize;
  object->SetActive(true);
  object->MoveToFront();
  PanelsRoot->SetActive(true);
}

// Leaves everything as it was allowed before.
bool GDPRPrefab::OnBackButton() {
  if (!PanelsRoot->IsActiveInTree()) return false;
  // While the game waits for an answer the panel stays open and the key is still used up.
  // Otherwise it closes without SaveGDPR, and the next Show reads the saved values again.
  PanelsRoot->SetActive(mustAnswer);
  return true;
}

void GDPRPrefab::ShowOnly(std::initializer_list<Widget*> panels) {
  for (Widget* panel : {PanelIntroduction, PanelDetail, PanelDataSetting, PanelDataLimited, PanelWarningButton})
    panel->SetActive(std::ranges::find(panels, panel) != panels.end());
}

void GDPRPrefab::OnAcceptPressed() {
  analytics = support = advertising = facebook = true;
  OnClosePressed();
}

void GDPRPrefab::OnClosePressed() {
  PanelsRoot->SetActive(false);
  KVX.GDPR->SaveGDPR(analytics, support, advertising, facebook);
}

void GDPRPrefab::UI_SocialSwitchPressed(bool on) {
  facebook = on;
  SocialOn->SetActive(on);
  SocialOff->SetActive(!on);
}

void GDPRPrefab::UI_AnalyticsAdvertisingSupportSwitchPressed(bool on) {
  analytics = advertising = support = on;
  OthersOn->SetActive(on);
  OthersOff->SetActive(!on);
}

void GDPRPrefab::UI_DataSettingConfirmPressed() {
  if (analytics && support && advertising && facebook)
    OnClosePressed();
  else
    ANIM_PlayAnimPanelDataSettingToPanelDataLimited();
}

void GDPRPrefab::UI_HyperlinkPressed(std::string url) {
  KVX.Native->OpenPage(url == "privacy" ? KVX.Config->GetPrivacyPolicyLink() : url);
}

void GDPRPrefab::ANIM_PlayAnimPanelIntroToPanelDetail() { Slide(*PanelIntroduction, *PanelDetail, kLeft); }
void GDPRPrefab::ANIM_PlayAnimPanelDetailToPanelDataSetting() { Slide(*PanelDetail, *PanelDataSetting, kLeft); }
void GDPRPrefab::ANIM_PlayAnimPanelDataSettingToPanelDataLimited() {
  Slide(*PanelDataSetting, *PanelDataLimited, kLeft);
}
void GDPRPrefab::ANIM_PlayAnimPanelDataLimitedToPanelDataSetting() {
  Slide(*PanelDataLimited, *PanelDataSetting, kRight);
}
void GDPRPrefab::ANIM_PlayAnimPanelWarningToPanelPanelDataSetting() {
  Slide(*PanelWarningButton, *PanelDataSetting, kRight);
}
void GDPRPrefab::ANIM_PlayAnimPanelDataSettingToPanelDetail() { Slide(*PanelDataSetting, *PanelDetail, kLeft); }

void GDPRPrefab::Slide(Widget& leaving, Widget& arriving, float direction) {
  constexpr float kSlide = 0.25f;  // s
  // A press during a slide is dropped, since home would be read from a page still on its way.
  if (sliding.IsPlaying()) return;
  ShowOnly({&leaving, &arriving});
  // With direction -1 and a page 800 wide, width is -800: the arriving page starts at home + 800
  // and moves to home while the leaving one moves 800 to the left.
  const float width = direction * leaving.Size().x, home = arriving.Position().x;
  arriving.SetPosition({home - width, arriving.Position().y});
  sliding = GetEngine()
                .tweens.Start(leaving)
                .MoveX(leaving.Position().x + width, kSlide, Easing::Linear)
                .And()
                .On(arriving)
                .MoveX(home, kSlide, Easing::Linear)
                .OnEnd([&leaving, &arriving] {
                  leaving.SetActive(false);
                  // Puts the hidden page back to the resting place, where the next Slide to it
                  // reads its home.
                  leaving.SetPosition(arriving.Position());
                });
}
