#pragma once
#include "ui/Popup.h"

class Image;

// Covers the journey to another world.
class PopupLoadingSwitchWorld : public Popup {
private:
  void Bind(Binder&) override;

  Widget* canvasGroup = nullptr;
  Image* rocketImage = nullptr;
};
