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

#include "core/data/Wrapper.h"
#include "services/local/LocalHome.h"

static constexpr char kFile[] = "notifications.json";

LocalReminders::LocalReminders(std::filesystem::path folder) : folder(std::move(folder)) {
  if (const auto saved = LocalHome::Read(this->folder, kFile))
    planned = Wrapper<Planned>::FromList(*saved).value_or(std::vector<Planned>());
}

// A new one takes the place of that with the same id.
void LocalReminders::Schedule(const std::vector<LocalNotification>& batch, int64_t now) {
  for (auto& [id, type, title, message, delay] : batch) {
    std::erase_if(planned, [id = id](const Planned& one) { return one.id == id; });
    planned.push_back({id, now + int64_t(delay * 1000), delay, title, message});
  }
  Write();
  ShowDue(now);
}

// The player is back: the others are cancelled next, and none of them is to be shown meanwhile.
void LocalReminders::Cancel(int id) {
  if (std::erase_if(planned, [id](const Planned& one) { return one.id == id; }) == 0) return;
  Write();
  shower = {};
}

void LocalReminders::CancelAll() {
  planned.clear();
  Write();
  shower = {};
}

void LocalReminders::Write() const {
  std::string json;
  for (const Planned& one : planned) json += (json.empty() ? "\n  " : ",\n  ") + ToJson(one);
  LocalHome::Write(folder, kFile, "[" + json + "\n]\n");
}

// A desktop that does not answer keeps the program waiting for ever: it ends when the player comes back.
static void ShowOnDesktop(std::string title, std::string message, const std::stop_token& stop) {
  std::string program = "notify-send", end = "--";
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

void LocalReminders::ShowDue(int64_t now) {
  shower = {};  // asks the last one to stop, and waits for it
  std::vector<Planned> all = planned;
  std::erase_if(all, [now](const Planned& one) { return one.due < now; });  // their time is past
  if (all.empty() || !std::getenv("DBUS_SESSION_BUS_ADDRESS")) return;
  std::ranges::sort(all, {}, &Planned::due);
  using std::chrono::system_clock;  // goes on while the computer sleeps
  shower = std::jthread([all, now, begin = system_clock::now()](std::stop_token stop) {
    constexpr std::chrono::minutes kLate{1};
    const auto due = [&](size_t i) { return begin + std::chrono::milliseconds(all[i].due - now); };
    std::mutex mutex;
    std::condition_variable_any wake;
    std::unique_lock lock(mutex);
    for (size_t i = 0; i < all.size(); ++i) {
      wake.wait_until(lock, stop, due(i), [] { return false; });
      if (stop.stop_requested()) return;
      const bool isSleptThrough = i + 1 < all.size() && due(i + 1) + kLate < system_clock::now();
      if (!isSleptThrough) ShowOnDesktop(all[i].title, all[i].message, stop);  // the last of them is enough
    }
  });
}
