#pragma once
#include <cstdint>
#include <deque>
#include <filesystem>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Callback.h"

struct Transfer;
class Transfers;

// A file to be fetched. It appears at its place only when it is complete and its checksum is right.
struct DownloadSpec {
  using OnComplete = Callback<const DownloadSpec&, const Transfer&>;  // the transfer tells how it ended
  using OnStarted = Callback<const DownloadSpec&>;
  using OnProgress = Callback<const DownloadSpec&, int64_t, int64_t>;  // bytes received, total

  std::string url;
  std::filesystem::path savePath;
  std::string crc;   // may be empty
  int64_t most = 0;  // bytes that may come; 0: as many as usual
  OnComplete onComplete;
  OnStarted onStarted;
  OnProgress onProgress;
};

// Downloads files, several at once; the others wait in a row. Everybody is told on the main thread.
class NetUtility {
public:
  explicit NetUtility(Transfers& transfers) : transfers(transfers) {}

  void DownloadFile(DownloadSpec spec);
  void CleanUpWebClients();  // breaks off what is under way; nobody hears of it any more
  void CancelAll();          // empties the row, and ends what is under way as cancelled

  // For all downloads, beside what each of them says.
  DownloadSpec::OnComplete oneCompleted;
  DownloadSpec::OnStarted oneStarted;
  DownloadSpec::OnProgress oneProgress;
  Callback<> allCompleted;

private:
  void Begin(DownloadSpec spec);
  void End(const DownloadSpec& spec, const Transfer& transfer);

  Transfers& transfers;
  std::vector<std::shared_ptr<Transfer>> webClients;  // under way
  std::deque<DownloadSpec> downloadQueue;
};
