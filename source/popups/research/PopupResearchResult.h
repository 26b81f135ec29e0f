/*
 * A popup that presents one finished research and reports back when it closes. Callers use Show
 * with an item and a callback; it prepares the layout before ShowPopup, and ClosePopup runs the
 * callback.
 */
#pragma once
#include "engine/base/Callback.h"
#include "ui/frame/Popup.h"

class Button;
class Image;
class Text;
struct ResearchItem;

// The stones of a price come together and become a research. A tap hurries, the next one closes.
class PopupResearchResult : public Popup {
public:
  void Init(UIManager& root) override;
  // The item is read during the call and not kept. onClose runs once, on closing.
  void Show(const ResearchItem& item, Callback<> onClose);
  void ShowPopup() override;
  using Popup::ClosePopup;
  // Overridden so that each way of closing that comes through here also runs the callback.
  void ClosePopup(bool withAnim) override;

private:
  using Popup::Show;
  void Bind(Binder&) override;
  // Reaches a method by its name as text. PlaySFX_ResearchScaleUp is listed for this in the
  // source, so renaming it also changes the name that callers must use.
  bool Call(std::string_view operation) override;
  void SetupPopup(const ResearchItem& item);
  void AdvancePhase();
  void PlaySFX_ResearchScaleUp();

  // Stays between 1 and 3, and is set anew by SetupPopup for each item.
  int elementCount = 1;  // colours of the price: each number has a layout of its own
  Callback<> onCloseCallback;

  Button* buttonHit = nullptr;
  Color glowColors[4];
  Text *monoHeadlineText = nullptr, *monoDescriptionText = nullptr, *dualHeadlineText = nullptr,
       *dualDescriptionText = nullptr, *tripleHeadlineText = nullptr, *tripleDescriptionText = nullptr;
  Image *monoElementImage = nullptr, *monoElementGlow = nullptr, *monoResearchImage = nullptr,
        *monoResearchCategoryImage = nullptr, *dualElementImageLeft = nullptr, *dualElementGlowLeft = nullptr,
        *dualElementImageRight = nullptr, *dualElementGlowRight = nullptr, *dualElementResearchImage = nullptr,
        *dualResearchCategoryImage = nullptr, *tripleElementImageLeft = nullptr, *tripleElementGlowLeft = nullptr,
        *tripleElementImageRight = nullptr, *tripleElementGlowRight = nullptr, *tripleElementImageTop = nullptr,
        *tripleElementGlowTop = nullptr, *tripleElementResearchImage = nullptr, *tripleResearchCategoryImage = nullptr;
};
