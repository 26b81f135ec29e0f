/*
 * Ties a sheet to the frame with the tabs: each way of showing it first opens the frame and marks
 * its tab, then lets Popup do the rest.
 */
#include "ui/StationPanel.h"

#include "engine/Binder.h"
#include "engine/Button.h"
#include "ui/MenuHandler.h"
#include "ui/UIManager.h"

void StationPanel::Bind(Binder& bind) {
  Popup::Bind(bind);
  bind("buttonClose", buttonClose);
}

void StationPanel::Init(UIManager& root) {
  // Uses the bound button, so Bind must have run before Init.
  buttonClose->onClick.Set({this, &StationPanel::OnButtonClose});
  Popup::Init(root);
}

void StationPanel::OpenTab() {
  uiManager->menuHandler->Open();
  uiManager->menuHandler->SetActiveMenuButton(tab);
}

void StationPanel::ShowPopup() {
  OpenTab();
  Popup::ShowPopup();
}

void StationPanel::SlideInLeft() {
  OpenTab();
  Popup::SlideInLeft();
}

void StationPanel::SlideInRight() {
  OpenTab();
  Popup::SlideInRight();
}

// Closes the frame and not this sheet alone.
void StationPanel::OnButtonClose() { uiManager->menuHandler->Close(); }
