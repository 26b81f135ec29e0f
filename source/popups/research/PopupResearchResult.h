#pragma once
#include "engine/base/Callback.h"
#include "ui/frame/Popup.h"

class Button;
class Image;
class Text;
struct ResearchItem;

// What a finished research brings.
class PopupResearchResult : public Popup {
public:
  void Show(const ResearchItem& /*item*/, Callback<> /*onClose*/) {}

private:
  void Bind(Binder&) override;

  Button* buttonHit = nullptr;
  Color glowColors[4];
  Text* monoHeadlineText = nullptr;
  Text* monoDescriptionText = nullptr;
  Text* dualHeadlineText = nullptr;
  Text* dualDescriptionText = nullptr;
  Text* tripleHeadlineText = nullptr;
  Text* tripleDescriptionText = nullptr;
  Image* monoElementImage = nullptr;
  Image* monoElementGlow = nullptr;
  Image* monoResearchImage = nullptr;
  Image* monoResearchCategoryImage = nullptr;
  Image* dualElementImageLeft = nullptr;
  Image* dualElementGlowLeft = nullptr;
  Image* dualElementImageRight = nullptr;
  Image* dualElementGlowRight = nullptr;
  Image* dualElementResearchImage = nullptr;
  Image* dualResearchCategoryImage = nullptr;
  Image* tripleElementImageLeft = nullptr;
  Image* tripleElementGlowLeft = nullptr;
  Image* tripleElementImageRight = nullptr;
  Image* tripleElementGlowRight = nullptr;
  Image* tripleElementImageTop = nullptr;
  Image* tripleElementGlowTop = nullptr;
  Image* tripleElementResearchImage = nullptr;
  Image* tripleResearchCategoryImage = nullptr;
};
