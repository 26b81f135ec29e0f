#pragma once
#include "engine/tree/Component.h"

class GameManager;
class Image;
class ResearchCategoryItem;
class ResearchUIItem;
class Scroll;
class Text;
class Widget;
struct ResearchItem;

// The research of the current world: a chain each for gates, train and rockets, and below them what is chosen.
class ResearchPage : public Component {
public:
  void Init(GameManager& newGame) { game = &newGame; }
  void Show(const ResearchItem* item);  // points at it, if given
  void RefreshBuyableState();

  // Taps in the chains. The same one again takes the choice back.
  void SelectItem(ResearchUIItem& node);
  void onCategoryButtonClick(ResearchCategoryItem& category);
  void OnDirectPurchaseButtonClick(ResearchUIItem& node);

  void OnFrame() override;

private:
  void Bind(Binder&) override;
  void SearchResearchUiItem(const ResearchItem& item);
  void CenterOnUiItem(float place);
  void SetSelectedItem(ResearchUIItem& node);
  void ClearSelection();
  void OnResultClose(ResearchUIItem* node);
  void ShowInfoAnimation(Widget& panel);
  void HideInfoAnimation(Widget& panel);

  GameManager* game = nullptr;
  ResearchUIItem* selectedItem = nullptr;
  ResearchCategoryItem* selectedCategory = nullptr;

  Scroll* scrollRect = nullptr;
  Widget *categoryContainer = nullptr, *selectedCategoryRect = nullptr, *selectedItemRect = nullptr;
  ResearchCategoryItem* researchCategoryItems[3] = {};  // gates, train, rockets
  Text *noSelectedCategoryText = nullptr, *selectedCategoryDesc = nullptr, *selectedItemName = nullptr,
       *selectedItemDesc = nullptr;
  Image* selectedItemIcon = nullptr;
};
