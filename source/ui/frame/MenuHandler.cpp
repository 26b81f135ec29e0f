/*
 * Runs the frame that holds the station panels and their tabs. Init moves the panels into the
 * frame, and the tab operations count the use and ask the UIManager to slide. Closing takes two
 * steps: Close starts the exit animation, and OnAnimationExit closes the panels and hides the
 * frame. In between, isShow is already false while the object is still active, and Open relies on
 * that difference.
 */
#include "ui/frame/MenuHandler.h"

#include "core/startup/GameManager.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/tree/Binder.h"
#include "services/analytics/UsageCounts.h"
#include "tutorial/TutorialManager.h"
#include "ui/frame/UIManager.h"
#include "ui/panels/UpgradeCounterPopupNew.h"
#include "ui/panels/UpgradeRocketPopupNew.h"
#include "ui/panels/UpgradeTransportPopupNew.h"

BIND(MenuHandler, BaseUI, menuContent, menuButton, anim)
OPERATIONS(MenuHandler, BaseUI, ShowCounterPopup, ShowTransportPopup, ShowRocketPopup, OnAnimationExit)

void MenuHandler::Init(UIManager& root) {
  BaseUI::Init(root);
  // The order of the buttons is the numbering of the panels, so the first tab belongs to panel 0.
  buttonMenu = menuButton->GetAll<Button>();
  // The panels are different classes, so the casts give the list one common type. As children of
  // the frame they show and vanish with it.
  for (Popup* panel :
       {static_cast<Popup*>(root.popupUpgradeCounterNew), static_cast<Popup*>(root.popupUpgradeRocketNew),
        static_cast<Popup*>(root.popupUpgradeTransportNew)})
    panel->object->SetParent(*menuContent);
  Hide();
}

void MenuHandler::Open() {
  object->MoveToFront();
  if (isShow) return;
  isShow = true;
  menuButton->SetActive(game->tutorialManager->IsDone(TutorialEvent::FirstUpgradeTrain));
  // Must be read before Show, which would make it true in every case. It is true when the frame is
  // reopened during its exit, and then "Enter" has to replace the exit animation.
  const bool isLeaving = object->IsActive();
  Show();
  if (isLeaving) anim->SetTrigger("Enter");
}

void MenuHandler::SetActiveMenuButton(int index) {
  if (index >= int(buttonMenu.size())) return;
  // Remembered so that OnWorldChange can paint the same tab again in the new colours.
  marked = index;
  const auto paint = [](Image& image, Color color, float alpha) {
    image.SetColor({color.r, color.g, color.b, uint8_t(alpha * 255)});
  };
  for (Button* button : buttonMenu) {
    const bool isOpen = button == buttonMenu[index];
    // The open tab gets alpha 255, the others 0.5 * 255 = 127 after truncation. On the parent
    // image the bool itself is the alpha, so it is either opaque or invisible.
    paint(*button, uiManager->currentWorldColor(), isOpen ? 1 : 0.5f);
    paint(dynamic_cast<Image&>(*button->Parent()), uiManager->currentWorldColorLighter(), isOpen);
  }
}

void MenuHandler::Close() {
  if (!isShow) return;
  isShow = false;
  // The panels stay until the exit has played, or they would vanish from a frame that is still
  // visible.
  anim->SetTrigger("Exit");
}

void MenuHandler::OnAnimationExit() {
  if (isShow) return;  // it has been opened again
  uiManager->CloseAllPanels();
  Hide();
}

void MenuHandler::ShowCounterPopup() {
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_movePanelGate);
  uiManager->SlideToPanel(0);
}

void MenuHandler::ShowTransportPopup() {
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_movePanelTrain);
  uiManager->SlideToPanel(1);
}

void MenuHandler::ShowRocketPopup() {
  ++UsageCounts::Of(*game, &TrackingDataGamePlay::user_ui_movePanelRocket);
  uiManager->SlideToPanel(2);
}
