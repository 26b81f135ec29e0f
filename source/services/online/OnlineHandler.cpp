#include "services/OnlineHandler.h"

#include "core/GameManager.h"
#include "core/Main.h"
#include "engine/Record.h"
#include "framework/FirebaseManager.h"
#include "framework/KVX.h"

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
