#pragma once
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/Easing.h"
#include "engine/motion/Pose.h"

// One number of a pose over the time of a clip.
struct Track {
  struct Stop {
    float time, value;
    Easing easing;  // towards it
  };
  void (*put)(Pose& pose, float value);
  std::vector<Stop> stops;

  float At(float time) const;
};

// How one object moves in a clip.
struct Tracks {
  std::vector<Track> tracks;
  std::vector<std::pair<float, std::string>> pictures;  // from when on
  bool reveals = false;                                 // shows what the layout hides, as its track "on" says

  bool IsEmpty() const { return tracks.empty() && pictures.empty(); }
  Pose At(float time) const;
};

// Pieces that fly out of the middle of a widget. Pairs are drawn by chance between their two numbers.
struct Burst {
  std::vector<std::string> pictures;
  int count = 0;
  float time = 0, over = 0;  // the first one starts, all have started after
  vec2 xy{0}, from{0};       // middle and size of the rectangle that they start in
  vec2 angle{0, 360}, speed{400}, life{1}, size{50}, turn{0}, spin{0};
  float gravity = 0, drag = 0;
  vec2 grow{1};                 // from, to
  float fade = 0.3f, rise = 0;  // parts of the life in which they vanish and appear
  Color color;

  float Start(int piece) const { return time + over * float(piece) / float(count); }
};

// A motion that a trigger starts.
struct Clip {
  std::string trigger, state;
  float time = 0;
  bool loops = false;
  std::string then;  // the clip that follows; "{Count}" in it is a number that code has set
  Tracks own;
  std::vector<std::pair<std::string, Tracks>> nodes;  // by field, name, or part of a model
  std::vector<std::pair<float, std::string>> events;  // in their order: when, and the operation
  std::vector<Burst> bursts;
};

// The clips of one kind of thing: a window, a train.
struct ClipSet {
  std::string start;  // plays whenever the object shows
  std::string pace;   // the number of code by which all run faster
  std::string by;     // the number of code, 0 to 1, that moves the clip instead of time
  std::vector<Clip> clips;

  const Clip* Find(std::string_view triggerOrState) const;
};
