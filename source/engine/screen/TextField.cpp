/*
 * Edits a value with what the input passes on. A click makes the field the input's typist and asks
 * for frames, in which it looks for a touch beside itself; End gives the input back and tells the
 * listeners.
 */
#include "engine/screen/TextField.h"

#include <algorithm>
#include <cctype>
#include <utility>

#include "engine/screen/Text.h"
#include "engine/tree/Engine.h"

void TextField::SetValue(std::string wanted) {
  value = std::move(wanted);
  Show();
}

void TextField::Show() {
  // The bar marks the cursor and is only shown, never part of the value.
  text->SetText(editing ? value + "|" : value);
  if (placeholder) placeholder->SetActive(value.empty() && !editing);
}

void TextField::OnPointerClick(const Touch&) {
  if (std::exchange(editing, true)) return;
  GetEngine().input.typist = {this, &TextField::Take};
  WantFrames(true);
  Show();
}

void TextField::OnFrame() {
  if (!editing) return WantFrames(false);
  auto* field = dynamic_cast<Widget*>(object);
  const bool isBeside = std::ranges::any_of(GetEngine().input.Touches(), [&](const Touch& touch) {
    return touch.phase == Touch::Began && !field->Covers(touch.at);
  });
  if (isBeside) End();
}

void TextField::Take(const std::string& typed) {
  for (char letter : typed) {
    // What came before the ending key stays and the rest is dropped: "12\n3" leaves "12".
    if (letter == '\x1b' || (letter == '\n' && content != Content::Letter)) return End();
    // In UTF-8 "é" is C3 A9: the loop takes A9, the line after it C3.
    if (letter == '\b') {
      while (!value.empty() && (value.back() & 0xC0) == 0x80) value.pop_back();  // the rest of a longer letter
      if (!value.empty()) value.pop_back();
    } else if (Allows(letter)) {
      value += letter;
    }
  }
  Show();
}

bool TextField::Allows(char letter) const {
  const auto code = static_cast<unsigned char>(letter);
  switch (content) {
    case Content::IntegerNumber:
      return std::isdigit(code) || (letter == '-' && value.empty());
    case Content::Alphanumeric:
      return std::isalnum(code);
    case Content::Letter:
      return code >= ' ' || letter == '\n';
    case Content::Any:
      break;
  }
  return code >= ' ';
}

void TextField::End() {
  // OnDisable calls this without any editing too, so listeners hear of each editing once.
  if (!std::exchange(editing, false)) return;
  GetEngine().input.typist = {};
  Show();
  onEndEdit(value);
}
