#pragma once
#include <string>

#include "engine/base/Callback.h"
#include "engine/tree/Component.h"

class Text;

// Takes typed text. A tap begins the editing; Enter, the back key or a tap beside the field end it. In a letter Enter
// begins a new line.
class TextField : public Component {
public:
  enum class Content { Any, IntegerNumber, Alphanumeric, Letter } content = Content::Any;
  Text* text = nullptr;
  Text* placeholder = nullptr;  // shows while there is no text

  Callbacks<const std::string&> onEndEdit;

  const std::string& Value() const { return value; }
  void SetValue(std::string wanted);

private:
  void OnPointerClick(const Touch&) override;
  void OnFrame() override;
  void OnDisable() override { End(); }

  void Take(const std::string& typed);
  bool Allows(char letter) const;
  void End();
  void Show();

  std::string value;
  bool editing = false;
};
