/*
 * Asks for a redraw when the pose really differs, and for a rearrangement when the parent changes.
 */
#include "engine/Widget.h"

void Widget::OnParentChanged() { Rearrange(); }
void Widget::Redraw() {}
void Widget::Rearrange() {}

bool Widget::SetPose(const Pose& newPose) {
  if (pose == newPose) return false;
  pose = newPose;
  Redraw();
  return true;
}
