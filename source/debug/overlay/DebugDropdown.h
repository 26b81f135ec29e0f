#pragma once
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class Text;
class Widget;

// Shows the chosen one of its options. A tap opens the list of all, over everything else in the overlay.
class DebugDropdown : public Component {
public:
  std::vector<std::string> options;
  Text* label = nullptr;
  Callbacks<int> onChoose;

  void SetChosen(int index);  // without a call
  void Open();

private:
  void OnDisable() override { Close(); }
  void Choose(int index);
  void Close();

  int chosen = 0;
  Handle<Widget> list;  // with what takes the taps beside it
};
