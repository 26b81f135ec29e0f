#pragma once
#include <filesystem>
#include <thread>
#include <vector>

#include "engine/base/Record.h"
#include "framework/platform/LocalNotifications.h"

// Keeps the notices that are to call the player back, in notifications.json. While the game runs in the background, the
// desktop shows those that are due, if it has a service for that.
class LocalReminders {
public:
  explicit LocalReminders(std::filesystem::path folder);

  void Schedule(const std::vector<LocalNotification>& batch, int64_t now);  // ms since 1970
  void Cancel(int id);
  void CancelAll();

private:
  struct Planned {
    int id = 0;
    int64_t due = 0;   // ms since 1970
    double delay = 0;  // s until then, when it was planned
    std::string title, message;
    RECORD(Planned, id, due, delay, title, message)
  };
  void Write() const;
  void ShowDue(int64_t now);

  const std::filesystem::path folder;
  std::vector<Planned> planned;
  std::jthread shower;  // sleeps from one to the next
};
