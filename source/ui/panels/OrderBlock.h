#pragma once
#include "engine/base/Geometry.h"

class Bar;
class Button;
class GameManager;
class Image;
class Text;
class Widget;
enum class BuildState;
enum class CopyEnum;
struct Timer;

// The parts for the next level of a train or rocket: to be ordered, on their way, or there.
class OrderBlock {
public:
  struct Widgets {
    Button &order, &skip, &install;
    Text &title, &description, &deliveryTime, &countdown, &skipPrice;
    Image& ground;
    Bar& slider;
    Widget& finishMark;
  };
  struct Look {
    CopyEnum title, description;
    Color ground;
  };
  explicit OrderBlock(const Widgets& widgets) : widgets(widgets) {}

  void Show(BuildState state, const Look& look);
  void UpdateCountdown(const GameManager& game, Timer& timer, CopyEnum arrived);  // every frame

private:
  Widgets widgets;
};
