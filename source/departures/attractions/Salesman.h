#pragma once
#include "engine/tree/Component.h"

class GameManager;

// Stands in the port while a pack is on offer; a tap shows it.
class Salesman : public Component {
public:
  void Init(GameManager& game);

protected:
  void Bind(Binder&) override;
  virtual void OnClick();
  bool IsStoreOpen() const;

  GameManager* game = nullptr;

private:
  void OnPointerClick(const Touch&) override { OnClick(); }
};
