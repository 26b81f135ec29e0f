#pragma once
#include <concepts>
#include <cstdint>
#include <functional>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/base/Each.h"
#include "engine/base/Enum.h"

// A record lists its saved fields once, in their order in the save:
//   RECORD(Timer, start, duration, remaining)
// Text, copies, comparison and paths follow from the list. Fields that it leaves out are never saved, and copied as
// they are. A record that more than one class holds is a std::shared_ptr.
// A record with a Mend puts right what no game has written as soon as it is read: nobody after that needs to check.
#define RECORD(Type, ...)                                                                  \
  using RecordType = Type;                                                                 \
  bool operator==(const std::same_as<Type> auto& o) const { return SameRecord(*this, o); } \
  void Fields([[maybe_unused]] auto& archive) { EACH(RECORD_FIELD, __VA_ARGS__) }
#define RECORD_FIELD(field) archive.Member(#field, field);

class Archive;

// Fields that a class inherits do not make it a record: it needs a list of its own.
template <class T>
concept IsRecord = std::same_as<typename T::RecordType, T>;

template <IsRecord T>
std::string ToJson(const T& record);
template <IsRecord T>
std::optional<T> FromJson(const std::string& json);  // nothing when the text is no JSON object
template <IsRecord T>
T Clone(T record);  // shares none of the listed records with the original
template <IsRecord T>
bool SameRecord(const T& a, const T& b);  // what would be saved is the same: a == b

// Walks through the fields of a record. What is missing in a text that is read leaves its field alone.
class Archive {
public:
  enum Purpose { Writes, Fills };
  explicit Archive(Purpose purpose) : purpose(purpose) {}
  virtual ~Archive() = default;

  void Member(const char* name, auto& field) {
    Name(name);
    Value(field);
  }

  virtual void Value(bool&) = 0;
  virtual void Value(float&) = 0;
  virtual void Value(double&) = 0;
  virtual void Value(std::string&) = 0;
  template <class T>
  requires std::integral<T> || std::is_enum_v<T>
  void Value(T& number) {
    if constexpr (std::is_enum_v<T>) {
      auto plain = std::underlying_type_t<T>(number);
      Value(plain);
      if (purpose == Fills && Enum::IsMember(T(plain))) number = T(plain);
    } else {
      static_assert(sizeof(T) < sizeof(int64_t) || std::is_signed_v<T>);
      int64_t wide = number;
      Integer(wide, std::numeric_limits<T>::min(), std::numeric_limits<T>::max());
      if (purpose == Fills) number = T(wide);
    }
  }
  template <IsRecord T>
  void Value(T& record) {
    BeginRecord();
    record.Fields(*this);
    EndRecord();
    if constexpr (requires { record.Mend(); })
      if (purpose == Fills) record.Mend();
  }
  template <class T>
  void Value(std::shared_ptr<T>& record) {
    if (purpose == Writes && record) return Value(*record);
    auto own = record ? std::make_shared<T>(*record) : std::make_shared<T>();
    Value(*own);
    if (purpose == Fills) record = own;
  }
  template <class T>
  void Value(std::vector<T>& list) {
    if (auto count = BeginList()) list = std::vector<T>(*count);
    Items(list.data(), list.size());
  }
  // Members that only another version of the game knows are left out.
  template <class T>
  requires std::is_enum_v<T>
  void Value(std::vector<T>& list) {
    std::vector<int> numbers(list.size());
    for (size_t i = 0; i < list.size(); ++i) numbers[i] = int(list[i]);
    Value(numbers);
    if (purpose != Fills) return;
    list.clear();
    for (int number : numbers)
      if (Enum::IsMember(T(number))) list.push_back(T(number));
  }
  template <class T, size_t N>
  void Value(T (&list)[N]) {
    BeginList();
    Items(list, N);
  }

protected:
  virtual void Integer(int64_t& number, int64_t low, int64_t high) = 0;
  virtual void Name(const char* name) = 0;
  virtual void BeginRecord() = 0;
  virtual void EndRecord() = 0;
  virtual std::optional<size_t> BeginList() = 0;  // how many items there are to read, if there is a list
  virtual void Item(size_t index) = 0;
  virtual void EndList() = 0;

private:
  void Items(auto* items, size_t count) {
    for (size_t i = 0; i < count; ++i) {
      Item(i);
      Value(items[i]);
    }
    EndList();
  }
  const Purpose purpose;
};

// The archives themselves, in Json.cpp.
using Walk = std::function<void(Archive&)>;
std::string WriteJson(const Walk& walk);
bool ReadJson(const std::string& json, const Walk& walk);
void OwnRecords(const Walk& walk);

template <IsRecord T>
std::string ToJson(const T& record) {
  return WriteJson([&](Archive& archive) { archive.Value(const_cast<T&>(record)); });  // writing changes nothing
}

template <IsRecord T>
std::optional<T> FromJson(const std::string& json) {
  std::optional<T> record(std::in_place);
  if (!ReadJson(json, [&](Archive& archive) { archive.Value(*record); })) record.reset();
  return record;
}

template <IsRecord T>
T Clone(T record) {
  OwnRecords([&](Archive& archive) { archive.Value(record); });
  return record;
}

template <IsRecord T>
bool SameRecord(const T& a, const T& b) {
  return ToJson(a) == ToJson(b);
}
