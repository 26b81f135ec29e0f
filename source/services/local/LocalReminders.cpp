#include "services/local/LocalReminders.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <chrono>
#include <condition_variable>
#include <csignal>
#include <cstdlib>
#include <mutex>

#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "services/local/LocalHome.h"

void LocalReminders::Schedule(const std::vector<LocalNotification>& batch, int64_t now) {
  for (auto& notification : batch) planned.push_back({notification, now + int64_t(notification.delay * 1000)});
  Write();
  ShowDue();
}

void LocalReminders::Cancel(int id) {
  const auto isIt = [id](const Planned& one) { return one.notification.id == id; };
  if (std::erase_if(planned, isIt) == 0) return;
  Write();
  ShowDue();
}

void LocalReminders::CancelAll() {
  planned.clear();
  Write();
  ShowDue();
}

void LocalReminders::Write() const {
  std::string json;
  for (auto& [notification, due] : planned)
    json += std::string(json.empty() ? "" : ",") + "\n  {\"id\":" + std::to_string(notification.id) +
            ",\"due\":" + std::to_string(due) + ",\"delay\":" + Shown(notification.delay).text +
            ",\"title\":" + Json::Quote(notification.title) + ",\"message\":" + Json::Quote(notification.message) + "}";
  LocalHome::Write(folder, "notifications.json", "[" + json + "\n]\n");
}

// A desktop that does not answer keeps the program waiting for ever: it ends when the player comes back.
static void ShowOnDesktop(const LocalNotification& notification, const std::stop_token& stop) {
  std::string program = "notify-send", end = "--", title = notification.title, message = notification.message;
  char* words[] = {program.data(), end.data(), title.data(), message.data(), nullptr};
  pid_t child;
  if (posix_spawnp(&child, words[0], nullptr, nullptr, words, environ) != 0) return;
  {
    const std::stop_callback giveUp(stop, [child] { kill(child, SIGKILL); });
    siginfo_t ended;
    while (waitid(P_PID, id_t(child), &ended, WEXITED | WNOWAIT) < 0 && errno == EINTR) continue;
  }
  waitpid(child, nullptr, 0);  // from here on its number may be that of another program
}

void LocalReminders::ShowDue() {
  shower = {};  // asks the last one to stop, and waits for it
  if (planned.empty() || !std::getenv("DBUS_SESSION_BUS_ADDRESS")) return;
  std::vector<LocalNotification> all;
  for (auto& one : planned) all.push_back(one.notification);
  std::ranges::sort(all, {}, &LocalNotification::delay);
  shower = std::jthread([all, begin = std::chrono::steady_clock::now()](std::stop_token stop) {
    std::mutex mutex;
    std::condition_variable_any wake;
    std::unique_lock lock(mutex);
    for (auto& notification : all) {
      const auto due = begin + std::chrono::duration_cast<std::chrono::steady_clock::duration>(
                                   std::chrono::duration<double>(notification.delay));
      wake.wait_until(lock, stop, due, [] { return false; });
      if (stop.stop_requested()) return;
      ShowOnDesktop(notification, stop);
    }
  });
}
