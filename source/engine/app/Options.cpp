/*
 * Turns the words of the command line into options and back. Read stops at the first word that
 * does not fit and returns a sentence about it, or an empty text when all went well. Words puts
 * the options that are set into the form that Read takes, so an option has to be known to both.
 */
#include "engine/app/Options.h"

#include <cstdlib>

#include "engine/base/ReadNumber.h"

namespace {
bool ReadSize(std::string_view text, ivec2& size) {
  const size_t x = text.find('x');
  // "1080x1920" is cut at the x; each side must be from 1 to 8192.
  return x != text.npos && ReadNumber(text.substr(0, x), size.x) && ReadNumber(text.substr(x + 1), size.y) &&
         size.x > 0 && size.y > 0 && size.x <= 8192 && size.y <= 8192;
}

bool ReadRest(std::string_view text, std::optional<Options::Rest>& rest) {
  const size_t a = text.find(','), b = text.find(',', a + 1), c = text.find(',', b + 1);
  if (a == text.npos || b == text.npos || c == text.npos) return false;
  rest.emplace().device = text.substr(b + 1, c - b - 1);
  rest->folder = text.substr(c + 1);
  return ReadNumber(text.substr(0, a), rest->line) && ReadNumber(text.substr(a + 1, b - a - 1), rest->clock);
}
}  // namespace

std::string Options::Read(const std::vector<std::string>& words) {
  for (size_t i = 0; i < words.size(); ++i) {
    const std::string& word = words[i];
    if (word == "--help" || word == "-h") {
      help = true;
      continue;
    }
    if (word == "--debug") {
      debug = true;
      continue;
    }
    const std::string value = i + 1 < words.size() ? words[i + 1] : "";
    // An option at the end of the line has no value and fails here. The branches below that check
    // more closely put their own answer in its place.
    bool fits = !value.empty();
    if (word == "--data")
      data = value;
    else if (word == "--script")
      script = value;
    else if (word == "--services")
      services = value, fits = std::filesystem::is_directory(value);
    else if (word == "--content")
      content = value;
    else if (word == "--scene")
      scene = value;
    else if (word == "--size")
      fits = ReadSize(value, size);
    else if (word == "--seed")
      fits = ReadNumber(value, seed.emplace());
    else if (word == "--rest")
      fits = ReadRest(value, rest);
    else
      return "There is no option " + word + ". --help lists them.";
    if (!fits) return word + (value.empty() ? " needs a value." : " cannot be " + value + ".") + " --help shows how.";
    // Steps over the value. --help and --debug have none and go on before they get here.
    ++i;
  }
  return "";
}

std::vector<std::string> Options::Words() const {
  std::vector<std::string> words;
  const auto say = [&](const char* option, const std::string& value) {
    // Options without a value are left out, as Read would refuse an empty one.
    if (!value.empty()) words.insert(words.end(), {option, value});
  };
  say("--data", data);
  say("--script", script);
  say("--services", services);
  say("--content", content);
  say("--scene", scene);
  // A width of 0 means that no size was asked for.
  if (size.x) say("--size", std::to_string(size.x) + "x" + std::to_string(size.y));
  if (seed) say("--seed", std::to_string(*seed));
  if (rest)
    say("--rest", std::to_string(rest->line) + "," + std::to_string(rest->clock) + "," + rest->device + "," +
                      rest->folder.string());
  if (debug) words.push_back("--debug");
  return words;
}

std::string Options::Help() {
  return R"(./play [options]
  --data DIR          keeps the player's progress there
  --content ADDRESS   takes the online content from there
  --services DIR      takes the answers of the local services from there
  --size 1080x1920    pixels of the window, or of a script's pictures
  --seed N            the same chances every time
  --debug             shows the developer overlay
  --scene NAME        shows a scene by itself: demo_passengers or demo_capsules, where people walk in lines
  --script FILE       plays a script without a window; exits with 0 when every expectation held
  --help              shows this
)";
}

std::filesystem::path Options::UsualData() {
  const auto folder = [](const char* variable) {
    const char* value = std::getenv(variable);
    return std::filesystem::path(value ? value : "");
  };
  const auto data = folder("XDG_DATA_HOME");
  // A variable that is not set gives an empty path, which is not absolute. So without
  // XDG_DATA_HOME, or with a relative one, a HOME of /home/me leads to
  // /home/me/.local/share/spaceport.
  return (data.is_absolute() ? data : folder("HOME") / ".local/share") / "spaceport";
}
