#pragma once
#include "engine/base/Callback.h"
#include "engine/screen/Image.h"

// A picture that takes a tap: down marks it, up inside it clicks.
class Button : public Image {
public:
  using Image::Image;

  Callbacks<> onClick;
  Callbacks<> onClickDisabled;  // a tap while it is not available

  bool SetInteractable(bool on);
  bool IsInteractable() const { return interactable; }
  void SetPictures(std::string normal, std::string pressed, std::string disabled);

  enum class Press { Sink, Grow, None } press = Press::Grow;
  // s between clicks while it is held, the first one at once or, in a list, after a wait; 0: one click at the release
  float repeat = 0;

  // What a finger does to it. Down takes it, a click comes with Up.
  void Down();
  void Hold(float seconds);
  void Leave();
  void Return();
  void Up();
  bool IsPressed() const { return held && interactable; }

protected:
  void Draw(Painter&) const override;

private:
  std::string pressedPicture, disabledPicture;
  bool interactable = true;
  bool held = false, repeated = false;
  float untilRepeat = 0;  // s
  mutable bool grown = false;
  mutable double grownAt = -1;  // s played; when it began to grow or shrink
};
