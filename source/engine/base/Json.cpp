/*
 * Turns records into JSON and back by letting a walk over the record drive an Archive: Writer
 * appends text, Finder writes only what a path leads to, Reader fills values from a parsed tree,
 * and Owner leaves the values alone. The Json functions for text parse it, pick out a part and
 * write that again. Parsing goes through Parse, which answers broken or too deeply nested text
 * with a discarded value instead of an exception.
 */
#include "engine/base/Json.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/base/ReadNumber.h"
#include "engine/base/Record.h"

namespace {
using Value = nlohmann::ordered_json;

// Reader points here when a member or item is absent. Being null, it matches none of the kinds
// asked for, so the record keeps the value it had.
const Value kNothing;

// Bytes that are no valid UTF-8 are replaced; by default dump would throw on them.
std::string Text(const Value& value) { return value.dump(-1, ' ', false, Value::error_handler_t::replace); }

// Nothing of ours lies deeper. Whoever walked through such a text would run out of stack: it is damaged like any other.
bool IsTooDeep(const std::string& json) {
  constexpr int kDeepest = 64;
  // Counts open brackets outside quotes: {"a":"[["} reaches 1. A depth of 64 passes, 65 does not.
  int depth = 0;
  bool isQuoted = false;
  for (size_t i = 0; i < json.size(); ++i) {
    const char c = json[i];
    if (c == '"')
      isQuoted = !isQuoted;
    else if (isQuoted)
      i += c == '\\';  // and what it escapes
    else if (c == '[' || c == '{')
      ++depth;
    else if (c == ']' || c == '}')
      --depth;
    if (depth > kDeepest) return true;
  }
  return false;
}

Value Parse(const std::string& json) {
  // A discarded value is no object, list or string, so the callers' checks of its kind turn it
  // away.
  return IsTooDeep(json) ? Value(Value::value_t::discarded) : Value::parse(json, nullptr, false);
}

class Writer : public Archive {
public:
  Writer() : Archive(Writes) {}
  std::string text;

  void Value(bool& flag) override { text += flag ? "true" : "false"; }
  void Value(float& number) override { Number(number); }
  void Value(double& number) override { Number(number); }
  void Value(std::string& value) override { text += Json::Quote(value); }

protected:
  void Integer(int64_t& number, int64_t, int64_t) override { text += std::to_string(number); }
  void Name(const char* name) override {
    // The last character tells whether this is the first member. A text value ends in a quote, so
    // a final '{' can only be the record's own opening.
    if (text.back() != '{') text += ',';
    text.append("\"").append(name).append("\":");
  }
  void BeginRecord() override { text += '{'; }
  void EndRecord() override { text += '}'; }
  std::optional<size_t> BeginList() override {
    text += '[';
    return {};
  }
  void Item(size_t index) override {
    if (index > 0) text += ',';
  }
  void EndList() override { text += ']'; }

private:
  // The shortest digits that read back as the same number. JSON knows no infinity: the largest number stands for it.
  template <class T>
  void Number(T number) {
    // NaN has no order for clamp to work with, so it becomes 0 first.
    number =
        std::isnan(number) ? 0 : std::clamp(number, std::numeric_limits<T>::lowest(), std::numeric_limits<T>::max());
    char digits[32];
    // The type of the number matters: 0.1f is written as 0.1, but widened to double it would need
    // many more digits.
    text.append(digits, std::to_chars(digits, std::end(digits), number).ptr);
  }
};

// Writes only what stands at a path.
class Finder final : public Writer {
public:
  // The path is held by reference and must outlive the walk.
  explicit Finder(const std::vector<std::string_view>& path) : path(path) {}

  void Value(bool& flag) override {
    if (IsThere()) Writer::Value(flag);
  }
  void Value(float& number) override {
    if (IsThere()) Writer::Value(number);
  }
  void Value(double& number) override {
    if (IsThere()) Writer::Value(number);
  }
  void Value(std::string& value) override {
    if (IsThere()) Writer::Value(value);
  }

protected:
  void Integer(int64_t& number, int64_t low, int64_t high) override {
    if (IsThere()) Writer::Integer(number, low, high);
  }
  // Below the target all names are written. Above it, a name is compared only if the steps before
  // it matched. With the path a.b, "a" at depth 1 sets followed to 1 and "b" at depth 2 sets it to
  // 2, so the value is written; a next member "c" sets it back to 1.
  void Name(const char* name) override {
    if (IsBelow())
      Writer::Name(name);
    else if (followed + 1 >= depth)
      followed = depth - (path[depth - 1] != name);
  }
  void BeginRecord() override {
    if (IsThere()) Writer::BeginRecord();
    ++depth;
  }
  void EndRecord() override {
    // Lowered before the test: when "b" is the last member of "a", followed is still 2 here, and
    // the depth alone keeps the closing brace of "a" out of the text.
    --depth;
    if (IsThere()) Writer::EndRecord();
  }
  std::optional<size_t> BeginList() override {
    if (IsThere()) Writer::BeginList();
    ++depth;
    return {};
  }
  void Item(size_t index) override {
    size_t wanted = 0;
    if (IsBelow())
      Writer::Item(index);
    else if (followed + 1 >= depth)
      followed = depth - !(ReadNumber(path[depth - 1], wanted) && wanted == index);
  }
  void EndList() override {
    --depth;
    if (IsThere()) Writer::EndList();
  }

private:
  // Also true within the target, so that nested values are written whole. An empty path matches
  // from the start.
  bool IsThere() const { return followed == path.size() && depth >= path.size(); }
  bool IsBelow() const { return followed == path.size() && depth > path.size(); }

  const std::vector<std::string_view>& path;
  size_t depth = 0;     // records and lists around
  size_t followed = 0;  // steps of the path that lead here
};

// Takes what the text offers. Some services quote every value: numbers and flags may come as texts.
class Reader final : public Archive {
public:
  explicit Reader(const ::Value& json) : Archive(Fills), value(&json) {}

  void Value(bool& flag) override {
    if (value->is_boolean())
      flag = value->get<bool>();
    else if (value->is_string())
      flag = *value == "true" || *value == "True";
  }
  void Value(float& number) override { Number(number); }
  void Value(double& number) override { Number(number); }
  void Value(std::string& text) override {
    if (value->is_string()) text = value->get<std::string>();
  }

protected:
  void Integer(int64_t& number, int64_t low, int64_t high) override {
    // Asked first, because is_number_integer is also true of unsigned values, and those above
    // INT64_MAX would turn negative.
    if (value->is_number_unsigned())
      number = int64_t(std::min<uint64_t>(value->get<uint64_t>(), INT64_MAX));
    else if (value->is_number_integer())
      number = value->get<int64_t>();
    else if (!Quoted(number)) {
      // Fractions come this way, so 2.7 becomes 2. It starts from the present number: if the text
      // offers nothing, real stays equal to it and the number is not rewritten, which matters
      // above 2^53, where a double loses digits.
      double real = double(number);
      Number(real);
      // Converting a double beyond the range of int64_t is undefined, so the limits are tested
      // first.
      if (real >= 0x1p63)
        number = INT64_MAX;
      else if (real < -0x1p63)
        number = INT64_MIN;
      else if (real != double(number))
        number = int64_t(real);
    }
    number = std::clamp(number, low, high);
  }
  // Looks in the record around, since value still points at the member read before.
  void Name(const char* name) override { value = Find(*around.back(), name); }
  void BeginRecord() override { around.push_back(value); }
  void EndRecord() override { around.pop_back(); }
  std::optional<size_t> BeginList() override {
    // Pushed even when it is no list, so that EndList has something to take away; Item then finds
    // nothing.
    around.push_back(value);
    return value->is_array() ? std::optional(value->size()) : std::nullopt;
  }
  void Item(size_t index) override {
    auto& list = *around.back();
    value = list.is_array() && index < list.size() ? &list[index] : &kNothing;
  }
  void EndList() override { around.pop_back(); }

private:
  static const ::Value* Find(const ::Value& object, const char* name) {
    auto member = object.find(name);
    return member == object.end() ? &kNothing : &*member;
  }
  template <class T>
  void Number(T& number) {
    double read = 0;
    if (value->is_number())
      read = value->get<double>();
    else if (!Quoted(read) || !std::isfinite(read))
      return;
    // Clamped while still a double: 1e300 becomes the largest float.
    number = T(std::clamp<double>(read, std::numeric_limits<T>::lowest(), std::numeric_limits<T>::max()));
  }
  template <class T>
  bool Quoted(T& number) {
    return value->is_string() && ReadNumber(value->get_ref<const std::string&>(), number);
  }

  const ::Value* value;
  std::vector<const ::Value*> around;
};

// Changes no value; the walk itself gives the record its own copies of all records that it shares.
class Owner final : public Archive {
public:
  Owner() : Archive(Fills) {}
  void Value(bool&) override {}
  void Value(float&) override {}
  void Value(double&) override {}
  void Value(std::string&) override {}

protected:
  void Integer(int64_t&, int64_t, int64_t) override {}
  void Name(const char*) override {}
  void BeginRecord() override {}
  void EndRecord() override {}
  std::optional<size_t> BeginList() override { return {}; }
  void Item(size_t) override {}
  void EndList() override {}
};
}  // namespace

std::string WriteJson(const Walk& walk) {
  Writer writer;
  walk(writer);
  return std::move(writer.text);
}

bool ReadJson(const std::string& json, const Walk& walk) {
  Value value = Parse(json);
  // Returns before the walk, so a text that is no object leaves the record untouched. Members of
  // the wrong kind do not make the result false.
  if (!value.is_object()) return false;
  Reader reader(value);
  walk(reader);
  return true;
}

void OwnRecords(const Walk& walk) {
  Owner owner;
  walk(owner);
}

std::string Json::Quote(std::string_view text) { return Text(Value(text)); }

std::string Json::Unquote(const std::string& json) {
  Value value = Parse(json);
  return value.is_string() ? value.get<std::string>() : json;
}

std::optional<std::map<std::string, std::string>> Json::Members(const std::string& json) {
  Value object = Parse(json);
  if (!object.is_object()) return {};
  std::map<std::string, std::string> members;
  for (auto& [name, value] : object.items()) members[name] = Text(value);
  return members;
}

static std::vector<std::string_view> Steps(std::string_view path) {
  std::vector<std::string_view> steps;
  while (!path.empty()) {
    const auto step = path.substr(0, path.find_first_of(".[]"));
    // The separator goes along with the step; the last step may have none. "a[1].b" gives "a",
    // "1", an empty step and "b".
    path.remove_prefix(std::min(step.size() + 1, path.size()));
    if (!step.empty()) steps.push_back(step);  // else between "]" and "."
  }
  return steps;
}

std::optional<std::string> Json::At(const std::string& json, std::string_view path) {
  Value root = Parse(json);
  const Value* at = &root;
  for (const auto step : Steps(path)) {
    size_t index = 0;
    // The index is tested here because the const operator[] of a JSON list does not check it.
    if (at->is_array() && ReadNumber(step, index) && index < at->size())
      at = &(*at)[index];
    else if (at->is_object() && at->contains(step))
      at = &*at->find(step);
    else
      return {};
  }
  // Matters for an empty path: with steps to follow, a discarded root has already failed in the
  // loop.
  return root.is_discarded() ? std::nullopt : std::optional(Text(*at));
}

std::optional<std::string> Json::At(const std::function<void(Archive&)>& walk, std::string_view path) {
  const auto steps = Steps(path);
  Finder finder(steps);
  walk(finder);
  // Whatever is found writes at least one character, an empty text its two quotes, so no text
  // means that the path led nowhere.
  return finder.text.empty() ? std::nullopt : std::optional(std::move(finder.text));
}
