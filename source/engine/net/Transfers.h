#pragma once
#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "engine/base/OrderedTexts.h"

class MainThread;

// What is asked of an http, https or file address, and what came of it. Everything here belongs to the main thread.
struct Transfer {
  std::string url;
  OrderedTexts headers;
  std::optional<std::string> body;  // sent with POST
  struct Form {
    std::string field, fileName, bytes;
  };
  std::optional<Form> form;      // a file, sent as if picked on a web page
  int timeout = 0;               // s; 0: none, but a line that hardly moves for half a minute is a failure
  std::filesystem::path saveTo;  // the answer goes into this file, which appears only when it is complete
  std::string checksum;          // that the answer must have: CRC-32 in eight small hexadecimal digits
  int64_t most = 16 << 20;       // bytes; a longer answer is a failure
  std::function<void(const Transfer&)> onProgress, onEnd;

  int64_t done = 0, total = 0;  // bytes, of what is sent or fetched
  bool hasEnded = false;
  bool wasCancelled = false;
  int status = 0;  // of the server
  std::string answer;
  std::string error;  // empty when all went well
};

// Carries bytes from and to servers, many at once, on a thread of its own.
class Transfers {
public:
  explicit Transfers(MainThread& mainThread);
  ~Transfers();  // breaks off what is under way, without a word

  void Start(std::shared_ptr<Transfer> transfer);
  void Cancel(const std::shared_ptr<Transfer>& transfer);  // ends it soon, if it has not ended yet
  bool IsBusy() const;  // something is under way that the main thread cannot have heard of

private:
  struct Job;
  struct Line;
  MainThread& mainThread;
  std::shared_ptr<Line> line;  // begins with the first transfer; shared with the answers that wait for the main thread
};
