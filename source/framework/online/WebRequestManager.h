#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/base/OrderedTexts.h"
#include "engine/tree/Component.h"

struct Transfer;

// One request to a server, and whom to call about it.
struct RequestWrapper {
  enum Mode { Upload, Download, APICall };
  Mode mode = APICall;
  std::shared_ptr<Transfer> www;
  float timeout = 0;     // s
  double startTime = 0;  // s on the game's clock
  Callback<const std::string&> onAPIReceive, onDownloadFinish;
  Callback<> onUploadFinish, onFailure;
  Callback<float> onProgress;  // 0 to 1

  std::string Name() const;  // for the log
};

// Sends requests and looks every 0.1 s which of them have ended. Answers never come inside the call that asks.
class WebRequestManager : public Component {
public:
  // GET without a body, else POST. Only the statuses 200 and 202 are a success.
  void GetAPIContent(const std::string& url, const std::string& body, const OrderedTexts& headers, float timeout,
                     Callback<const std::string&> onSuccess, Callback<> onFailure);
  void DownloadFile(const std::string& url, float timeout, Callback<const std::string&> onSuccess,
                    Callback<float> onProgress, Callback<> onFailure);
  void UploadFile(const std::string& url, const std::string& fieldName, const std::string& bytes,
                  const std::string& fileName, float timeout, Callback<> onSuccess, Callback<float> onProgress,
                  Callback<> onFailure);
  void QueueRequest(RequestWrapper request);

private:
  Routine Process();
  bool HasEnded(const RequestWrapper& request) const;
  void Finish(const RequestWrapper& request);

  bool isProcessing = false;
  std::vector<RequestWrapper> requests;
};
