#pragma once
#include <string>

#include "engine/motion/Tween.h"
#include "engine/tree/Component.h"

class Widget;
enum class GDPRPopupShowSource;

// Asks the player what data may leave the game, on pages that slide into each other.
class GDPRPrefab : public Component {
public:
  void Show(GDPRPopupShowSource source);
  bool OnBackButton();  // false when it is not open

  void OnAcceptPressed();
  void OnClosePressed();
  void UI_SocialSwitchPressed(bool on);
  void UI_AnalyticsAdvertisingSupportSwitchPressed(bool on);
  void UI_DataSettingConfirmPressed();
  void UI_HyperlinkPressed(std::string url);

  void ANIM_PlayAnimPanelIntroToPanelDetail();
  void ANIM_PlayAnimPanelDetailToPanelDataSetting();
  void ANIM_PlayAnimPanelDataSettingToPanelDataLimited();
  void ANIM_PlayAnimPanelDataLimitedToPanelDataSetting();
  void ANIM_PlayAnimPanelWarningToPanelPanelDataSetting();
  void ANIM_PlayAnimPanelDataSettingToPanelDetail();

private:
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;
  void ShowOnly(std::initializer_list<Widget*> panels);
  void Slide(Widget& leaving, Widget& arriving, float direction);  // -1: to the left

  Widget* PanelsRoot = nullptr;
  Widget* PanelIntroduction = nullptr;
  Widget* PanelDetail = nullptr;
  Widget* PanelDataSetting = nullptr;
  Widget* PanelDataLimited = nullptr;
  Widget* PanelWarningButton = nullptr;
  Widget* SocialOn = nullptr;
  Widget* SocialOff = nullptr;
  Widget* OthersOn = nullptr;
  Widget* OthersOff = nullptr;

  Tween sliding;  // from one page to the next

  bool mustAnswer = false;                                                     // the game waits for it
  bool analytics = true, support = true, advertising = true, facebook = true;  // the choice as it stands
};
