#include "engine/base/Log.h"

#include <atomic>
#include <cstdio>
#include <mutex>
#include <set>

namespace {
std::mutex mutex;
std::atomic<bool> showsMessages = false;
std::function<void(Log::Kind, const std::string&)> heard;
std::set<std::string> warnedOf;

void Write(Log::Kind kind, const std::string& text) {
  constexpr const char* kMarks[] = {"", "warning: ", "error: "};
  if (kind != Log::Kind::Message || showsMessages) std::fprintf(stderr, "%s%s\n", kMarks[int(kind)], text.c_str());
  std::function<void(Log::Kind, const std::string&)> listener;
  {
    std::lock_guard lock(mutex);
    listener = heard;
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
    if (!warnedOf.insert(text).second) return;
  }
  Warning(text);
}

void Log::Listen(std::function<void(Kind, const std::string&)> listener) {
  std::lock_guard lock(mutex);
  heard = std::move(listener);
}
