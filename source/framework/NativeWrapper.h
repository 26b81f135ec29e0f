#pragma once

// What the game asks of the device that it runs on.
class NativeWrapper {
public:
  bool nativeAlertShowing = false;
};
