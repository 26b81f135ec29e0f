#pragma once
#include "engine/tree/Component.h"

class GameManager;
class Image;
class ResearchCategoryItem;
class ResearchUIItem;
class Scroll;
class Text;
class Widget;
enum class CopyEnum;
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

protected:
  void Bind(Binder&) override;

  // What the event does in its own way.
  virtual CopyEnum CategoryText(int category) const;
  virtual void Activate(const ResearchItem& item);  // pays for it
  virtual void OnNotEnough();                       // to pay for it

  GameManager* game = nullptr;

private:
  void SearchResearchUiItem(const ResearchItem& item);
  void CenterOnUiItem(float place);
  void SetSelectedItem(ResearchUIItem& node);
  void ClearSelection();
  void OnResultClose(ResearchUIItem* node);
  void ShowInfoAnimation(Widget& panel);
  void HideInfoAnimation(Widget& panel);

  ResearchUIItem* selectedItem = nullptr;
  ResearchCategoryItem* selectedCategory = nullptr;

  Scroll* scrollRect = nullptr;
  Widget *categoryContainer = nullptr, *selectedCategoryRect = nullptr, *selectedItemRect = nullptr;
  ResearchCategoryItem* researchCategoryItems[3] = {};  // gates, train, rockets
  Text *selectedCategoryDesc = nullptr, *selectedItemName = nullptr, *selectedItemDesc = nullptr;
  Image* selectedItemIcon = nullptr;
};
