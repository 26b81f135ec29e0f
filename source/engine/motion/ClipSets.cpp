/*
 * Turns JSON clip files into named sets of clips and hands out pointers to them. The first Find
 * loads everything: Load passes each file to Read, which gives each group in a set to a ClipReader
 * and then checks that the clips named as next exist. Each Load adds a whole new edition instead
 * of changing the last one, so pointers handed out before a Reload stay good. Faults in the data
 * are reported, while what could be read is still used.
 */
#include "engine/motion/ClipSets.h"

#include <algorithm>

#include "engine/base/Assets.h"
#include "engine/base/Data.h"
#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/tree/Binder.h"

namespace {

// clang-format off
constexpr struct { std::string_view name; void (*put)(Pose&, float); } kTracks[] = {
    {"x",      [](Pose& p, float v) { p.shift.x = v; }},  {"scale",  [](Pose& p, float v) { p.scale *= v; }},
    {"y",      [](Pose& p, float v) { p.shift.y = v; }},  {"scaleX", [](Pose& p, float v) { p.scale.x *= v; }},
    {"z",      [](Pose& p, float v) { p.shift.z = v; }},  {"scaleY", [](Pose& p, float v) { p.scale.y *= v; }},
    {"way",    [](Pose& p, float v) { p.way = v; }},      {"scaleZ", [](Pose& p, float v) { p.scale.z *= v; }},
    {"turn",   [](Pose& p, float v) { p.turn = v; }},     {"alpha",  [](Pose& p, float v) { p.alpha = v; }},
    {"turnX",  [](Pose& p, float v) { p.turnX = v; }},    {"value",  [](Pose& p, float v) { p.value = v; }},
    {"turnZ",  [](Pose& p, float v) { p.turnZ = v; }},    {"on",     [](Pose& p, float v) { p.on = v >= 0.5f; }}};
// clang-format on

// Reads one clip and tells what is wrong with it.
struct ClipReader {
  const std::string& where;
  Faults& faults;
  // The caller sets its trigger first: Read falls back on it for the state, and Say names it in
  // each fault.
  Clip clip;

  void Read(const Data& data) {
    // Comes first, since events and tracks are measured against it below.
    clip.time = data["time"].Number();
    clip.state = data["state"].Text(clip.trigger);
    clip.loops = data["loop"].Truth();
    clip.then = data["then"].Text();
    for (auto& event : data["events"].Items()) clip.events.emplace_back(event[0].Number(), event[1].Text());
    // Events at the same time keep their order in the file, and the last one is then the latest.
    std::ranges::stable_sort(clip.events, [](auto& a, auto& b) { return a.first < b.first; });
    if (!clip.events.empty() && clip.events.back().first > clip.time) Say("has an event after its end");
    for (auto& [name, tracks] : data["nodes"].Entries()) {
      clip.nodes.emplace_back(name, Tracks());
      for (auto& [key, track] : tracks.Entries()) ReadTrack(key, track, clip.nodes.back().second);
    }
    for (auto& burst : data["bursts"].Items()) clip.bursts.push_back(ReadBurst(burst));
    if (!data["time"].IsNumber()) Say("needs a \"time\"");

    // A key that is not listed here is taken as a track of the object itself, so a new clip
    // setting must be added or it is reported as a bad track.
    constexpr std::string_view kOwn[] = {"time", "state", "loop", "then", "events", "nodes", "bursts"};
    for (auto& [key, track] : data.Entries())
      if (std::ranges::find(kOwn, key) == std::end(kOwn)) ReadTrack(key, track, clip.own);
  }

  // Each stop is a list: time, value and, if wanted, the name of an easing. A track that is too
  // long is reported but kept; an unknown one is dropped.
  void ReadTrack(const std::string& key, const Data& stops, Tracks& tracks) {
    if (stops.Items().empty()) return Say("\"" + key + "\" is no track");
    // Looks at the last stop only, so the stops have to stand in order of time.
    if (stops.Items().back()[0].Number() > clip.time) Say("the track \"" + key + "\" is longer than the clip");
    if (key == "pic") {
      for (auto& stop : stops.Items()) tracks.pictures.emplace_back(stop[0].Number(), stop[1].Text());
      return;
    }
    auto known = std::ranges::find_if(kTracks, [&](auto& track) { return track.name == key; });
    if (known == std::end(kTracks)) return Say("there is no track \"" + key + "\"");
    tracks.reveals |= key == "on";
    Track& track = tracks.tracks.emplace_back(Track{known->put, {}});
    for (auto& stop : stops.Items()) {
      track.stops.push_back({stop[0].Number(), stop[1].Number(), Easing::OutQuad});
      if (stop[2].IsText() && !ParseEasing(stop[2].Text(), track.stops.back().easing))
        Say("there is no easing \"" + stop[2].Text() + "\"");
    }
  }

  Burst ReadBurst(const Data& data) {
    Burst burst;
    auto& pictures = data["pic"];
    if (pictures.IsText()) burst.pictures.push_back(pictures.Text());
    for (auto& picture : pictures.Items()) burst.pictures.push_back(picture.Text());
    // Cuts off the fraction: 2.7 gives 2, and 0.9 gives 0, which is reported.
    burst.count = int(data["count"].Number());
    if (burst.pictures.empty() || burst.count < 1) Say("a burst needs a \"pic\" and a \"count\"");
    // Each field's present value goes in as the fallback, so a missing key leaves the default of
    // Burst.
    for (auto [key, number] : {std::pair("time", &burst.time),
                               {"over", &burst.over},
                               {"gravity", &burst.gravity},
                               {"drag", &burst.drag},
                               {"fade", &burst.fade},
                               {"rise", &burst.rise}})
      *number = data[key].Number(*number);
    for (auto [key, pair] : {std::pair("xy", &burst.xy),
                             {"from", &burst.from},
                             {"angle", &burst.angle},
                             {"speed", &burst.speed},
                             {"life", &burst.life},
                             {"size", &burst.size},
                             {"turn", &burst.turn},
                             {"spin", &burst.spin},
                             {"grow", &burst.grow}})
      *pair = data[key].Pair(*pair);
    if (data.Has("color") && !Binder::ReadValue(data["color"].Text(), burst.color)) Say("a burst has no such color");
    return burst;
  }

  void Say(const std::string& what) { faults.Say(where + " " + clip.trigger, what); }
};

}  // namespace

const ClipSet* ClipSets::Find(std::string_view name) {
  if (editions.empty()) {
    Faults faults;
    Load(faults);
    faults.Warn();
  }
  // Load adds an edition even when no file could be read, so back() exists and later calls do not
  // load again.
  auto found = editions.back().find(name);
  if (found != editions.back().end()) return &found->second;
  Log::WarnOnce("There is no clip set \"" + std::string(name) + "\"");
  return nullptr;
}

void ClipSets::Load(Faults& faults) {
  Sets sets;
  auto read = [&](const std::string& path) {
    // Noted before the file is read: a change made meanwhile still differs at the next Reload.
    times[path] = TimeOf(path);
    std::string fault;
    const Data file = Data::Parse(assets.Read(path).value_or("{}"), fault);
    if (!fault.empty()) faults.Say(path, fault);
    for (auto& [name, data] : file.Entries()) Read(data, path + " \"" + name + "\"", sets[name], faults);
  };
  for (auto& name : assets.List("layouts"))
    if (name.starts_with("clips.")) read("layouts/" + name);
  // Comes last, so its set wins over one of the same name in a layout file.
  read("scene/clips.json");
  editions.push_back(std::move(sets));
}

void ClipSets::Reload() {
  // Before the first load there are no times, so all_of is true and loading is left to Find.
  if (std::ranges::all_of(times, [this](auto& file) { return file.second == TimeOf(file.first); })) return;
  Faults faults;
  Load(faults);
  faults.Warn();
}

std::filesystem::file_time_type ClipSets::TimeOf(const std::string& path) const {
  // With an error code nothing is thrown; a missing file gives the same smallest time again, so it
  // counts as unchanged until it appears.
  std::error_code none;
  return std::filesystem::last_write_time(assets.Path(path), none);
}

void ClipSets::Read(const Data& data, const std::string& where, ClipSet& set, Faults& faults) {
  if (!set.clips.empty()) faults.Say(where, "stands in another file already");
  // Replaces an earlier set whole, clips included; nothing is merged.
  set = {data["start"].Text(), data["pace"].Text(), data["by"].Text(), {}};
  for (auto& [trigger, clip] : data.Entries()) {
    if (!clip.IsGroup()) continue;
    ClipReader reader{where, faults, {.trigger = trigger}};
    reader.Read(clip);
    set.clips.push_back(std::move(reader.clip));
  }
  // Used after all clips are in, because a clip may name one that stands further down. A name with
  // a brace is let through unchecked.
  auto check = [&](const std::string& next) {
    if (!next.empty() && next.find('{') == next.npos && !set.Find(next))
      faults.Say(where, "there is no clip \"" + next + "\"");
  };
  check(set.start);
  for (auto& clip : set.clips) check(clip.then);
}
