/*
 * Sends each line through Write, which cleans it, prints it to stderr, keeps it among the recent
 * ones and passes it to the listener. Messages are printed only when switched on, but are kept and
 * passed on regardless. One mutex guards the listener, the recent lines and the warnings already
 * given.
 */
#include "engine/base/Log.h"

#include <atomic>
#include <cstdio>
#include <deque>
#include <mutex>
#include <set>

#include "engine/base/RecentLog.h"

namespace {
std::mutex mutex;
// Atomic because Write reads it without the lock.
std::atomic<bool> showsMessages = false;
std::function<void(Log::Kind, const std::string&)> heard;
std::set<std::string> warnedOf;
std::deque<std::string> recent;

// What comes from outside must not command a terminal. UTF-8 writes half of the control characters as C2 80 to C2 9F.
std::string WithoutControls(std::string text) {
  // Past the end it gives 0, so a C2 as the last byte is not taken for half of a control
  // character.
  const auto at = [&text](size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0; };
  for (size_t i = 0; i < text.size(); ++i) {
    const bool isLong = at(i) == 0xC2 && at(i + 1) >= 0x80 && at(i + 1) < 0xA0;
    // Both bytes become spaces. Line breaks are replaced too, so one call makes one line.
    if (isLong) text[i++] = ' ';
    if (isLong || at(i) < ' ' || at(i) == 0x7F) text[i] = ' ';
  }
  return text;
}

void Write(Log::Kind kind, const std::string& said) {
  constexpr const char* kMarks[] = {"", "warning: ", "error: "};
  constexpr size_t kRecent = 20;  // lines
  const std::string text = WithoutControls(said);
  if (kind != Log::Kind::Message || showsMessages) std::fprintf(stderr, "%s%s\n", kMarks[int(kind)], text.c_str());
  std::function<void(Log::Kind, const std::string&)> listener;
  {
    std::lock_guard lock(mutex);
    // Copied so that it can be called after the lock is released: a listener that logs would
    // otherwise block on the same mutex.
    listener = heard;
    recent.push_back(kMarks[int(kind)] + text);
    if (recent.size() > kRecent) recent.pop_front();
  }
  if (listener) listener(kind, text);
}
}  // namespace

void Log::ShowMessages(bool on) { showsMessages = on; }

void Log::Message(const std::string& text) { Write(Kind::Message, text); }
void Log::Warning(const std::string& text) { Write(Kind::Warning, text); }
void Log::Error(const std::string& text) { Write(Kind::Error, text); }

void Log::WarnOnce(const std::string& text) {
  {
    std::lock_guard lock(mutex);
    // The lock ends with this block because Warning takes it again through Write.
    if (!warnedOf.insert(text).second) return;
  }
  Warning(text);
}

void Log::Listen(std::function<void(Kind, const std::string&)> listener) {
  std::lock_guard lock(mutex);
  heard = std::move(listener);
}

std::string Log::Recent() {
  std::lock_guard lock(mutex);
  std::string lines;
  for (const std::string& line : recent) lines += line + "\n";
  return lines;
}
