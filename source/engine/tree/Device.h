#pragma once
#include <string>

#include "engine/base/Geometry.h"

// What the game knows about the machine that it runs on, and what it asks of it.
struct Device {
  ivec2 pixels{1080, 1920};
  float dotsPerInch = 160;
  int picturesPerSecond = 60;             // 60, or 30 to spare the battery; the game itself always steps 60 times
  int quality = 2;                        // of the port's picture, 1 to 3
  bool cameBack = false;                  // from the background; whoever reads it resets it
  bool toBackground = false;              // set to send the game there
  bool quits = false;                     // set to end the game
  std::string openPage;                   // set to show a web page in the browser
  std::string copiedText;                 // set to put it on the clipboard
  float pictureTime = 1 / 60.f;           // s that the last picture took, with the wait for the screen
  std::string graphics, graphicsVersion;  // of the machine that draws; empty until there is a window
};
