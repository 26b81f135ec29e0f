/*
 * Runs a small HTTP server on the loopback address, so that a test can exchange real requests with
 * it. The constructor opens the door, publishes its address in url and then starts a thread. That
 * thread takes one connection at a time, collects the request, passes it to the callback and sends
 * the answer back before it closes. The callback therefore runs on the server's thread, and what
 * it shares with the test needs its own protection.
 */
#pragma once
#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <functional>
#include <string>
#include <thread>

// Answers requests on this machine, one after another.
class TestServer {
public:
  struct Answer {
    int status = 200;
    std::string body;
    std::string headers;  // each with its end of line
  };
  // Gets the whole request: first line, headers, body.
  explicit TestServer(std::function<Answer(const std::string& request)> answer) : answer(std::move(answer)) {
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    bind(door, reinterpret_cast<sockaddr*>(&address), size);
    listen(door, 16);
    // The address named no port, so the system has picked a free one; it is read back here for
    // url.
    getsockname(door, reinterpret_cast<sockaddr*>(&address), &size);
    url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port)) + "/";
    thread = std::jthread([this] { Serve(); });
  }
  ~TestServer() {
    // This wakes the thread out of accept with an error, which ends its loop; without it join
    // would wait forever.
    shutdown(door, SHUT_RDWR);
    thread.join();
    close(door);
  }
  std::string url;

private:
  void Serve() {
    for (int guest; (guest = accept(door, nullptr, nullptr)) >= 0; close(guest)) {
      std::string request;
      char bytes[65536];
      // Until the blank line has arrived, expected stays one byte ahead of what is there. Then it
      // is fixed: a head that ends at 60 with "Content-Length: 5" gives 60 + 4 + 5 = 69.
      for (size_t expected = 1; request.size() < expected;) {
        const ssize_t count = recv(guest, bytes, sizeof bytes, 0);
        if (count <= 0) break;
        request.append(bytes, size_t(count));
        const size_t head = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
        expected = head == request.npos ? request.size() + 1
                                        : head + 4 + (length < head ? std::stoul(request.substr(length + 16)) : 0);
      }
      const auto [status, body, headers] = answer(request);
      const std::string reply = "HTTP/1.1 " + std::to_string(status) + " x\r\n" + headers +
                                "Connection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" +
                                body;
      send(guest, reply.data(), reply.size(), MSG_NOSIGNAL);
    }
  }
  std::function<Answer(const std::string&)> answer;
  const int door = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  std::jthread thread;
};
