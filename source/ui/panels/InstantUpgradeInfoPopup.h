#pragma once
#include <string>

#include "core/economy/Cost.h"
#include "engine/base/Callback.h"
#include "ui/frame/BaseUI.h"

class Animator;
class Button;
class Text;

// A bubble beside a button that the player cannot afford: what is missing, and its price in gems. It goes by itself
// after a moment, and with a touch elsewhere.
class InstantUpgradeInfoPopup : public BaseUI {
public:
  void Init(UIManager& root) override;
  void DoUpdate(float deltaTime) override;

  // The action comes when the gems are paid; time in seconds.
  void ShowPopup(const Widget& button, const Cost& cost, const Cost& missing, int64_t buildTime,
                 Callback<> onGemOfferAccepted, const std::string& source, const std::string& detail);
  void ClosePopup();
  void Withdraw();  // at once: what it offers has been bought, or its panel goes

private:
  // All that belongs to one offer.
  struct Offer {
    vec2 at{0};
    Cost totalCost, insufficientCost;
    int64_t buildTime = 0;  // s
    int gemPrice = 0;
    Callback<> onAccept;
    std::string source, sourceDetail;
  };

  void ShowCost();
  void PlaceOver(const Widget& button);
  void TurnOver();
  void CheckTouches();
  void AcceptOffer();
  void OnAnimIdle() { isAnimating = false; }
  void OnAnimHide() { isAnimating = isShow = false; }
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;

  Offer offer;
  bool isShow = false, isAnimating = false;
  float timeToClose = 0;  // s

  Animator* anim = nullptr;
  Widget* popupRect = nullptr;
  Widget* popupRoot = nullptr;
  Widget* bubble = nullptr;
  Widget* tail = nullptr;
  Widget* featureLockedLayout = nullptr;
  Widget* featureUnlockedLayout = nullptr;
  Text* costText = nullptr;
  Text* oreText = nullptr;
  Text* timeText = nullptr;
  Text* gemText = nullptr;
  Button* buttonClose = nullptr;
  Button* buttonAcceptOffer = nullptr;
};
