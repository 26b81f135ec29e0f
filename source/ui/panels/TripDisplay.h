#pragma once
#include <string>

class Binder;
class Button;
class Ring;
class Text;
class Widget;
struct Timer;

// What a train or rocket does now, on its panel: it waits for a tap, takes passengers, or is away.
class TripDisplay {
public:
  enum class Phase { Preparing, Ready, Loading, Away };

  void Init(Button& depart);
  void Show(Phase phase, const Timer& timer, const std::string& departed, const std::string& next);
  void Depart();  // at once; the trip itself begins a moment later
  void Bind(Binder&);

private:
  Button* button = nullptr;  // to depart

  Widget* cooldownLayout = nullptr;
  Ring* cooldownImage = nullptr;
  Text *cooldownText = nullptr, *cooldownAltText = nullptr;
};
