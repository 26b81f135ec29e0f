/*
 * Turns lines of scene data into the plain lines that objects are made from. Unfold makes one copy
 * of a line for each repetition: it puts values in place of $names, then counts up the numbers in
 * braces, then shifts the copy by the step. Names that were found are gathered in one shared set,
 * so that unused values can be reported later. KindOf and Knows check lines against the table of
 * kinds and keys.
 */
#include "engine/scene/SceneLines.h"

#include <algorithm>
#include <charconv>
#include <cstdio>

#include "engine/base/Faults.h"

namespace {

// clang-format off
constexpr struct { const char* kind; std::string_view keys; } kKinds[] = {
  {"object", " class model look part ride pace tap body nodes "},
  {"line",   " points y room "},
  {"way",    " points round back "},
  {"layout", " lies "},
  {"effect", " ride "}};
// Knows looks for a key with a blank on both sides, so these lists need one at each end, too;
// otherwise "x" would be found within "xyz".
constexpr std::string_view kEveryKind = " xyz turn scale on name set template repeat step worlds unless follows clips file view ";
// clang-format on

template <class Change>
Data Each(const Data& value, Change change) {
  if (value.IsList()) {
    Data::List list;
    for (auto& item : value.Items()) list.push_back(Each(item, change));
    return list;
  }
  if (value.IsGroup()) {
    Data::Group group;
    for (auto& [key, entry] : value.Entries()) group.emplace_back(key, Each(entry, change));
    return group;
  }
  return value.IsText() ? change(value) : value;
}

// {0} counts up from 0, {001} from 001; alone it is a number.
Data Counted(const Data& value, int copy) {
  std::string text = value.Text();
  for (size_t open = 0; (open = text.find('{', open)) != text.npos; ++open) {
    const size_t close = text.find('}', open);
    int number = 0;
    const char *from = text.data() + open + 1, *to = text.data() + std::min(close, text.size());
    // Braces that are empty, not closed or hold more than a number stay as they are, and the
    // search goes on behind the opening one.
    if (close == text.npos || from == to || std::from_chars(from, to, number).ptr != to) continue;
    if (open == 0 && close + 1 == text.size()) return double(number + copy);
    char digits[16];
    // The digits between the braces give the width: "gate{001}" becomes "gate003" for copy 2.
    std::snprintf(digits, sizeof digits, "%0*d", int(to - from), number + copy);
    text.replace(open, close + 1 - open, digits);
  }
  return text;
}

// Each place on a line moves by as much; [x, z] without its height.
Data Moved(const Data& place, const Data& step, int copies) {
  Data::List moved;
  const size_t count = place.Items().size();
  // A place of two numbers takes the first and third of the step: [1, 4] with a step of [2, 0, 3]
  // and two copies gives [5, 10].
  for (size_t i = 0; i < count; ++i)
    moved.push_back(double(place[i].Number() + step[count == 2 ? i * 2 : i].Number() * copies));
  return moved;
}

void Step(Data& line, const Data& step, int copies) {
  if (step.IsNumber()) {
    Data::List ride = line["ride"].Items();
    // A step that is a single number goes along the way: it is added to the lead, the second entry
    // of "ride".
    if (ride.size() == 2) ride[1] = double(ride[1].Number() + step.Number() * copies);
    line.Set("ride", ride);
  } else if (line.Has("points")) {
    Data::List points;
    for (auto& point : line["points"].Items()) points.push_back(Moved(point, step, copies));
    line.Set("points", points);
  } else {
    line.Set("xyz", Moved(line.Has("xyz") ? line["xyz"] : Data::List{0., 0., 0.}, step, copies));
  }
}

}  // namespace

std::vector<vec3> OnFloor(const Data& points, float height) {
  std::vector<vec3> all;
  for (auto& point : points.Items())
    all.push_back(point.Items().size() == 3 ? point.Triple() : vec3(point[0].Number(), height, point[1].Number()));
  return all;
}

const Data& SceneLines::Read(const std::string& name, Faults& faults) {
  // Static, because a reference to it is handed out.
  static const Data nothing;
  const auto file = files.Read(name, faults);
  if (!file) faults.Say("scene/" + name + ".json", "there is no such file");
  return file ? *file : nothing;
}

Data SceneLines::Fill(const Data& value, const Data& values) {
  return Each(value, [&](const Data& text) {
    // A name must be the whole text. Unknown ones stay as they are and are not noted as used.
    if (!text.Text().starts_with('$')) return text;
    const std::string name = text.Text().substr(1);
    if (!values.Has(name)) return text;
    used.insert(name);
    return values[name];
  });
}

std::vector<Data> SceneLines::Unfold(const Data& line, const Data& values) {
  // A line without "repeat" comes once; zero or less gives no line at all.
  const int count = int(line["repeat"].Number(1));
  std::vector<Data> lines;
  for (int copy = 0; copy < count; ++copy) {
    Data one = Data::Group();
    // Values go in before the counting, so braces within a value are counted as well.
    for (auto& [key, value] : line.Entries())
      if (key != "nodes" && key != "repeat" && key != "step")
        one.Set(key, Each(Fill(value, values), [&](const Data& text) { return Counted(text, copy); }));
    // The first copy stays where the line puts it: x = 1 with a step of 2 gives 1, 3, 5.
    if (copy > 0 && line.Has("step")) Step(one, line["step"], copy);
    one.line = line.line;
    lines.push_back(std::move(one));
  }
  return lines;
}

const char* SceneLines::KindOf(const Data& line) {
  const char* found = nullptr;
  for (auto& [kind, keys] : kKinds)
    if (line.Has(kind)) {
      if (found) return nullptr;
      found = kind;
    }
  return found;
}

bool SceneLines::Knows(const char* kind, std::string_view key) {
  const std::string word = " " + std::string(key) + " ";
  // The table does not list a kind among its own keys, so the kind is compared by itself.
  return key == kind || kEveryKind.find(word) != kEveryKind.npos || std::ranges::any_of(kKinds, [&](auto& k) {
           return k.kind == std::string_view(kind) && k.keys.find(word) != k.keys.npos;
         });
}
