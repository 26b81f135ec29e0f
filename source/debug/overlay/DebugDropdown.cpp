/*
 * Shows one chosen option on its label and builds the list of all anew at each opening. A tap on a
 * row goes through Choose, which sets the label, closes the list and then tells the listeners; a
 * tap beside the list only closes it.
 */
#include "debug/overlay/DebugDropdown.h"

#include "debug/overlay/DebugWidgets.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/Scroll.h"
#include "engine/tree/Engine.h"

using namespace DebugWidgets;

static constexpr float kListHeight = 540, kRowHeight = 72;

void DebugDropdown::SetChosen(int index) {
  chosen = index;
  // Throws for an index without an option, so an empty dropdown must not be set.
  label->SetText(options.at(size_t(index)));
}

void DebugDropdown::Choose(int index) {
  SetChosen(index);
  Close();
  onChoose(index);
}

void DebugDropdown::Close() {
  if (list) list->Destroy();
  list = {};
}

// Below the control, or above it where there is no room.
void DebugDropdown::Open() {
  if (list) return;
  const Rect control = dynamic_cast<Widget*>(object)->Area();
  // Climbs to the widget right below the canvas, so that the list isn't cut off by the scrolling
  // tab around the control.
  Widget* overlay = label->Around();
  while (!dynamic_cast<Canvas*>(overlay->Around())) overlay = overlay->Around();
  Widget& all = Put<Widget>(*overlay, "DropdownList", kWhole);
  list = &all;
  // Put in before the rows, so it lies beneath them and gets only the taps that miss.
  Put<Button>(all, "Blocker", kWhole).onClick.Add({this, &DebugDropdown::Close});

  const float height = std::min(kListHeight, kRowHeight * float(options.size()));
  // Five options need 360. A control whose lower edge is at 400 gets its list from 40 to 400; with
  // that edge at 300 the list starts at the control's upper edge instead.
  const float low = control.low.y >= height ? control.low.y - height : control.high.y;
  const Place place{.at = vec2(0), .pivot = vec2(0), .xy = {control.low.x, low}, .size = {control.Size().x, height}};
  PutColor(all, "Background", place, {}).solid = true;
  Scroll& rows = PutList(all, "Template", place, 0);
  for (size_t i = 0; i < options.size(); ++i) {
    Button& row = Put<Button>(*rows.Content(), "Item_" + options[i], {.size = {0, kRowHeight}});
    row.onClick.Add({this, &DebugDropdown::Choose, int(i)});
    const Color ground = int(i) == chosen ? Color{190, 225, 255} : Color{225, 232, 240};
    PutColor(row, "ItemBackground", kWhole, ground);
    PutText(row, "ItemLabel", {.edges = vec4(24, 2, 8, 2)}, options[i], kBlack).align = {0, 0.5f};
  }
}
