#pragma once
#include <vector>

class Bar;
class EarningMultiplierManager;
class Image;

// How much coffee time is left: a bar with a mark for each video that it holds.
class CoffeeBar {
public:
  void Set(Bar& bar, const EarningMultiplierManager& coffee);                    // at once
  void Move(Bar& bar, const EarningMultiplierManager& coffee, float deltaTime);  // towards what is left
  void ShowMarks(const Image& model, int count);

private:
  float shown = 0;
  std::vector<Image*> marks;
};
