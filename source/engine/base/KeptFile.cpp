/*
 * Replaces a file by writing a fresh one beside it and renaming, while a thread flushes the newest
 * version. The mutex is free during the slow flush, so Write need not wait for it.
 */
#include "engine/base/KeptFile.h"

#include "engine/base/File.h"

namespace fs = std::filesystem;

KeptFile::KeptFile(fs::path newFile, fs::path newBefore)
    : file(std::move(newFile)), before(std::move(newBefore)), thread([this](std::stop_token stop) { Sync(stop); }) {}

// The jthread asks for a stop and joins; the wait in Sync still returns true for a version not yet
// tried.
KeptFile::~KeptFile() = default;

bool KeptFile::Write(std::string_view bytes) {
  const fs::path fresh = file.string() + ".new";
  if (!File::Write(fresh, bytes)) return false;
  std::error_code none, error;  // there may be nothing to keep yet
  std::lock_guard lock(mutex);
  // A version that is not flushed must not push out the flushed one kept in before.
  if (isOnDisk || !fs::exists(before)) fs::rename(file, before, none);
  fs::rename(fresh, file, error);
  isOnDisk = false;
  ++version;
  changed.notify_one();
  return !error;
}

void KeptFile::Sync(std::stop_token stop) {
  std::unique_lock lock(mutex);
  int synced = -1;  // the last run may have left a version that is not
  while (changed.wait(lock, stop, [&] { return synced != version; })) {
    synced = version;
    lock.unlock();
    const bool done = File::Sync(file) && File::Sync(file.parent_path());
    lock.lock();
    // A Write during the flush has raised version, and its file still awaits its turn.
    isOnDisk = done && synced == version;
  }
}
