#pragma once
#include "ui/frame/Popup.h"

class Image;

// Covers the journey to another world: a rocket shoots up, and the cover goes when both it and the world have arrived.
class PopupLoadingSwitchWorld : public Popup {
public:
  using Popup::ClosePopup;
  using Popup::ShowPopup;

  void Init(UIManager& root) override;
  void ShowPopup(int worldId, bool ignoreLoadingTime, bool showParticleOnClose);
  void ClosePopup() override;
  void OnBackButton() override {}  // nobody gets off on the way
  void OnWorldChange() override;

private:
  static constexpr float FADE_DURATION = 0.3f, ROCKET_UP_DURATION = 1.5f;  // s

  void Bind(Binder&) override;
  void OnRocketAnimationFinish();
  void CheckClosePopup();
  void OnPopupClose() override;

  bool animationFinished = false;  // the rocket is up
  bool loadingFinished = false;    // the world is there
  bool showParticle = false;       // a new port is greeted

  Widget* canvasGroup = nullptr;
  Image* rocketImage = nullptr;
};
