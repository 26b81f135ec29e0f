#pragma once
#include <memory>
#include <vector>

#include "engine/tree/Component.h"

class Button;
class GameManager;
class ResearchPage;
class ResearchUIItem;
class Widget;
struct ResearchItem;

// A chain of research: one node after the other on a line that grows with what is bought.
class ResearchCategoryItem : public Component {
public:
  void Init(GameManager& game, ResearchPage& page, const std::vector<std::shared_ptr<ResearchItem>>& chain);
  void ActivateItem(ResearchUIItem& node);  // the line grows to it, then it lights up
  void RefreshBuyableState();
  void SetSelected(bool isSelected);

  ResearchUIItem* Find(const ResearchItem& item) const;
  float PlaceOf(const ResearchUIItem& node) const;  // its middle, from the left

private:
  void Bind(Binder&) override;
  void UpdateLineProgress(float length);
  void OnLineGrown(ResearchUIItem* node);

  ResearchPage* page = nullptr;
  std::vector<ResearchUIItem*> itemList;  // copies; a longer chain of another world may have left some over
  int count = 0;                          // of those in use
  int lastActiveIndex = -1;               // bought last

  ResearchUIItem* prefab = nullptr;
  Button* categoryButton = nullptr;
  Widget *activeLine = nullptr, *bgLine = nullptr, *selectedStateObject = nullptr;
};
