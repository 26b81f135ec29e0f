#include "services/online/OnlineHandler.h"

#include "core/startup/GameManager.h"
#include "core/startup/Main.h"
#include "engine/base/Record.h"
#include "framework/boot/KVX.h"
#include "framework/platform/FirebaseManager.h"

namespace {
struct GetServerTimeData {
  int64_t timestamp = 0;
  RECORD(GetServerTimeData, timestamp)
};
}  // namespace

void OnlineHandler::ServerGetTime(Callback<bool, int64_t> callback) {
  if (!game->main->internetAvailable) return callback(false, 0);
  KVX.Firebase->GetServerTime([callback](bool success, const std::string& reply) {
    const auto time = success ? FromJson<GetServerTimeData>(reply) : std::nullopt;
    time && time->timestamp > 0 ? callback(true, time->timestamp) : callback(false, 0);
  });
}
