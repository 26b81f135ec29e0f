/*
 * Opens an SDL window with an OpenGL ES 3.0 context and passes on what happens to it. Open and
 * OpenHidden start SDL's video and share Create; when a step fails they return null with a fault,
 * and the destructor clears up what was made so far. Listen is to be called again and again: it
 * empties SDL's queue, keeps the window's state in flags and hands keys, text, mouse and fingers
 * to Input, with places in pixels from the lower left.
 */
#include "engine/app/Window.h"

#include <SDL.h>

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <utility>

#include "engine/tree/Input.h"

namespace {
constexpr char kTitle[] = "Zentara";
constexpr int kMouse = 0;  // as a finger

// One up, so that SDL's finger 0 is not taken for the mouse.
int Finger(SDL_FingerID id) { return int(id) + 1; }

// Where no display answers, SDL plays without one.
bool IsUnseen() {
  // Needs a successful SDL_Init before it: until then the driver's name is null.
  const std::string_view driver = SDL_GetCurrentVideoDriver();
  // A driver that was chosen through the environment is accepted, even an unseen one.
  return !std::getenv("SDL_VIDEODRIVER") && (driver == "offscreen" || driver == "dummy");
}
}  // namespace

std::unique_ptr<Window> Window::Open(ivec2 pixels, std::string& fault) {
  std::unique_ptr<Window> made(new Window);
  const bool hopeless = !std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY") && !std::getenv("SDL_VIDEODRIVER");
  // The order matters: IsUnseen asks for the driver that SDL_Init has picked.
  if (hopeless || SDL_Init(SDL_INIT_VIDEO) || IsUnseen()) {
    fault = "There is no display.";
    return nullptr;
  }
  if (!pixels.x) {
    SDL_Rect room{0, 0, 1080, 1920};
    SDL_GetDisplayUsableBounds(0, &room);
    // As high as 92% of the room, but no wider than it at 9 to 16. A room of 1920 x 1040 gives 956
    // high and 537 wide.
    pixels.y = std::min(int(room.h * 0.92f), room.w * 16 / 9);
    pixels.x = pixels.y * 9 / 16;
  }
  if (!made->Create(pixels, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI, fault)) return nullptr;
  SDL_SetWindowMinimumSize(made->window, 270, 400);
  SDL_GL_SetSwapInterval(1);
  return made;
}

std::unique_ptr<Window> Window::OpenHidden(ivec2 pixels, std::string& fault) {
  std::unique_ptr<Window> made(new Window);
  // Must come before SDL_Init, which picks the driver.
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  if (SDL_Init(SDL_INIT_VIDEO)) {
    fault = SDL_GetError();
    return nullptr;
  }
  // Without the flag for high density, the size asked for is meant to be that of the picture.
  return made->Create(pixels, 0, fault) ? std::move(made) : nullptr;
}

bool Window::Create(ivec2 size, unsigned flags, std::string& fault) {
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // a finger is not told twice
  // SDL reads these attributes when it makes the window and the context, so they are set before
  // both.
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);  // the port has its own
  window = SDL_CreateWindow(kTitle, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                            SDL_WINDOW_OPENGL | flags);
  if (window) context = SDL_GL_CreateContext(window);
  if (!context) fault = std::string("OpenGL ES 3.0 is missing: ") + SDL_GetError();
  return context;
}

Window::~Window() {
  // The context goes before its window. Either may be missing after a failed Create.
  if (context) SDL_GL_DeleteContext(context);
  if (window) SDL_DestroyWindow(window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

ivec2 Window::Pixels() const {
  ivec2 pixels;
  // On dense screens this is more than the window's size, which SDL counts in its own units.
  SDL_GL_GetDrawableSize(window, &pixels.x, &pixels.y);
  return pixels;
}

float Window::DotsPerInch() const {
  float dots = 0;
  // SDL returns 0 when it knows the density; otherwise 160 is taken. A window without a known
  // display counts as on the first.
  return SDL_GetDisplayDPI(std::max(0, SDL_GetWindowDisplayIndex(window)), &dots, nullptr, nullptr) ? 160 : dots;
}

void Window::Show() { SDL_GL_SwapWindow(window); }

void Window::SetIcon(const Sprites::Pixels& picture) {
  const auto [width, height] = std::pair(picture.size.x, picture.size.y);
  SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
  if (!icon) return;
  // Sprites begin with the lowest row, SDL with the top one. Rows are copied singly, since the
  // pitch may be longer than width * 4.
  for (int row = 0; row < height; ++row)
    std::memcpy(static_cast<char*>(icon->pixels) + row * icon->pitch,
                &picture.data[size_t(height - 1 - row) * width * 4], size_t(width) * 4);
  SDL_SetWindowIcon(window, icon);
  SDL_FreeSurface(icon);
}

void Window::OpenPage(const std::string& address) {
  if (address.starts_with("https://") || address.starts_with("http://")) SDL_OpenURL(address.c_str());
}

void Window::CopyText(const std::string& text) { SDL_SetClipboardText(text.c_str()); }

// Shares count from the upper left: with 1080 x 1920 pixels, (0.5, 0.25) becomes (540, 1440).
vec2 Window::At(float x, float y) const { return vec2(x, 1 - y) * vec2(Pixels()); }

void Window::Listen(Input& input) {
  ivec2 size;
  SDL_GetWindowSize(window, &size.x, &size.y);
  // SDL sends typed text only while text input is on, so it follows whether somebody types.
  if (bool(input.typist) != bool(SDL_IsTextInputActive())) input.typist ? SDL_StartTextInput() : SDL_StopTextInput();
  // Takes the middle of a unit and scales it: in a window 400 wide with 800 pixels, x = 100 gives
  // 201.
  const auto mouse = [&](int x, int y) { return At((x + 0.5f) / size.x, (y + 0.5f) / size.y); };

  for (SDL_Event event; SDL_PollEvent(&event);) switch (event.type) {
      case SDL_QUIT:
        closed = true;
        break;
      case SDL_WINDOWEVENT:
        switch (event.window.event) {
          case SDL_WINDOWEVENT_MINIMIZED:
          case SDL_WINDOWEVENT_HIDDEN:
            away = true;
            break;
          case SDL_WINDOWEVENT_RESTORED:
          case SDL_WINDOWEVENT_MAXIMIZED:
          case SDL_WINDOWEVENT_SHOWN:
            away = false;
            break;
          case SDL_WINDOWEVENT_EXPOSED:
            uncovered = true;
            break;
          case SDL_WINDOWEVENT_FOCUS_GAINED:
          case SDL_WINDOWEVENT_FOCUS_LOST:
            focused = event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED;
            SDL_GL_SetSwapInterval(focused);  // a covered window would wait up to a second for the screen
            break;
        }
        break;
      case SDL_KEYDOWN:
        // A key held down goes back only once, while backspace below does repeat.
        if (!event.key.repeat && (event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_AC_BACK))
          input.Back();
        if (event.key.keysym.sym == SDLK_BACKSPACE) input.Type("\b");
        if (event.key.keysym.sym == SDLK_RETURN || event.key.keysym.sym == SDLK_KP_ENTER) input.Type("\n");
        break;
      case SDL_TEXTINPUT:
        input.Type(event.text.text);
        break;
      case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT) input.Down(kMouse, mouse(event.button.x, event.button.y));
        break;
      case SDL_MOUSEMOTION:
        input.Move(kMouse, mouse(event.motion.x, event.motion.y));
        break;
      case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT) input.Up(kMouse, mouse(event.button.x, event.button.y));
        break;
      case SDL_MOUSEWHEEL:
        input.Turn(event.wheel.preciseY, mouse(event.wheel.mouseX, event.wheel.mouseY));
        break;
      case SDL_FINGERDOWN:
        // Fingers already come as shares of the window and need no division.
        input.Down(Finger(event.tfinger.fingerId), At(event.tfinger.x, event.tfinger.y));
        break;
      case SDL_FINGERMOTION:
        input.Move(Finger(event.tfinger.fingerId), At(event.tfinger.x, event.tfinger.y));
        break;
      case SDL_FINGERUP:
        input.Up(Finger(event.tfinger.fingerId), At(event.tfinger.x, event.tfinger.y));
        break;
    }
}
