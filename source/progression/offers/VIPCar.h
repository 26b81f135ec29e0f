#pragma once
#include "engine/base/Callback.h"
#include "engine/motion/Tween.h"
#include "engine/tree/Component.h"

class Animator;
class Effect;
class GameManager;

// The car of the guest of honour: it drives up, waits for a tap, and leaves.
class VIPCar : public Component {
public:
  void Init(GameManager& game);
  void Reset();  // gone at once
  void Show(Callback<> onArrival);
  void Hide();

  bool isAvailable = false;  // it waits

private:
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;
  void OnPointerClick(const Touch&) override;
  void onEnterCallback();
  void onExitCallback() { Reset(); }

  GameManager* game = nullptr;
  Callback<> onEnter;
  bool isLeaving = false;
  Tween departure;

  Animator* anim = nullptr;
  Effect* particle = nullptr;
};
