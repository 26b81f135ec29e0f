#pragma once
#include "engine/base/Callback.h"
#include "services/local/DeviceSheet.h"

class Button;
class Ring;
class Text;
class Widget;

// Stands in for a video that the player watches, for a reward or without one.
class SheetVideo : public DeviceSheet {
public:
  static constexpr char kFile[] = "SheetVideo";

  void Play(const std::string& placement, float seconds, Callback<> onReward, Callback<> onHidden);
  void OnBack() override { Leave(); }  // early: then there is no reward

private:
  void Bind(Binder&) override;
  void OnCreate() override;
  void OnFrame() override;
  void OnQuit() override;  // what was watched to its end is paid
  void Leave();

  Text* placementText = nullptr;
  Text* countdownText = nullptr;
  Ring* countdownRing = nullptr;
  Widget* playing = nullptr;
  Widget* finished = nullptr;
  Widget* reward = nullptr;
  Button* leaveButton = nullptr;
  Button* closeButton = nullptr;

  float length = 0, left = 0;  // s
  Callback<> onReward, onHidden;
};
