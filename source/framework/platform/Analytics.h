#pragma once
#include "engine/base/OrderedTexts.h"

// Where the game tells what happens in it, and its errors.
class Analytics {
public:
  virtual ~Analytics() = default;

  virtual void Start(const std::string& key) = 0;  // of the service that knows where players come from
  virtual void SetCollecting(bool allowed) = 0;    // until it is called nothing leaves the game
  virtual void SetUser(const std::string& id) = 0;
  virtual void SetDeviceToken(const std::string& token) = 0;
  virtual void SetProperty(const std::string& name, const std::string& value) = 0;
  virtual void Event(const std::string& name, const OrderedTexts& parameters) = 0;
  virtual void SocialEvent(const std::string& name, float value, const OrderedTexts& parameters) = 0;
  virtual void AttributionEvent(const std::string& token) = 0;
  virtual void Report(const std::string& error) = 0;
};
