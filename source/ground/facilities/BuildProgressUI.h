#pragma once
#include <string>

#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class Bar;
class Button;
class Text;

// Over a building site: how long it takes, and gems to finish at once.
class BuildProgressUI : public Component {
public:
  void Init(Callback<> onSkipClick);
  void SetProgress(float buildProgress, const std::string& progressTime, const std::string& gemPrice);
  bool SetActive(bool active) { return object->SetActive(active); }

private:
  void Bind(Binder&) override;

  Text* remainingTimeText = nullptr;  // the title
  Text *gemPriceText = nullptr, *progressText = nullptr;
  Button* skipButton = nullptr;
  Bar* fillProgress = nullptr;
};
