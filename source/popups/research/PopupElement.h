#pragma once
#include "ui/frame/Popup.h"

class Button;
class Image;
class Text;

// Reveals the element stones that an expedition has brought.
class PopupElement : public Popup {
private:
  void Bind(Binder&) override;

  Text* titleText = nullptr;
  Text* getExtraText = nullptr;
  Text* pushElementLabel = nullptr;
  Text* pushCrystalLabel = nullptr;
  Text* summaryLabels[4] = {};
  Text* summaryCrystalLabel = nullptr;
  Text* extraElementGainAmmount = nullptr;
  Text* bonusPushText = nullptr;
  Text* bonusText = nullptr;
  Image* pushElementImage = nullptr;
  Image* pushElementGlow = nullptr;
  Widget* summaryObject[4] = {};
  Widget* resultBonus = nullptr;
  Button* buttonHit = nullptr;
  Button* extraElementButton = nullptr;
  Button* claimButton = nullptr;
  Button* closeButton = nullptr;
  Color elementColors[4];
  Color glowColors[4];
  float waitTime = 0;
};
