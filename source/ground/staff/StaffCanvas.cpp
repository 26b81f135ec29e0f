/*
 * Ties the canvas over a manager's place to its screen parts, and hands a click on it to the Staff
 * found around its object.
 */
#include "ground/staff/StaffCanvas.h"

#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binder.h"
#include "ground/staff/Staff.h"

// StaffCanvas.h declares these fields, and each starts as null there.
BIND(StaffCanvas, Component, loadingText, StationRocketText, reduceAmmountText, loadingTextCD, loadingFill, BuffImage1,
     BuffImage2, IconSkill1, IconSkill2, loadingFillCD, IconSkill1CD, IconSkill2CD, staffSilhouette, loadingBarGO,
     buttonSkill, buttonReduceCooldown, cooldownLoadingBarGO)

void StaffCanvas::OnPointerClick(const Touch&) { object->GetAround<Staff>()->OnClick(); }
