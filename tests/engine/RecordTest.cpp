/*
 * Turns small records into JSON text and back and checks what survives. The RECORD line names the
 * fields that take part in writing, reading and finding a value by its path. ReadPort throws when
 * the text cannot be read, which fails the test. Json is also tested on bare text, for paths and
 * for nesting depth.
 */
#include "engine/base/Record.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/base/Json.h"

namespace {
enum class Kind { Small, Large = 7 };

struct SavedTimer {
  int64_t start = 0, duration = 0;
  bool freeze = false;  // not saved
  RECORD(SavedTimer, start, duration)
};

struct SavedGate {
  int level = 1;
  Kind kind = Kind::Large;
  std::shared_ptr<SavedTimer> timer;
  RECORD(SavedGate, level, kind, timer)
};

struct SavedPort {
  bool open = true;
  double money = 0;
  float speed = 0.1f;
  uint32_t hash = 0;
  std::string name;
  std::vector<SavedGate> gates;
  int stones[3] = {};
  std::shared_ptr<SavedTimer> timers[2];
  RECORD(SavedPort, open, money, speed, hash, name, gates, stones, timers)
};

SavedPort ReadPort(const std::string& json) { return FromJson<SavedPort>(json).value(); }
}  // namespace

TEST(Record, WritesEveryListedFieldInOrderAndNothingElse) {
  // The stray byte 0xFF is not valid UTF-8 and is written as U+FFFD. A null timer is written as a
  // record with default values, and 0.1f as 0.1, without the extra digits it has as a double.
  SavedPort port{.name = "Ze\"nt\n\xff", .gates = {{.timer = std::make_shared<SavedTimer>(SavedTimer{5, 6, true})}}};
  EXPECT_EQ(ToJson(port), R"({"open":true,"money":0,"speed":0.1,"hash":0,"name":"Ze\"nt\n)"
                          "\xEF\xBF\xBD"
                          R"(","gates":[{"level":1,"kind":7,"timer":{"start":5,"duration":6}}],"stones":[0,0,0],)"
                          R"("timers":[{"start":0,"duration":0},{"start":0,"duration":0}]})");
  EXPECT_EQ(port.timers[0], nullptr);  // writing changes nothing
}

TEST(Record, NumbersComeBackExactly) {
  for (double money : {0.1 + 0.2, 1e-300, 1.7976931348623157e308, -9007199254740993.0, 12345678901234567890.0})
    EXPECT_EQ(ReadPort(ToJson(SavedPort{.money = money})).money, money);
  // JSON has no infinity or NaN: the first comes back as the greatest double, the second as 0.
  EXPECT_EQ(ReadPort(ToJson(SavedPort{.money = INFINITY})).money, std::numeric_limits<double>::max());
  EXPECT_EQ(ReadPort(ToJson(SavedPort{.money = NAN})).money, 0);
  EXPECT_EQ(ReadPort(ToJson(SavedPort{.hash = 4294967295})).hash, 4294967295);
  // 9007199254740993 is 2^53 + 1, which a double cannot hold, so reading whole numbers by way of
  // one would give 9007199254740992.
  for (int64_t start : {INT64_MAX, INT64_MIN, int64_t(9007199254740993)})
    EXPECT_EQ(FromJson<SavedTimer>(ToJson(SavedTimer{start}))->start, start);
}

TEST(Record, ReadsWhatItCanAndKeepsDefaultsForTheRest) {
  // Texts that hold a number or truth value are converted, the number 4 is refused for a text, an
  // unknown name is skipped, and a null entry still takes its place in the list with default
  // values.
  SavedPort port =
      ReadPort(R"({"open":"False","money":"12.5","stones":[1],"gates":[{"level":"3"},null],"name":4,"new":[]})");
  EXPECT_FALSE(port.open);
  EXPECT_EQ(port.money, 12.5);
  EXPECT_EQ(port.speed, 0.1f);
  EXPECT_EQ(port.name, "");
  EXPECT_EQ(port.stones[0], 1);
  ASSERT_EQ(port.gates.size(), 2u);
  EXPECT_EQ(port.gates[0].level, 3);
  EXPECT_EQ(port.gates[1].level, 1);
  EXPECT_EQ(port.gates[1].kind, Kind::Large);
  ASSERT_TRUE(port.gates[0].timer && port.timers[1]);  // shared records are made, named in the text or not
  // Too large stops at INT_MAX, fractions are cut toward zero, and 3 is no value of Kind, so the
  // default Large stays.
  EXPECT_EQ(FromJson<SavedGate>(R"({"level":1e10})")->level, INT_MAX);
  EXPECT_EQ(FromJson<SavedGate>(R"({"level":-2.9})")->level, -2);
  EXPECT_EQ(FromJson<SavedGate>(R"({"kind":0})")->kind, Kind::Small);
  EXPECT_EQ(FromJson<SavedGate>(R"({"kind":3})")->kind, Kind::Large);
  for (auto* broken : {"", "[]", "{\"open\":", "null"}) EXPECT_FALSE(FromJson<SavedPort>(broken));
  for (auto* none : {"\"nan\"", "\"inf\"", "[1]"})
    EXPECT_EQ(ReadPort(R"({"money":)" + std::string(none) + "}").money, 0);
  EXPECT_EQ(ReadPort(R"({"speed":-1e300})").speed, std::numeric_limits<float>::lowest());
}

TEST(Record, ACloneSharesNothing) {
  SavedPort port{.gates = {{.timer = std::make_shared<SavedTimer>(SavedTimer{5, 6, true})}}};
  SavedPort copy = Clone(port);
  // Equal although the timers are separate objects, so the comparison looks at what the pointers
  // lead to. The clone also carries freeze, which the RECORD line leaves out.
  EXPECT_EQ(copy, port);
  EXPECT_TRUE(copy.gates[0].timer->freeze);
  copy.gates[0].timer->start = 9;
  EXPECT_EQ(port.gates[0].timer->start, 5);
  EXPECT_NE(copy, port);
}

TEST(Json, TakesATextWithoutABottomForDamaged) {
  const auto nested = [](size_t depth) {
    return R"({"open":false,"new":)" + std::string(depth, '[') + std::string(depth, ']') + "}";
  };
  EXPECT_FALSE(ReadPort(nested(20)).open);
  for (size_t depth : {1000, 100'000}) {
    EXPECT_FALSE(FromJson<SavedPort>(nested(depth)));
    EXPECT_FALSE(Json::Members(nested(depth)));
    EXPECT_FALSE(Json::At(nested(depth), "new"));
  }
  // Brackets inside a quoted text are no nesting; the escaped quote before them must not be taken
  // for the end of the text.
  const std::string words = Json::Quote(R"(\")" + std::string(1000, '['));
  EXPECT_EQ(Json::At("[" + words + "]", "[0]"), words);
}

TEST(Json, FindsValuesByTheirPath) {
  std::string json = R"({"b":{"list":[{"x":1.5},"two"]},"a":"/"})";
  EXPECT_EQ(Json::At(json, "b.list[0].x"), "1.5");
  EXPECT_EQ(Json::At(json, "b.list[1]"), "\"two\"");
  EXPECT_EQ(Json::At(json, ""), json);
  for (auto* path : {"b.list[2]", "b.list.x", "c", "a.b", "b.list[x]", "b.list[-1]", "~"})
    EXPECT_EQ(Json::At(json, path), std::nullopt) << path;
  EXPECT_EQ(Json::Members(json)->at("b"), R"({"list":[{"x":1.5},"two"]})");
}

TEST(Record, AnswersWhatStandsAtAPathLikeItsText) {
  SavedPort port{.name = "Mars", .gates = {{.level = 3}, {.timer = std::make_shared<SavedTimer>(SavedTimer{5, 6})}}};
  // One side walks the record's fields, the other the written text. Both have to agree, also on
  // misses and on timers[1], a null pointer that the text shows as a default record.
  for (auto* path : {"", "open", "name", "gates", "gates[1]", "gates[1].timer.duration", "gates[0].level", "stones[2]",
                     "timers[1]", "gates[2]", "gates.level", "level", "name.x", "stones[x]"})
    EXPECT_EQ(Json::At([&](Archive& archive) { archive.Value(port); }, path), Json::At(ToJson(port), path)) << path;
}
