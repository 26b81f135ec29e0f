/*
 * Derives the game's time from the device's clock, the server's offset and a saved buffer. Init
 * needs the loaded save; the first StartTimer then launches a routine that refreshes the time and
 * counts the session in each frame. Later calls only sync again, so one routine is enough.
 */
#include "core/time/TimeManager.h"

#include "core/save/UserData.h"
#include "core/startup/GameManager.h"
#include "engine/tree/Engine.h"

void TimeManager::Init() { now = lastCheck = game->userData->gameplayData->lastPlayedTime; }

void TimeManager::StartTimer(int64_t serverTime) {
  if (started) return SyncTime(serverTime);
  started = true;
  sync.bufferTime = game->userData->gameplayData->bufferTime;
  SyncTime(serverTime);
  game->StartRoutine(Run());
}

// With the server at 10,000 and the device at 9,400 the offset is 600, so at 9,500 the game reads
// 10,100 plus the buffer. Moving lastCheck to now keeps the time away out of the session.
void TimeManager::SyncTime(int64_t serverTime) {
  sync.serverTime = serverTime;
  sync.localTime = GetDeviceTime();
  sync.offsetTime = sync.serverTime - sync.localTime;
  IS_TIME_ON_SYNC = true;
  Refresh();
  lastCheck = now;
}

void TimeManager::Unsync() { IS_TIME_ON_SYNC = false; }

Routine TimeManager::Run() {
  for (;; co_await NextFrame{}) {
    Refresh();
    CheckSession();
  }
}

void TimeManager::Refresh() {
  if (useTimeSync && !IS_TIME_ON_SYNC) return;
  realtime = GetDeviceTime();
  now = useTimeSync ? realtime + sync.offsetTime + sync.bufferTime : realtime;
}

void TimeManager::CheckSession() {
  if (!IS_TIME_ON_SYNC) return;
  game->userData->sessionTime += now - lastCheck;
  lastCheck = now;
}

void TimeManager::AddBufferTime(int64_t deltaTime) {
  sync.bufferTime += deltaTime;
  game->userData->gameplayData->bufferTime = sync.bufferTime;
}

void TimeManager::ResetBufferTime() { AddBufferTime(-sync.bufferTime); }

int64_t TimeManager::GetDeviceTime() const { return game->GetEngine().clock.Now(); }
