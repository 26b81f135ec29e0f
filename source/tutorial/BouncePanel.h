#pragma once
#include "ui/frame/BaseUI.h"

class Animator;

// A bubble that bounces in, and pops when its text changes.
class BouncePanel : public BaseUI {
public:
  void Show() override;
  void Hide() override;
  void Pop();

  // For its clips.
  void ShowParent();
  void HideParent();

private:
  void OnCreate() override;
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;

  Animator* animator = nullptr;
  Widget* parentGO = nullptr;  // what holds it, unless its layout names another
};
