#pragma once
#include "engine/tree/Component.h"

class Animator;

// What this device shows in front of the game in the place of an outside service: a video, a question, a message.
class DeviceSheet : public Component {
public:
  virtual void OnBack() {}  // the back key

protected:
  void OnStart() override;
  void Bind(Binder&) override;
  bool Call(std::string_view operation) override;
  void Close();  // takes its leave, and is gone

private:
  void OnAnimationExit();

  Animator* anim = nullptr;
  bool isClosing = false;
};
