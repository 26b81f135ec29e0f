/*
 * Reads JSON into Data and gives lenient access to it. The parser walks the text through
 * LineCounter and reports to Builder, which notes the current line with the values it stores.
 * Reading a value as another kind gives a fallback instead of an error, and a missing entry gives
 * a shared empty value, so lookups can be chained without tests in between.
 */
#include "engine/base/Data.h"

#include <charconv>
#include <nlohmann/json.hpp>

namespace {

// Counts the lines while the parser reads.
struct LineCounter {
  using difference_type = std::ptrdiff_t;
  using value_type = char;
  using pointer = const char*;
  using reference = const char&;
  using iterator_category = std::input_iterator_tag;

  const char* at;
  // Shared by copies of the iterator and by Builder, so that its messages and values know the
  // line.
  int* line;
  const char& operator*() const { return *at; }
  LineCounter& operator++() {
    *line += *at == '\n';
    ++at;
    return *this;
  }
  LineCounter operator++(int) {
    // The copy keeps the old place but shares the counter, so a line end is still counted once.
    LineCounter before = *this;
    ++*this;
    return before;
  }
  bool operator==(const LineCounter& other) const { return at == other.at; }
  bool operator!=(const LineCounter& other) const { return at != other.at; }
};

// Builds the data from what the parser finds.
struct Builder {
  using number_integer_t = nlohmann::json::number_integer_t;
  using number_unsigned_t = nlohmann::json::number_unsigned_t;
  using number_float_t = nlohmann::json::number_float_t;
  using string_t = nlohmann::json::string_t;
  using binary_t = nlohmann::json::binary_t;

  // A group or list whose end has not been read yet.
  struct Open {
    bool isGroup;
    int line;
    Data::List list;
    Data::Group group;
    // Waits here until its value is complete.
    std::string key;
  };

  int line = 1;
  Data whole;
  std::string fault;
  // The innermost is last. A finished value goes into that one, or becomes the whole when none is
  // open.
  std::vector<Open> open;

  bool Put(Data data, int at) {
    data.line = at;
    if (open.empty())
      whole = std::move(data);
    else if (open.back().isGroup)
      open.back().group.emplace_back(std::move(open.back().key), std::move(data));
    else
      open.back().list.push_back(std::move(data));
    return true;
  }
  bool Refuse(std::string reason) {
    // The false that follows stops the parser, so the first fault is the one that remains.
    fault = "line " + std::to_string(line) + ": " + reason;
    return false;
  }

  bool null() { return Put(Data(), line); }
  bool boolean(bool truth) { return Put(Data(truth), line); }
  // Numbers are kept as double: whole ones beyond 2^53 may lose their last digits.
  bool number_integer(number_integer_t number) { return Put(Data(double(number)), line); }
  bool number_unsigned(number_unsigned_t number) { return Put(Data(double(number)), line); }
  bool number_float(number_float_t number, const string_t&) { return Put(Data(number), line); }
  bool string(string_t& text) { return Put(Data(std::move(text)), line); }
  bool binary(binary_t&) { return false; }
  bool start_object(size_t) { return open.push_back({.isGroup = true, .line = line}), true; }
  bool start_array(size_t) { return open.push_back({.isGroup = false, .line = line}), true; }
  bool key(string_t& key) {
    // Refused here, as Put would append a second entry that lookups never reach.
    for (auto& [known, entry] : open.back().group)
      if (known == key) return Refuse("\"" + key + "\" is written twice");
    open.back().key = std::move(key);
    return true;
  }
  bool end_object() { return End(Data(std::move(open.back().group))); }
  bool end_array() { return End(Data(std::move(open.back().list))); }
  bool End(Data data) {
    // Taken before the pop, so that the value bears the line where it began. Afterwards the parent
    // is last: in {"a": [1]} the list closes and goes into the group under "a".
    const int at = open.back().line;
    open.pop_back();
    return Put(std::move(data), at);
  }
  bool parse_error(size_t, const std::string& token, const nlohmann::json::exception&) {
    return Refuse("this is no JSON: " + token);
  }
};

const Data nothing;

}  // namespace

Data Data::Parse(std::string_view text, std::string& fault) {
  Builder builder;
  const LineCounter begin{text.data(), &builder.line}, end{text.data() + text.size(), &builder.line};
  // The two flags make text after the end a fault and let comments pass. On success the caller's
  // fault stays untouched.
  if (nlohmann::json::sax_parse(begin, end, &builder, nlohmann::json::input_format_t::json, true, true))
    return std::move(builder.whole);
  fault = builder.fault;
  return {};
}

bool Data::Truth(bool otherwise) const {
  // Nothing is converted: the number 1 or the text "true" gives the fallback.
  auto* truth = std::get_if<bool>(&value);
  return truth ? *truth : otherwise;
}

float Data::Number(float otherwise) const {
  auto* number = std::get_if<double>(&value);
  return number ? float(*number) : otherwise;
}

const std::string& Data::Text() const {
  // Lives on, because a reference to it is returned.
  static const std::string none;
  auto* text = std::get_if<std::string>(&value);
  return text ? *text : none;
}

std::string Data::Text(std::string_view otherwise) const { return IsText() ? Text() : std::string(otherwise); }

vec2 Data::Pair(vec2 otherwise) const {
  // A single number fills both parts: 2 gives (2, 2).
  if (IsNumber()) return vec2(Number());
  return IsList() ? vec2((*this)[0].Number(), (*this)[1].Number()) : otherwise;
}

vec3 Data::Triple(vec3 otherwise) const {
  if (IsNumber()) return vec3(Number());
  return IsList() ? vec3((*this)[0].Number(), (*this)[1].Number(), (*this)[2].Number()) : otherwise;
}

std::string Data::Written() const {
  if (IsTruth()) return Truth() ? "true" : "false";
  if (!IsNumber()) return Text();
  char digits[32];
  // Writes the shortest digits that read back as the same number, 3 for 3.0, which fit well into
  // 32. Lists, groups and nothing have given an empty text above.
  return {digits, std::to_chars(digits, std::end(digits), std::get<double>(value)).ptr};
}

const Data::List& Data::Items() const {
  static const List none;
  auto* list = std::get_if<List>(&value);
  return list ? *list : none;
}

const Data::Group& Data::Entries() const {
  static const Group none;
  auto* group = std::get_if<Group>(&value);
  return group ? *group : none;
}

const Data& Data::operator[](std::string_view key) const {
  for (auto& [known, entry] : Entries())
    if (known == key) return entry;
  return nothing;
}

const Data& Data::operator[](size_t place) const { return place < Items().size() ? Items()[place] : nothing; }

void Data::Set(std::string_view key, Data entry) {
  // Anything but a group is dropped for an empty one. A known key then keeps its place, and a new
  // one goes to the end.
  if (!IsGroup()) value = Group();
  auto& group = std::get<Group>(value);
  for (auto& [known, old] : group)
    if (known == key) return void(old = std::move(entry));
  group.emplace_back(key, std::move(entry));
}
