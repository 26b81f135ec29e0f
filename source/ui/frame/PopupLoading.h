#pragma once
#include "ui/frame/BaseUI.h"

// Covers everything while the shop, the cloud or a server is asked.
class PopupLoading : public BaseUI {
public:
  void Init(UIManager& root) override;
  void Show() override;
  void Hide() override { BaseUI::Hide(); }

private:
  void Bind(Binder&) override;
};
