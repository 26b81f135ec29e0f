#include "engine/Widget.h"

void Widget::OnParentChanged() { Rearrange(); }
void Widget::Redraw() {}
void Widget::Rearrange() {}
