/*
 * Shows the path of the folder as text. The button takes the same way out as going back, which
 * just closes the sheet.
 */
#include "services/local/SheetPrivacy.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"

BIND(SheetPrivacy, DeviceSheet, folderText, okButton)

void SheetPrivacy::OnCreate() { okButton->onClick.Add({this, &SheetPrivacy::OnBack}); }

void SheetPrivacy::Show(const std::filesystem::path& folder) { folderText->SetText(folder.string()); }
