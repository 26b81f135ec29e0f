/*
 * Starts transfers to servers and tells the askers how they went. The asking methods fill a
 * RequestWrapper for QueueRequest, which starts the transfer at once, so requests run side by
 * side. One Process routine looks through the shared list, reports progress and hands ended
 * requests to Finish. It stops when the list is empty, and the next request starts it again.
 */
#include "framework/online/WebRequestManager.h"

#include "engine/base/Attempt.h"
#include "engine/tree/Engine.h"

static constexpr float kInterval = 0.1f;  // s

std::string RequestWrapper::Name() const {
  // In the order of RequestWrapper::Mode, whose number is the index: APICall is 2 and picks the
  // third text.
  constexpr const char* kModes[] = {"Upload", "Download", "APICall"};
  return std::string(kModes[mode]) + " to URL : " + www->url;
}

void WebRequestManager::GetAPIContent(const std::string& url, const std::string& body, const OrderedTexts& headers,
                                      float timeout, Callback<const std::string&> onSuccess, Callback<> onFailure) {
  auto www = std::make_shared<Transfer>();
  www->url = url;
  www->headers = headers;
  if (!body.empty()) www->body = body;
  www->timeout = int(timeout);
  QueueRequest({.mode = RequestWrapper::APICall,
                .www = www,
                .timeout = timeout,
                .onAPIReceive = std::move(onSuccess),
                .onFailure = std::move(onFailure)});
}

void WebRequestManager::DownloadFile(const std::string& url, float timeout, Callback<const std::string&> onSuccess,
                                     Callback<float> onProgress, Callback<> onFailure) {
  auto www = std::make_shared<Transfer>();
  www->url = url;
  www->timeout = int(timeout);
  QueueRequest({.mode = RequestWrapper::Download,
                .www = www,
                .timeout = timeout,
                .onDownloadFinish = std::move(onSuccess),
                .onFailure = std::move(onFailure),
                .onProgress = std::move(onProgress)});
}

void WebRequestManager::UploadFile(const std::string& url, const std::string& fieldName, const std::string& bytes,
                                   const std::string& fileName, float timeout, Callback<> onSuccess,
                                   Callback<float> onProgress, Callback<> onFailure) {
  auto www = std::make_shared<Transfer>();
  www->url = url;
  // The file's name goes before its bytes, the other way round than in the parameters; all are
  // strings there, so the compiler would not notice a swap.
  www->form = {fieldName, fileName, bytes};
  QueueRequest({.mode = RequestWrapper::Upload,
                .www = www,
                .timeout = timeout,
                .onUploadFinish = std::move(onSuccess),
                .onFailure = std::move(onFailure),
                .onProgress = std::move(onProgress)});
}

void WebRequestManager::QueueRequest(RequestWrapper request) {
  request.startTime = GetEngine().clock.Played();
  GetEngine().transfers.Start(request.www);
  requests.push_back(std::move(request));
  if (isProcessing) return;
  // Set before the routine starts, so that a request queued by one of its callbacks does not start
  // a second routine over the same list.
  isProcessing = true;
  StartRoutine(Process());
}

Routine WebRequestManager::Process() {
  while (!requests.empty()) {
    // From the last to the first; callbacks may add requests behind them.
    for (size_t i = requests.size(); i-- > 0;) {
      // A copy, as callbacks may grow the list and move its elements, and the entry is erased
      // before Finish reads it.
      const RequestWrapper request = requests[i];
      if (request.mode != RequestWrapper::APICall)
        request.onProgress(request.www->total ? float(request.www->done) / float(request.www->total) : 0);
      if (!HasEnded(request)) continue;
      // Taken out before its callbacks run, so it cannot be finished twice. Only entries already
      // looked at move up: of three, erasing 1 brings 2 to 1, and the walk goes on at 0.
      requests.erase(requests.begin() + long(i));
      Attempt(request.Name(), [&] { Finish(request); });
    }
    co_await Wait{kInterval};
  }
  isProcessing = false;
}

bool WebRequestManager::HasEnded(const RequestWrapper& request) const {
  // With a start at 12 s and a timeout of 10, a silent transfer counts as ended at the first look
  // from 22 s on.
  return request.www->hasEnded || request.timeout <= GetEngine().clock.Played() - request.startTime;
}

void WebRequestManager::Finish(const RequestWrapper& request) {
  const Transfer& www = *request.www;
  GetEngine().transfers.Cancel(request.www);
  // A transfer that has not ended by now has run out of time, which counts as a failure just like
  // an error.
  if (!www.hasEnded || !www.error.empty()) return request.onFailure();
  switch (request.mode) {
    case RequestWrapper::APICall:
      return www.status == 200 || www.status == 202 ? request.onAPIReceive(www.answer) : request.onFailure();
    case RequestWrapper::Download:
      return request.onDownloadFinish(www.answer);
    case RequestWrapper::Upload:
      return request.onUploadFinish();
  }
}
