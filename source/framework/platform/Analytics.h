#pragma once
#include <map>
#include <string>

// Where the game tells what happens in it, and its errors.
class Analytics {
public:
  using Parameters = std::map<std::string, std::string>;
  virtual ~Analytics() = default;

  virtual void Start(const std::string& key) = 0;
  virtual void SetCollecting(bool allowed) = 0;
  virtual void SetUser(const std::string& id) = 0;
  virtual void SetProperty(const std::string& name, const std::string& value) = 0;
  virtual void Event(const std::string& name, const Parameters& parameters) = 0;
  virtual void SocialEvent(const std::string& name, float value, const Parameters& parameters) = 0;
  virtual void Report(const std::string& error) = 0;
};
