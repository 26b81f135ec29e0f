#pragma once
#include <memory>
#include <string>
#include <utility>

#include "engine/base/Geometry.h"
#include "engine/screen/Sprites.h"

class Input;
struct SDL_Window;

// The window on the player's screen with its OpenGL context, or a hidden one that only pictures see.
class Window {
public:
  static std::unique_ptr<Window> Open(ivec2 pixels, std::string& fault);  // {0, 0}: as large as suits the screen
  static std::unique_ptr<Window> OpenHidden(ivec2 pixels, std::string& fault);
  ~Window();

  void Listen(Input& input);  // to what has happened since the last time
  bool WasClosed() const { return closed; }
  bool IsAway() const { return away; }  // minimised or hidden
  bool IsFocused() const { return focused; }
  bool WasUncovered() { return std::exchange(uncovered, false); }  // and needs its picture again

  ivec2 Pixels() const;
  float DotsPerInch() const;
  void Show();  // what was drawn
  void SetIcon(const Sprites::Pixels& picture);
  static void OpenPage(const std::string& address);  // in the browser; only http and https
  static void CopyText(const std::string& text);     // to the clipboard

private:
  Window() = default;
  bool Create(ivec2 size, unsigned flags, std::string& fault);
  vec2 At(float x, float y) const;  // screen pixels from the lower left, of a share of the window

  SDL_Window* window = nullptr;
  void* context = nullptr;
  bool closed = false, away = false, focused = true, uncovered = false;
};
