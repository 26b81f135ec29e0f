/*
 * Runs a limited number of downloads at once and keeps the others in a row. DownloadFile begins
 * one or queues it, and each End frees a place and begins the next. Progress and results go to the
 * download's own callbacks and to the shared ones.
 */
#include "framework/util/NetUtility.h"

#include <algorithm>
#include <thread>

#include "engine/net/Transfers.h"

// hardware_concurrency may return 0, so at least 2 is assumed before one is taken off: 8 gives 7,
// and 0 or 1 gives 1.
static size_t MaxThread() { return std::max(2u, std::thread::hardware_concurrency()) - 1; }

void NetUtility::DownloadFile(DownloadSpec spec) {
  if (webClients.size() < MaxThread())
    Begin(std::move(spec));
  else
    downloadQueue.push_back(std::move(spec));
}

void NetUtility::Begin(DownloadSpec newSpec) {
  auto spec = std::make_shared<const DownloadSpec>(std::move(newSpec));
  auto transfer = std::make_shared<Transfer>();
  transfer->url = spec->url;
  transfer->saveTo = spec->savePath;
  transfer->checksum = spec->crc;
  if (spec->most > 0) transfer->most = spec->most;
  // The callbacks share ownership of the spec, which keeps it alive after Begin returns.
  transfer->onProgress = [this, spec](const Transfer& now) {
    spec->onProgress(*spec, now.done, now.total);
    oneProgress(*spec, now.done, now.total);
  };
  transfer->onEnd = [this, spec](const Transfer& ended) { End(*spec, ended); };
  webClients.push_back(transfer);
  transfers.Start(transfer);
  spec->onStarted(*spec);
  oneStarted(*spec);
}

void NetUtility::End(const DownloadSpec& spec, const Transfer& transfer) {
  // Removed before the callbacks run, so a download requested inside one finds the place free.
  std::erase_if(webClients, [&](auto& client) { return client.get() == &transfer; });
  oneCompleted(spec, transfer);
  spec.onComplete(spec, transfer);
  // The limit is checked again because those callbacks may have taken the place.
  if (!downloadQueue.empty() && webClients.size() < MaxThread()) {
    DownloadSpec next = std::move(downloadQueue.front());
    downloadQueue.pop_front();
    Begin(std::move(next));
  } else if (webClients.empty()) {
    allCompleted();
  }
}

void NetUtility::CleanUpWebClients() {
  for (auto& client : webClients) {
    // Detached before cancelling, so End cannot run and change webClients during this loop.
    client->onProgress = client->onEnd = nullptr;
    transfers.Cancel(client);
  }
  webClients.clear();
}

void NetUtility::CancelAll() {
  // Emptied first, or the End of a cancelled download would begin the next in the row.
  downloadQueue.clear();
  for (auto& client : webClients) transfers.Cancel(client);
}
