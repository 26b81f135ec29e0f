/*
 * Draws one profile name, and marks it by both a picture and the button's colour when chosen.
 */
#include "services/local/SheetProfileRow.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(SheetProfileRow, Component, rowButton, chosen, nameText)

void SheetProfileRow::Show(const std::string& name, bool isChosen) {
  nameText->SetText(name);
  chosen->SetActive(isChosen);
  rowButton->SetColor(isChosen ? kChosenProfile : Color());
}
