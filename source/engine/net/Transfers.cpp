/*
 * Carries out downloads and uploads with curl on one thread of its own and reports on the main
 * thread. Start wraps a transfer in a Job and puts it into `ordered`; Run takes it from there and
 * drives it, Finish judges it and puts it into `finished`, and Deliver fills in the Transfer and
 * calls onEnd. `mutex` guards the lists that both threads touch, while `running` belongs to the
 * thread alone. The thread starts with the first transfer and is joined by the destructor.
 */
#include "engine/net/Transfers.h"

#include <curl/curl.h>
#include <zlib.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <fstream>
#include <map>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/base/File.h"
#include "engine/base/Log.h"
#include "engine/base/MainThread.h"

namespace {
constexpr long kConnectTimeout = 30;  // s
constexpr long kStandstill = 30;      // s
constexpr long kSlowest = 500;        // bytes a second; less is a standstill
constexpr long kMostRedirects = 10;
constexpr int kLongestSleep = 1000;  // ms; new orders wake the thread earlier
}  // namespace

// A transfer as the other thread sees it.
struct Transfers::Job {
  Job(int number, std::shared_ptr<Transfer> transfer);
  ~Job();

  bool MayAsk() const;  // the server that the next request goes to
  size_t Take(const char* bytes, size_t count);
  bool Count();               // whether more bytes went through since the last time
  void End(CURLcode result);  // finds out whether the answer is good, and puts a file in its place
  void Tell();                // on the main thread

  const int number;
  const std::shared_ptr<Transfer> transfer;
  CURL* const handle = curl_easy_init();
  curl_slist* headers = nullptr;
  curl_mime* form = nullptr;
  // Empty when the answer is kept in memory; Take, End and the destructor go by that.
  std::filesystem::path part;  // of the file, until it is complete
  std::ofstream file;
  std::string answer, error;
  uLong checksum = 0;
  int64_t taken = 0;  // bytes
  bool isTooLong = false;
  long status = 0;
  bool wasCancelled = false;

  std::atomic<int64_t> done = 0, total = 0;
  std::atomic<bool> isTelling = false;  // progress waits for the main thread
};

// The thread, its orders, and what it has finished.
struct Transfers::Line : std::enable_shared_from_this<Line> {
  explicit Line(MainThread& mainThread) : mainThread(mainThread) {}
  // The thread must be joined by now, since this body runs before the members go.
  ~Line() { curl_multi_cleanup(multi); }

  void Run(std::stop_token stop);
  void TakeOrders();
  void Finish(std::shared_ptr<Job> job, CURLcode result);
  void Deliver();

  MainThread& mainThread;
  CURLM* const multi = curl_multi_init();
  std::vector<std::shared_ptr<Job>> running;  // only the thread's

  std::mutex mutex;
  std::vector<std::shared_ptr<Job>> ordered;
  std::vector<std::shared_ptr<Transfer>> cancelled;
  std::map<int, std::shared_ptr<Job>> finished;
  std::atomic<int> busy = 0;
  int lastNumber = 0;
  std::jthread thread;
};

Transfers::Job::Job(int number, std::shared_ptr<Transfer> what) : number(number), transfer(std::move(what)) {
  // curl reads a value as the type that the option names, with no conversion, so plain numbers
  // have to be long.
  auto set = [this](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
  set(CURLOPT_PRIVATE, this);
  set(CURLOPT_URL, transfer->url.c_str());
  set(CURLOPT_NOSIGNAL, 1L);
  set(CURLOPT_PROTOCOLS_STR, "http,https,file");
  set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  set(CURLOPT_FOLLOWLOCATION, 1L);
  set(CURLOPT_MAXREDIRS, kMostRedirects);
  set(CURLOPT_CONNECTTIMEOUT, kConnectTimeout);
  set(CURLOPT_LOW_SPEED_LIMIT, kSlowest);
  set(CURLOPT_LOW_SPEED_TIME, kStandstill);
  set(CURLOPT_TIMEOUT, long(transfer->timeout));

  // "Name;" is how curl is told to send a header without a value; "Name:" would leave it out.
  for (auto& [name, value] : transfer->headers)
    headers = curl_slist_append(headers, (name + (value.empty() ? ";" : ": " + value)).c_str());
  set(CURLOPT_HTTPHEADER, headers);
  // curl does not copy the body, so it must stay unchanged until the handle is gone. Giving the
  // size lets it hold zero bytes.
  if (transfer->body) {
    set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(transfer->body->size()));
    set(CURLOPT_POSTFIELDS, transfer->body->data());
  }
  if (transfer->form) {
    form = curl_mime_init(handle);
    auto* file = curl_mime_addpart(form);
    curl_mime_name(file, transfer->form->field.c_str());
    curl_mime_filename(file, transfer->form->fileName.c_str());
    curl_mime_data(file, transfer->form->bytes.data(), transfer->form->bytes.size());
    set(CURLOPT_MIMEPOST, form);
  }

  set(CURLOPT_PREREQDATA, this);
  set(
      CURLOPT_PREREQFUNCTION, +[](void* job, char*, char*, int, int) {
        // Asked before each request, redirects included. The plus turns the lambda into the plain
        // function pointer that a C call needs.
        return static_cast<Job*>(job)->MayAsk() ? CURL_PREREQFUNC_OK : CURL_PREREQFUNC_ABORT;
      });

  if (!transfer->saveTo.empty()) {
    // Numbered, because a cancelled download may still end when the next one to the same place has begun.
    part = transfer->saveTo.string() + "." + std::to_string(number) + ".part";
    if (File::Write(part, "")) file.open(part, std::ios::binary);
  }
  set(CURLOPT_WRITEDATA, this);
  set(
      CURLOPT_WRITEFUNCTION, +[](char* bytes, size_t size, size_t count, void* job) {
        return static_cast<Job*>(job)->Take(bytes, size * count);
      });
}

Transfers::Job::~Job() {
  // The handle goes first, because it still points to the form and the headers.
  curl_easy_cleanup(handle);
  curl_mime_free(form);
  curl_slist_free_all(headers);
  std::error_code none;
  if (!part.empty()) std::filesystem::remove(part, none);
}

// The scheme and the port are part of the result, so a change of either counts as another server.
static std::string_view Server(std::string_view url) { return url.substr(0, url.find('/', url.find("//") + 2)); }

// Headers may hold keys, which no redirect takes to another server.
bool Transfers::Job::MayAsk() const {
  long redirects = 0;
  char* url = nullptr;
  curl_easy_getinfo(handle, CURLINFO_REDIRECT_COUNT, &redirects);
  curl_easy_getinfo(handle, CURLINFO_EFFECTIVE_URL, &url);
  return !redirects || transfer->headers.empty() || (url && Server(url) == Server(transfer->url));
}

size_t Transfers::Job::Take(const char* bytes, size_t count) {
  // Counted before anything is kept: with a limit of 100, byte 100 still passes and byte 101 ends
  // the transfer.
  isTooLong = (taken += int64_t(count)) > transfer->most;
  if (isTooLong) return 0;
  checksum = crc32_z(checksum, reinterpret_cast<const Bytef*>(bytes), count);
  if (part.empty())
    answer.append(bytes, count);
  else if (!file.write(bytes, std::streamsize(count)))
    return 0;
  return count;
}

bool Transfers::Job::Count() {
  curl_off_t now = 0, all = 0;
  curl_easy_getinfo(handle, form ? CURLINFO_SIZE_UPLOAD_T : CURLINFO_SIZE_DOWNLOAD_T, &now);
  curl_easy_getinfo(handle, form ? CURLINFO_CONTENT_LENGTH_UPLOAD_T : CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &all);
  // curl gives -1 for an unknown length, so the total then equals what has come so far.
  total = std::max(now, all);  // not every server says how much will come
  return done.exchange(now) != now;
}

void Transfers::Job::Tell() {
  // Cleared before the numbers are read, so that bytes coming in meanwhile can post again.
  isTelling = false;
  // A posted Tell can come after the end, because Deliver picks jobs by number and not by who
  // posted it.
  if (transfer->hasEnded || transfer->done == done) return;
  transfer->done = done;
  transfer->total = total;
  if (transfer->onProgress) transfer->onProgress(*transfer);
}

void Transfers::Job::End(CURLcode result) {
  curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
  if (status == 0 && result == CURLE_OK) status = 200;  // a file has none
  char found[9];
  // Eight small hex digits with leading zeros, such as 0000ab12; the wanted checksum must be
  // written the same way.
  std::snprintf(found, sizeof found, "%08lx", checksum);
  // Flushes the last bytes, so that a failed write shows in the test of `file` below.
  file.close();

  // Causes come before their consequences: too long an answer also makes curl report a write
  // error, and a cancelled job arrives with CURLE_OK. The file is placed last, when all else is
  // good.
  if (wasCancelled)
    error = "cancelled";
  else if (isTooLong)
    error = "the answer is longer than " + std::to_string(transfer->most) + " bytes";
  else if (result == CURLE_ABORTED_BY_CALLBACK)
    error = "the server sends us to another one";
  else if (result != CURLE_OK)
    error = curl_easy_strerror(result);
  else if (status >= 400)
    error = "the server answers " + std::to_string(status);
  else if (!transfer->checksum.empty() && transfer->checksum != found)
    error = "the checksum is " + std::string(found) + ", not " + transfer->checksum;
  else if (!part.empty() && (!file || !File::Place(part, transfer->saveTo)))
    error = "cannot write " + transfer->saveTo.string();
}

void Transfers::Line::Run(std::stop_token stop) {
  while (!stop.stop_requested()) {
    TakeOrders();
    int count;
    curl_multi_perform(multi, &count);
    // While one post is waiting no second one is made; the waiting one will read the newest
    // numbers.
    for (auto& job : running)
      if (job->Count() && !job->isTelling.exchange(true)) mainThread.Post([job] { job->Tell(); });
    // The message is no longer valid once Finish removes the handle, so the result goes along as a
    // copy.
    while (CURLMsg* message = curl_multi_info_read(multi, &count)) {
      auto isMeant = [&](auto& job) { return job->handle == message->easy_handle; };
      Finish(*std::ranges::find_if(running, isMeant), message->data.result);
    }
    curl_multi_poll(multi, nullptr, 0, kLongestSleep, nullptr);
  }
  // Transfers cut off by the stop get no onEnd. Their handles have to leave the multi handle
  // before they are cleaned up.
  for (auto& job : running) curl_multi_remove_handle(multi, job->handle);
  running.clear();
}

void Transfers::Line::TakeOrders() {
  std::vector<std::shared_ptr<Transfer>> unwanted;
  {
    // The lock ends before Finish is called below, which takes the same mutex. New orders go in
    // first, so that one cancelled at once is found in `running`.
    std::lock_guard lock(mutex);
    for (auto& job : ordered) {
      running.push_back(job);
      curl_multi_add_handle(multi, job->handle);
    }
    ordered.clear();
    unwanted.swap(cancelled);
  }
  for (auto& transfer : unwanted) {
    auto job = std::ranges::find_if(running, [&](auto& j) { return j->transfer == transfer; });
    if (job == running.end()) continue;
    (*job)->wasCancelled = true;
    Finish(*job, CURLE_OK);
  }
}

// Takes the pointer by value, since the caller's one lies in `running` and is erased there.
void Transfers::Line::Finish(std::shared_ptr<Job> job, CURLcode result) {
  curl_multi_remove_handle(multi, job->handle);
  std::erase(running, job);
  job->End(result);
  {
    std::lock_guard lock(mutex);
    // Stored before the post, so that each Deliver finds a job. The posted call holds the Line,
    // even if Transfers is gone by then.
    finished[job->number] = job;
  }
  mainThread.Post([self = shared_from_this()] { self->Deliver(); });
  --busy;
}

// Of those that finished in one frame the first that was started is told first, so that scripts always run the same.
void Transfers::Line::Deliver() {
  std::unique_lock lock(mutex);
  auto job = finished.extract(finished.begin()).mapped();
  // onEnd may call Start or Cancel, which lock this mutex.
  lock.unlock();
  // The last progress has to come before hasEnded is set, after which Tell is silent.
  job->Tell();
  Transfer& transfer = *job->transfer;
  transfer.hasEnded = true;
  transfer.wasCancelled = job->wasCancelled;
  transfer.status = int(job->status);
  transfer.error = std::move(job->error);
  if (transfer.error.empty())
    transfer.answer = std::move(job->answer);
  else if (!transfer.wasCancelled)
    Log::WarnOnce(transfer.url + ": " + transfer.error);
  if (transfer.onEnd) transfer.onEnd(transfer);
}

Transfers::Transfers(MainThread& mainThread) : mainThread(mainThread) {}

Transfers::~Transfers() {
  if (!line) return;
  line->thread.request_stop();
  curl_multi_wakeup(line->multi);
  line->thread.join();
}

void Transfers::Start(std::shared_ptr<Transfer> transfer) {
  if (!line) {
    line = std::make_shared<Line>(mainThread);
    // A plain pointer is enough, because the destructor joins the thread before it lets go of the
    // Line.
    line->thread = std::jthread([to = line.get()](std::stop_token stop) { to->Run(stop); });
  }
  // Counted before the thread can see the order, so that Finish cannot take it below 0.
  ++line->busy;
  {
    std::lock_guard lock(line->mutex);
    line->ordered.push_back(std::make_shared<Job>(++line->lastNumber, std::move(transfer)));
  }
  curl_multi_wakeup(line->multi);
}

// Only leaves a request for the thread; a transfer that finished before the thread sees it keeps
// its own result.
void Transfers::Cancel(const std::shared_ptr<Transfer>& transfer) {
  if (!line || transfer->hasEnded) return;
  {
    std::lock_guard lock(line->mutex);
    line->cancelled.push_back(transfer);
  }
  curl_multi_wakeup(line->multi);
}

// The count falls when the end is posted, so this may be false shortly before onEnd runs.
bool Transfers::IsBusy() const { return line && line->busy > 0; }
