#pragma once
#include "core/Cost.h"
#include "engine/Callback.h"
#include "ui/BaseUI.h"

class Animator;
class Button;
class Text;

// A bubble beside a button that the player cannot afford: what is missing, and its price in gems.
class InstantUpgradeInfoPopup : public BaseUI {
public:
  void Init(UIManager& root) override {
    BaseUI::Init(root);
    Hide();
  }
  // At this pixel of the screen. The action comes when the gems are paid; time in seconds.
  void ShowPopup(vec2 /*at*/, const Cost& /*cost*/, const Cost& /*missing*/, int64_t /*buildTime*/, Callback<>,
                 const std::string& /*source*/, const std::string& /*detail*/) {}

private:
  void Bind(Binder&) override;

  Animator* anim = nullptr;
  Widget* popupRect = nullptr;
  Widget* popupRoot = nullptr;
  Widget* featureLockedLayout = nullptr;
  Widget* featureUnlockedLayout = nullptr;
  Text* costText = nullptr;
  Text* oreText = nullptr;
  Text* timeText = nullptr;
  Text* gemText = nullptr;
  Text* headerText = nullptr;
  Text* descText = nullptr;
  Text* lockedText = nullptr;
  Button* buttonClose = nullptr;
  Button* buttonAcceptOffer = nullptr;
};
