/*
 * Turns the lines of scene files into a tree of objects with their components, and ties names in
 * the files to fields of classes. ReadNodes unfolds lines and has Make build an object for each,
 * which in turn reads the nodes below it. A Spot carries file, path, values and the chain of
 * classes around down the tree; the bindings of the whole pass are shared. What may refer to lines
 * further down is put off in a list, so Finish has to run after the last Make and while the
 * objects still stand.
 */
#include "engine/scene/ScenePass.h"

#include <algorithm>

#include "engine/motion/Animator.h"
#include "engine/motion/Effect.h"
#include "engine/scene/Body.h"
#include "engine/scene/Follow.h"
#include "engine/scene/Model.h"
#include "engine/scene/PlacedObject.h"
#include "engine/scene/Ride.h"
#include "engine/scene/Sheet.h"
#include "engine/scene/ShownWhen.h"
#include "engine/scene/TapBox.h"
#include "engine/scene/Way.h"
#include "engine/screen/Canvas.h"
#include "engine/screen/LayoutLoader.h"
#include "engine/tree/ClassFields.h"
#include "engine/tree/Engine.h"
#include "engine/tree/StandIn.h"

namespace {

constexpr float kBodyMiddle = 0.6f;  // over the floor

// Measured from z towards x: along (0, 0, 1) it is 0, along (1, 0, 0) it is 90.
float Heading(vec3 along) { return glm::degrees(std::atan2(along.x, along.z)); }

void MeasureModel(const Model& model, vec3& low, vec3& high) {
  // Starts inside out, so that the first mesh sets both corners. If nothing is shown it stays so.
  low = vec3(1e9f), high = vec3(-1e9f);
  for (auto& mesh : model.meshes) {
    if (model.parts[mesh.part].hidden) continue;
    const vec3 at = model.PartPlace(mesh.part)[3];
    low = glm::min(low, at + mesh.low), high = glm::max(high, at + mesh.high);
  }
}

// A copy looks like its model, whatever code has done to that since it was made.
void TakeAfter(Object& copy, const Object& model) {
  auto* dressed = dynamic_cast<SceneObject*>(&copy);
  auto* like = dynamic_cast<const SceneObject*>(&model);
  // Stops here for anything that is not in the port, with all that hangs below it.
  if (!dressed || !like) return;
  dressed->SetModel(like->GetModel());
  dressed->SetLooks(like->Looks());
  // Children are paired by their order, as far as both have some.
  for (size_t i = 0; i < copy.Children().size() && i < model.Children().size(); ++i)
    TakeAfter(*copy.Children()[i], *model.Children()[i]);
}

// "x" of "Class.x[3]".
std::string Plain(const std::string& field) {
  // Without a dot, npos + 1 wraps round to 0 and the name is taken from its start. In "Class.x[3]"
  // the start is 6 and the bracket at 7, which leaves "x".
  const size_t start = field.rfind('.') + 1;
  return field.substr(start, field.find('[') - start);
}

std::vector<std::string> Names(const Data& names) {
  std::vector<std::string> all;
  // A list gives all its names, a single text gives one, and anything else none.
  for (auto& name : names.Items()) all.push_back(name.Text());
  if (names.IsText() && !names.Text().empty()) all.push_back(names.Text());
  return all;
}

void Merge(Data& to, const Data& from) {
  for (auto& [key, value] : from.Entries()) to.Set(key, value);
}

}  // namespace

// ---- lines

void SceneLoader::Pass::ReadNodes(const Data& nodes, PlacedObject& parent, const Spot& spot) {
  for (size_t i = 0; i < nodes.Items().size(); ++i) {
    const Data& line = nodes[i];
    const char* kind = SceneLines::KindOf(line);
    if (!kind) {
      Say(spot, line, "a line needs exactly one of object, line, way, layout, effect");
      // The line is left out with all its nodes; the others are still read.
      continue;
    }
    for (auto& [key, value] : line.Entries())
      if (!SceneLines::Knows(kind, key)) Say(spot, line, "unknown key \"" + key + "\"");
    int copy = 0;
    for (Data& one : scene.lines.Unfold(line, spot.values)) {
      // Ways are kept by name in the loader and are no objects, so they take no copy number.
      if (one.Has("way")) {
        MakeWay(one, spot);
        continue;
      }
      Spot below = spot;
      // The second copy of the third line below "port" gets "port/2.1". Reload finds objects again
      // by these paths, so they must come out the same each time.
      below.path += "/" + std::to_string(i) + "." + std::to_string(copy++);
      parent.Add(Make(std::move(one), line["nodes"], below, &parent));
    }
  }
}

// `above`: what the line will hang in.
std::unique_ptr<PlacedObject> SceneLoader::Pass::Make(Data line, const Data& nodes, const Spot& spot,
                                                      const SceneObject* above) {
  std::shared_ptr<const Object::Blueprint> blueprint;
  // Taken before the file is joined in, because a copy goes through Make itself and joins it then.
  if (line["template"].Truth()) blueprint = MakeBlueprint(scene, line, nodes, spot);
  Spot inner = spot;
  const Data* whole = nullptr;
  if (line.Has("object") && line.Has("file")) {
    inner.file = line["file"].Text();
    whole = &scene.lines.Read(inner.file, faults);
    line = Join(*whole, line, inner.values);
  }

  // Must come before the line is moved into the object. For a layout or an effect these names
  // stand under that key instead of "object".
  const auto names = Names(line[SceneLines::KindOf(line)]);
  auto made = std::make_unique<PlacedObject>(line["name"].Text(names.empty() ? line["model"].Text() : Plain(names[0])));
  PlacedObject& object = *made;
  object.line = std::move(line);
  object.path = spot.path;
  if (whole) object.file = inner.file;
  object.GoToPlace();
  if (!object.line.Has("worlds")) object.Dress(scene.engine.models);  // other worlds may lack its model

  if (object.line.Has("class")) {
    AddClass(object, inner);
    // Addresses of entries in both lists are kept, so the lists must not move their entries when
    // they grow.
    inner.around = &arounds.emplace_back(Around{&bindings.back(), spot.around});
  }
  // Equip gets the object's own class first in the chain, but its names below are looked up from
  // the classes outside: an object hangs in a field of something around it, not of itself.
  Equip(object, spot, inner.around);
  // The names of a layout belong to its widget, and HangLayout has dealt with them.
  if (!object.line.Has("layout"))
    for (auto& name : names) Name(object, object, name, nullptr, spot, spot.around);
  object.startsShown = StartsShown(object.line, above, spot);
  object.SetActive(!blueprint && (object.startsShown || object.line.Has("layout")));  // of a layout the widget hides
  object.SetBlueprint(std::move(blueprint));

  if (whole) ReadNodes((*whole)["nodes"], object, inner);
  // Comes after the nodes of the file, since reading those notes which values they use.
  CheckValues(object, spot);
  inner.file = spot.file;
  // Keeps the nodes of the using line apart from those of the file, which would otherwise have the
  // same paths. They belong to the outer file but still see the values of the inner one.
  inner.path += "+";
  ReadNodes(nodes, object, inner);
  return made;
}

// A file's own line, and the one that uses it: that one counts before.
Data SceneLoader::Pass::Join(const Data& whole, const Data& line, Data& values) {
  Data own = whole["set"], joined = Data::Group();
  // The file's "set" holds defaults: if it says size 1 and the using line says size 2, the result
  // is 2.
  Merge(own, line["set"]);
  // Before the keys are filled, because they may name these values.
  Merge(values, own);
  for (auto& [key, value] : whole.Entries())
    if (key != "nodes" && key != "views" && key != "camera") joined.Set(key, scene.lines.Fill(value, values));
  Merge(joined, line);
  // The merge has put the using line's "set" over the joint one, so this brings the defaults back.
  joined.Set("set", own);
  joined.line = line.line;
  return joined;
}

// Parts that the model hides at first stay hidden.
bool SceneLoader::Pass::StartsShown(const Data& line, const SceneObject* above, const Spot& spot) {
  const Data& part = line["part"];
  // Without a part, a line is shown unless "on" says otherwise.
  if (part.IsNothing()) return line["on"].Truth(true);
  const Model* model = above ? above->GetModel() : nullptr;
  const int found = model ? model->Find(part.Text()) : -1;
  if (found < 0) Say(spot, line, "the model above has no part \"" + part.Text() + "\"");
  // A given "on" wins over the model. A part that was not found counts as shown.
  return line["on"].Truth(found < 0 || !model->parts[found].hidden);
}

void SceneLoader::Pass::CheckValues(const PlacedObject& object, const Spot& spot) {
  if (!object.line.Has("object")) return;
  // The loader has one set of used names for all its files, so a use anywhere counts.
  for (auto& [name, value] : object.line["set"].Entries())
    if (!scene.lines.used.count(name)) Say(spot, object.line, "\"set\" names \"" + name + "\", which nothing uses");
}

// Copies are made from the line anew, with fields of their own, and can be copied again.
std::shared_ptr<const Object::Blueprint> SceneLoader::Pass::MakeBlueprint(SceneLoader& scene, Data line, Data nodes,
                                                                          Spot spot) {
  // The function stored in it keeps a weak pointer to it; a shared one would make it hold itself
  // and never be freed.
  auto blueprint = std::make_shared<Object::Blueprint>();
  // Otherwise the copy would become an inactive template itself.
  line.Set("template", Data(false));
  // The chain points at entries of this pass, which is gone by the time a copy is made.
  spot.around = nullptr;
  *blueprint = [&scene, line = std::move(line), nodes = std::move(nodes), spot = std::move(spot),
                self = std::weak_ptr(blueprint)](Object& parent, const Object& model) -> Object& {
    Faults told;  // when the model was made
    Pass pass(scene, told, true);
    auto copy = pass.Make(line, nodes, spot, nullptr);
    pass.Finish();
    // After Finish, and before the copy hangs in its parent.
    TakeAfter(*copy, model);
    copy->SetBlueprint(self.lock());
    return parent.Add(std::move(copy));
  };
  return blueprint;
}

// ---- what lines ask for

void SceneLoader::Pass::AddClass(PlacedObject& object, const Spot& spot) {
  const std::string& cls = object.line["class"].Text();
  auto component = scene.fields->Make(cls);
  if (!component) {
    Say(spot, object.line, "there is no class " + cls);
    // The object gets a component all the same, because the binding made next and the names below
    // need a target.
    component = std::make_unique<StandIn>(scene.fields, cls);
  }
  Binding& binding =
      bindings.emplace_back(object.Add(std::move(component)), cls, "scene/" + spot.file + ".json", scene.fields.get());
  // A "set" mixes fields of the class and values for $names. Those that fit a field count as used,
  // so CheckValues does not report them.
  for (auto& [name, value] : object.line["set"].Entries())
    if (binding.Find(name) && binding.Set(name, value, faults)) scene.lines.used.insert(name);
}

void SceneLoader::Pass::Equip(PlacedObject& object, const Spot& spot, const Around* own) {
  const Data& line = object.line;
  if (line.Has("line")) MakeLine(object, spot);
  if (line.Has("layout")) HangLayout(object, spot);
  if (line.Has("effect")) MakeEffect(object, own);
  // The clips of a layout move its widget and are handled in HangLayout.
  if (line.Has("object")) Animate(object, object, spot, own);
  if (line.Has("tap")) MakeTapBox(object, own);
  if (line.Has("ride")) MakeRide(object, spot);
  if (line.Has("follows")) MakeFollow(object, spot);
  if (line.Has("worlds") || line.Has("unless")) MakeAbsence(object, spot);
  if (line.Has("body")) object.AddComponent<Body>().radius = line["body"].Number();
  if (line.Has("part")) object.SetPart(line["part"].Text());
  // Asks for the key and not its value: the line of a copy still has "template", set to false, so
  // its model is not placed by the constants either.
  object.SetPlaced(!line.Has("template"));
}

void SceneLoader::Pass::MakeWay(const Data& line, const Spot& spot) {
  const auto corners = OnFloor(line["points"], 0);
  if (corners.size() < 2) return Say(spot, line, "a way needs two points");
  // A reload puts a new way under the old name. Rides share ownership of the one they have until
  // Update gives them the new course.
  scene.ways[line["way"].Text()] = std::make_shared<Way>(corners, line["round"].Number(), line["back"].Truth());
}

// Markers stand where the middle of a body is, and look to the head of the line.
void SceneLoader::Pass::MakeLine(PlacedObject& object, const Spot& spot) {
  const Data& line = object.line;
  const float floor = line["y"].Number();
  const std::string cls = "LineWayPoints";
  // Not among the bindings of the pass: other lines cannot name its fields, and Finish does not
  // close it.
  Binding binding(object.Add(scene.fields->Make(cls)), cls, "scene/" + spot.file + ".json");
  auto mark = [&](const std::string& field, vec3 at, float heading) {
    auto marker = std::make_unique<SceneObject>(field);
    marker->SetPosition(at + vec3(0, kBodyMiddle, 0));
    marker->SetEuler({0, heading, 0});
    binding.Take(field, object.Add(std::move(marker)), nullptr, faults);
  };
  const auto points = OnFloor(line["points"], floor);
  for (size_t i = 0; i < points.size(); ++i) {
    // With three points, the first two markers both look from point 1 to point 0, and the third
    // from point 2 to point 1. A single point is subtracted from itself, which gives a heading of
    // 0.
    const size_t next = std::min(std::max<size_t>(i, 1), points.size() - 1);
    mark("wayPointQueues[]", points[i], Heading(points[next ? next - 1 : 0] - points[next]));
  }
  // Four numbers are low x, low z, high x and high z. Any other count means there is no waiting
  // room.
  if (auto& room = line["room"].Items(); room.size() == 4) {
    const vec2 low{room[0].Number(), room[1].Number()}, high{room[2].Number(), room[3].Number()};
    mark("leftMin", {low.x, floor, low.y}, 0);
    mark("rightMax", {high.x, floor, high.y}, 0);
    mark("rightMin", {high.x, floor, low.y}, 0);
    binding.Set("isWaitingRoom", Data(true), faults);
  }
  for (auto& [name, value] : line["set"].Entries()) binding.Set(name, value, faults);
}

void SceneLoader::Pass::MakeTapBox(PlacedObject& object, const Around* own) {
  auto& box = object.AddComponent<TapBox>();
  if (own) box.receiver = &own->binding->Target();
  const auto& tap = object.line["tap"];
  // The box then fits the meshes that the model shows at first, so the model must be set before
  // this.
  if (tap.IsTruth()) return MeasureModel(*object.GetModel(), box.low, box.high);
  const vec3 size = tap.Triple(), middle{tap[3].Number(), tap[4].Number(), tap[5].Number()};
  // Width, height, depth, then the middle of the bottom: [2, 3, 4, 0, 1, 0] reaches from (-1, 1,
  // -2) to (1, 4, 2).
  box.low = middle - vec3(size.x / 2, 0, size.z / 2);
  box.high = middle + vec3(size.x / 2, size.y, size.z / 2);
}

// The way may stand further down in the files.
void SceneLoader::Pass::MakeRide(PlacedObject& object, const Spot& spot) {
  auto& ride = object.AddComponent<Ride>();
  // Object and component are held by reference, the spot by value, as the caller's is gone by
  // then.
  later.push_back([this, spot, &object, &ride] {
    const Data& line = object.line;
    const std::string& way = line["ride"][0].Text();
    auto found = scene.ways.find(way);
    if (found == scene.ways.end()) return Say(spot, line, "there is no way \"" + way + "\"");
    // For a rider "xyz" is the offset from the way.
    ride.SetCourse({found->second, line["ride"][1].Number(), line["pace"].Number(), line["xyz"].Triple()});
  });
}

void SceneLoader::Pass::MakeAbsence(PlacedObject& object, const Spot& spot) {
  auto& absence = object.AddComponent<ShownWhen>();
  for (auto& world : object.line["worlds"].Items()) absence.worlds.push_back(world.Written());
  later.push_back([this, spot, &object, &absence] {
    for (auto& name : object.line["unless"].Items())
      if (auto* other = Find(name.Text(), object, spot)) absence.unless.push_back(other);
  });
}

void SceneLoader::Pass::MakeFollow(PlacedObject& object, const Spot& spot) {
  const std::string& name = object.line["follows"].Text();
  auto& follow = object.AddComponent<Follow>();
  // "train/door" gives the holder "train" and the part "door". Without a slash the whole name
  // serves as both.
  follow.part = name.substr(name.find('/') + 1);
  later.push_back([this, spot, holder = name.substr(0, name.find('/')), &object, &follow] {
    follow.holder = Find(holder, object, spot);
  });
}

Canvas& SceneLoader::Pass::HangSheet(PlacedObject& object) {
  auto canvas = std::make_unique<Canvas>("sheet");
  canvas->size = vec2(Sheet::kSize);
  canvas->AddComponent<Sheet>().lies = object.line["lies"].Truth();
  return static_cast<Canvas&>(object.Add(std::move(canvas)));
}

// A class's file with a name in the scene is an object of its own. All other names in layouts belong to classes around.
void SceneLoader::Pass::HangLayout(PlacedObject& object, const Spot& spot) {
  const std::string& file = object.line["file"].Text();
  // A capital first letter marks the file of a class: "Shop.sign" belongs to Shop, "sign" to none.
  const std::string cls = std::isupper(file[0]) ? file.substr(0, file.find('.')) : "";
  const auto names = Names(object.line["layout"]);
  Canvas& canvas = HangSheet(object);
  if (spot.around) canvas.Get<Sheet>()->receiver = &spot.around->binding->Target();
  Widget* widget = nullptr;
  // With a name the class gets an object of its own from Load; otherwise the widgets are tied to
  // the classes around.
  if (!cls.empty() && !names.empty()) {
    widget = &scene.layouts.Load(file, canvas, faults, object.line["set"]);
  } else {
    // The nearest class around has to be that one. The layout is hung even when it is not.
    if (!cls.empty() && !(spot.around && spot.around->binding->Class() == cls))
      Say(spot, object.line, "this layout belongs into a " + cls);
    widget = &scene.layouts.Hang(file, object.line["set"], canvas,
                                 {.owner = [&](std::string_view field) { return Owner(field, spot.around); },
                                  .hears = spot.around ? &spot.around->binding->Target() : nullptr},
                                 faults);
  }
  Place place = widget->GetPlace();
  // Puts the widget at the centre of the sheet, in place of where it was.
  place.at = vec2(0.5f), place.xy = vec2(0);
  widget->SetPlace(place);
  if (object.line.Has("on")) widget->SetActive(object.line["on"].Truth());
  for (auto& name : names) Name(object, *widget, name, nullptr, spot, spot.around);
  Animate(object, *widget, spot, spot.around);
}

void SceneLoader::Pass::MakeEffect(PlacedObject& object, const Around* own) {
  auto& effect = object.AddComponent<Effect>();
  effect.set = object.line["clips"].Text();
  if (own) effect.owner = &own->binding->Target();
  HangSheet(object);
}

// A set plays by itself, or its animator is a field: first of the object's own class.
void SceneLoader::Pass::Animate(PlacedObject& object, Object& moved, const Spot& spot, const Around* own) {
  auto add = [&](const std::string& set) -> Animator& {
    auto& animator = moved.AddComponent<Animator>();
    animator.set = set;
    if (own) animator.owner = &own->binding->Target();
    return animator;
  };
  const Data& clips = object.line["clips"];
  // A text is one set without a field; a group pairs each field with the set of its animator.
  if (clips.IsText()) add(clips.Text());
  for (auto& [field, set] : clips.Entries()) Name(object, moved, field, &add(set.Text()), spot, own);
}

// ---- names

Binding* SceneLoader::Pass::Owner(std::string_view field, const Around* around) {
  // "Class.x" gives "Class"; a name without a dot gives an empty text, which the search below
  // takes as any class that has the field.
  const std::string_view cls = field.substr(0, field.rfind('.') == field.npos ? 0 : field.rfind('.'));
  // Goes from the innermost class outwards, so the nearest one that fits wins.
  for (; around; around = around->next)
    if (cls.empty() ? around->binding->Find(field) != nullptr : around->binding->Class() == cls) return around->binding;
  if (cls.empty()) return nullptr;
  // A name with its class may also belong to one elsewhere in this pass; the first made is taken.
  auto found = std::ranges::find(bindings, cls, &Binding::Class);
  return found == bindings.end() ? nullptr : &*found;
}

void SceneLoader::Pass::Name(PlacedObject& object, Object& named, const std::string& field, Component* part,
                             const Spot& spot, const Around* around) {
  if (Binding* owner = Owner(field, around)) {
    auto& taken = owner->Target().fields;
    // Take adds entries at the end, so those from here on are the new ones, and the object keeps a
    // note of them.
    const size_t before = taken.size();
    if (owner->Take(field, named, part, faults) && !part)
      object.fields.insert(object.fields.end(), taken.begin() + before, taken.end());
    // The animator began with the object's own class as owner; it now goes to the class that has
    // its field.
    if (auto* animator = dynamic_cast<Animator*>(part)) animator->owner = &owner->Target();
  } else if (isCopy) {
    // A copy has no classes around it, so names that none of its own classes know are passed over
    // without a fault.
    return;
  } else if (field.find('.') != field.npos && !isFinishing) {  // that class may stand further down in the files
    later.push_back([=, this, &object, &named] { Name(object, named, field, part, spot, around); });
  } else {
    Say(spot, object.line, "no class around has the field \"" + field + "\"");
  }
}

// What already hangs in a field around.
Object* SceneLoader::Pass::Find(const std::string& field, const PlacedObject& user, const Spot& spot) {
  if (Binding* owner = Owner(field, spot.around))
    for (auto& known : owner->Target().fields)
      if (known.name == field) return known.object;
  Say(spot, user.line, "nothing around is called \"" + field + "\"");
  return nullptr;
}

void SceneLoader::Pass::Finish() {
  // Set before the steps run: a name that still has no owner is then reported instead of being put
  // off again.
  isFinishing = true;
  for (size_t i = 0; i < later.size(); ++i) later[i]();
  if (isCopy) return;
  // After all the steps above, since they can still fill fields.
  for (auto& binding : bindings) binding.Close(faults);
}
