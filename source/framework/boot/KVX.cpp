/*
 * Writes log lines headed by the name of their type, and measures the time between calls of
 * LogTime on a clock that does not jump when the system time is set.
 */
#include "framework/boot/KVX.h"

#include <chrono>
#include <cstdio>

#include "engine/base/Enum.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/OrderedTexts.h"

static std::string Line(KVXLogType type, const std::string& message) {
  return Format("{0}: {1}", Enum::Name(type), message);
}

void Services::Log(KVXLogType type, const std::string& message) { ::Log::Message(Line(type, message)); }

void Services::LogDictionary(KVXLogType type, const OrderedTexts& entries, const std::string& message) {
  std::string text = Line(type, message) + " \n";
  for (auto& [key, value] : entries) text += Format("Key {0} val {1} \n", key, value);
  ::Log::Message(text);
}

double Services::RealTime() {
  using std::chrono::steady_clock;
  // Set by the first call, which timeNow's initializer makes while KVX is constructed; times count
  // from there.
  static const auto start = steady_clock::now();
  return std::chrono::duration<double>(steady_clock::now() - start).count();
}

void Services::LogTime(const std::string& identifier) {
  const double now = RealTime();
  char seconds[32];
  std::snprintf(seconds, sizeof seconds, "%.3f", now - timeNow);
  ::Log::Message(Format("[TIMING] {0} - {1}took {2}sec", previousTimeIdentifier, identifier, seconds));
  // The next line measures from here: after LogTime("A"), LogTime("B") reports the time from A to
  // B.
  previousTimeIdentifier = identifier;
  timeNow = now;
}
