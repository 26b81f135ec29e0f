#pragma once
#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <string>
#include <thread>

#include "engine/screen/Sprites.h"

// Reads a film, from a file or a web address, with the program ffmpeg. The game comes without it, since only developers
// look at films. Everything happens on a thread of its own; pictures wait here until somebody takes them.
class FilmReader {
public:
  static constexpr int kPerSecond = 30;

  explicit FilmReader(std::string url);
  ~FilmReader();

  bool IsReady() const;                   // there is something to see or to hear, or there never will be
  std::optional<Sprites::Pixels> Next();  // nothing when it has not been read yet
  bool HasEnded() const;                  // and everything has been taken
  std::string TakeSound();                // as a WAV file; empty when the film has none

private:
  void Read(const std::string& url, std::stop_token stop);

  mutable std::mutex mutex;  // guards the rest
  std::condition_variable_any hasRoom;
  std::deque<Sprites::Pixels> pictures;
  std::string sound;
  bool isSoundRead = false, hasEnded = false;
  std::jthread thread;
};
