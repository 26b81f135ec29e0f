#pragma once
#include <condition_variable>
#include <filesystem>
#include <mutex>
#include <string_view>
#include <thread>

// A file that is written often and must never be lost. When a write returns, the new version survives a crash of the
// game. A thread then flushes it to the disk, which takes longer than a frame; until that is done, the last version
// that was flushed stays beside it.
class KeptFile {
public:
  KeptFile(std::filesystem::path file, std::filesystem::path before);
  ~KeptFile();                         // when all is on the disk
  bool Write(std::string_view bytes);  // false when it cannot, and the old version stays

private:
  void Sync(std::stop_token stop);

  const std::filesystem::path file, before;
  std::mutex mutex;  // guards the rest
  std::condition_variable_any changed;
  bool isOnDisk = false;
  int version = 0;
  std::jthread thread;
};
