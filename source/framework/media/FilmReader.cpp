/*
 * Runs ffmpeg twice on a thread of its own, first for the sound as WAV bytes, then for the
 * pictures, and keeps the results until they are taken. The sound is read whole before the first
 * picture, so both can start together. Pictures pass through a short queue: the thread waits while
 * it is full, and Next makes room. Both sides share the queue, the sound and the flags under one
 * mutex. A stop request kills the running ffmpeg, which ends a read that could otherwise block for
 * good.
 */
#include "framework/media/FilmReader.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <filesystem>
#include <utility>
#include <vector>

#include "engine/base/Log.h"

namespace {
// A third of a second at 30 pictures a second; at 640 by 360 pixels that is 10 * 921600 bytes,
// about 9 MB.
constexpr size_t kAhead = 10;  // pictures

// A program whose output we read. No shell is involved: its words reach it as they are.
class Process {
public:
  explicit Process(std::vector<std::string> words) {
    int ends[2];
    if (pipe2(ends, O_CLOEXEC) != 0) return;
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, ends[1], STDOUT_FILENO);
    std::vector<char*> arguments;
    for (auto& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    isRunning = posix_spawnp(&child, arguments[0], &actions, nullptr, arguments.data(), environ) == 0;
    posix_spawn_file_actions_destroy(&actions);
    // Our copy of the writing end has to go, or read would never see the end of the output once
    // ffmpeg exits.
    close(ends[1]);
    output = ends[0];
  }
  ~Process() {
    if (output >= 0) close(output);
    if (!isRunning) return;
    Kill();
    // Collects the killed child, which would otherwise remain as a zombie.
    waitpid(child, nullptr, 0);
  }
  Process(const Process&) = delete;

  void Kill() const {
    if (isRunning) kill(child, SIGKILL);
  }

  // So many bytes, or as many as there are until the end.
  std::string Read(size_t count) {
    std::string bytes(count, 0);
    size_t got = 0;
    for (ssize_t now; got < count && (now = read(output, &bytes[got], count - got)) > 0;) got += size_t(now);
    bytes.resize(got);
    return bytes;
  }

  bool isRunning = false;

private:
  pid_t child = 0;
  int output = -1;
};

std::vector<std::string> Words(const std::string& url, std::initializer_list<const char*> wanted) {
  // Options before -i apply to the input and those after it to the output, so the wanted words go
  // between the url and the destination.
  std::vector<std::string> words{"ffmpeg", "-v", "fatal", "-nostdin", "-protocol_whitelist", "file,http,https,tcp,tls",
                                 "-i",     url};
  words.insert(words.end(), wanted.begin(), wanted.end());
  words.push_back("pipe:1");
  return words;
}

bool CanBeRead(const std::string& url) {
  return url.starts_with("http://") || url.starts_with("https://") || std::filesystem::is_regular_file(url);
}

// "P6\n640 360\n255\n", and then three colours for each pixel, the upper row first.
std::optional<Sprites::Pixels> ReadPicture(Process& film) {
  std::string head;
  // Reading byte by byte up to the third line break leaves the colours in the pipe untouched.
  for (int lines = 0; lines < 3;) {
    const std::string letter = film.Read(1);
    if (letter.empty() || head.size() > 64) return {};
    head += letter;
    lines += letter == "\n";
  }
  Sprites::Pixels picture;
  if (std::sscanf(head.c_str(), "P6 %d %d", &picture.size.x, &picture.size.y) != 2) return {};
  // A negative size turns into a huge size_t, so the limit below refuses it too.
  const size_t width = size_t(picture.size.x), height = size_t(picture.size.y);
  if (width > 4096 || height > 4096) return {};
  const std::string colours = film.Read(width * height * 3);
  if (colours.size() < width * height * 3) return {};
  // 255 stays in each fourth byte as full opacity. The rows are turned over: in a picture 360
  // high, row 0 of the film lands in row 359.
  picture.data.assign(width * height * 4, char(255));
  for (size_t y = 0; y < height; ++y)
    for (size_t x = 0; x < width; ++x)
      for (size_t c = 0; c < 3; ++c)
        picture.data[((height - 1 - y) * width + x) * 4 + c] = colours[(y * width + x) * 3 + c];
  return picture;
}
}  // namespace

// The thread starts here and uses the other members at once, so it must stay the last one
// declared.
FilmReader::FilmReader(std::string url)
    : thread([this, url = std::move(url)](std::stop_token stop) { Read(url, stop); }) {}

FilmReader::~FilmReader() { thread = {}; }

void FilmReader::Read(const std::string& url, std::stop_token stop) {
  if (CanBeRead(url)) {
    Process soundTrack(Words(url, {"-vn", "-ac", "2", "-ar", "44100", "-f", "wav"}));
    // Declared after the process and so destroyed before it: no Kill can come once the child has
    // been collected.
    const std::stop_callback cut(stop, [&] { soundTrack.Kill(); });  // the other side may never answer
    if (!soundTrack.isRunning) Log::Warning("Films need the program ffmpeg: apt-get install ffmpeg");
    constexpr size_t kLongest = 200 << 20;  // bytes, some 20 minutes
    std::string read = soundTrack.Read(kLongest);
    std::unique_lock lock(mutex);
    sound = std::move(read);
    isSoundRead = true;
  } else {
    Log::Warning("There is no film " + url);
  }
  if (CanBeRead(url)) {
    // The quotes are for ffmpeg's filter parser, which would take the bare comma as the start of
    // another filter. The rate must equal kPerSecond.
    Process film(Words(url, {"-an", "-r", "30", "-vf", "scale='min(640,iw)':-2", "-f", "image2pipe", "-c:v", "ppm"}));
    const std::stop_callback cut(stop, [&] { film.Kill(); });
    while (auto picture = film.isRunning ? ReadPicture(film) : std::nullopt) {
      std::unique_lock lock(mutex);
      // False means that a stop was requested while the queue was still full.
      if (!hasRoom.wait(lock, stop, [this] { return pictures.size() < kAhead; })) return;
      pictures.push_back(std::move(*picture));
    }
  }
  std::lock_guard lock(mutex);
  hasEnded = true;
}

bool FilmReader::IsReady() const {
  std::lock_guard lock(mutex);
  return hasEnded || (isSoundRead && !pictures.empty());
}

std::optional<Sprites::Pixels> FilmReader::Next() {
  std::lock_guard lock(mutex);
  if (pictures.empty()) return {};
  Sprites::Pixels next = std::move(pictures.front());
  pictures.pop_front();
  hasRoom.notify_one();
  return next;
}

bool FilmReader::HasEnded() const {
  std::lock_guard lock(mutex);
  return hasEnded && pictures.empty();
}

std::string FilmReader::TakeSound() {
  std::lock_guard lock(mutex);
  return std::exchange(sound, {});
}
