/*
 * Puts a scene into the state that a view describes. ShowView clears away the guests of the last
 * view, then Show walks down the tree from the root, finds for each placed object what the views
 * around it say, and switches it on or off. Values may also bring guests: copies of templates,
 * objects made from a whole line, or a number of people. They are kept in the loader's guests,
 * which the next ShowView empties. Animators are set last, when it is settled what is active.
 */
#include "engine/motion/Animator.h"
#include "engine/motion/Effect.h"
#include "engine/scene/PlacedObject.h"
#include "engine/scene/ScenePass.h"
#include "engine/scene/Sheet.h"
#include "engine/scene/Way.h"
#include "engine/screen/LayoutLoader.h"
#include "engine/screen/Widget.h"
#include "engine/tree/ClassFields.h"
#include "engine/tree/Engine.h"

// Shows what a view says about the things of a scene, each by its fields or its name.
class SceneLoader::View {
public:
  // What is said around a thing, the nearest class first.
  struct Scope {
    std::string cls;
    Data view;
    // Points at a local of an outer Show, so a scope must not be kept after that call.
    const Scope* around;
  };

  View(SceneLoader& loader, Faults& faults) : loader(loader), faults(faults) {}
  void Show(PlacedObject& object, const Data& value, const Scope* around);
  Data Read(const std::string& file, const Data& view) const;

private:
  Data Find(const PlacedObject& object, const Scope* around) const;
  Data Find(const std::string& name, int place, const Scope* around) const;
  Data Labels(const Scope* around) const;
  void ShowLayout(PlacedObject& object, const Data& value, const Scope* around);
  void Add(PlacedObject& under, const Data& wanted, const Scope* around);
  void AddPeople(PlacedObject& line, int count);
  PlacedObject* FindTemplate(const std::string& wanted) const;

  SceneLoader& loader;
  Faults& faults;
};

// A view of a file with those that it is like, or what the view around says itself.
Data SceneLoader::View::Read(const std::string& file, const Data& view) const {
  if (view.IsGroup()) return view;
  Data whole = Data::Group();
  if (view.Text().empty()) return whole;
  const Data& known = loader.lines.Read(file, faults)["views"][view.Text()];
  if (known.IsNothing()) faults.Say("scene/" + file + ".json", "has no view \"" + view.Text() + "\"");
  // What it is like comes first, so that its own entries then replace those with the same key.
  if (known.Has("like")) whole = Read(file, known["like"]);
  for (auto& [key, value] : known.Entries())
    if (key != "like") whole.Set(key, value);
  return whole;
}

// A class looks after its own fields: views further out do not reach them.
Data SceneLoader::View::Find(const std::string& name, int place, const Scope* around) const {
  // For place 2 of "stars" a scope is asked for "stars[2]", then for the third item of a list
  // "stars", then for a plain "stars", which holds for any place. A list that is too short gives
  // nothing, and the search goes on outwards.
  const std::string full = place < 0 ? name : name + "[" + std::to_string(place) + "]";
  for (bool isOwned = false; around; around = around->around) {
    const bool isMine = loader.fields->Find(around->cls, name);
    // Once a nearer class has the field, a class further out that has one of the same name is
    // passed over: its view means its own field. Scopes whose class lacks the field are still
    // asked.
    if (!isMine || !isOwned) {
      if (around->view.Has(full)) return around->view[full];
      const Data& value = around->view[name];
      const Data& one = place >= 0 && value.IsList() ? value[size_t(place)] : value;
      if (!one.IsNothing()) return one;
    }
    isOwned = isOwned || isMine;
  }
  return {};
}

// The first field with an answer wins, then the object's name, and last the view in its own line.
Data SceneLoader::View::Find(const PlacedObject& object, const Scope* around) const {
  for (auto& field : object.fields)
    if (Data value = Find(std::string(field.name), field.index, around); !value.IsNothing()) return value;
  Data value = object.line.Has("name") ? Find(object.line["name"].Text(), -1, around) : Data();
  return value.IsNothing() ? object.line["view"] : value;
}

void SceneLoader::View::Show(PlacedObject& object, const Data& value, const Scope* around) {
  if (object.line["template"].Truth()) return;
  if (object.line.Has("layout")) return ShowLayout(object, value, around);
  // Only a truth value can hide it here: a text, a number, even 0, or a group shows it.
  object.SetActive(value.IsNothing() ? object.startsShown : value.Truth(true));

  Scope own{object.line["class"].Text(), {}, around};
  const bool isScope = !own.cls.empty() || !object.file.empty();
  if (!object.file.empty())
    own.view = Read(object.file, value);
  else if (value.IsGroup() && !value.Has("object"))
    own.view = value;
  // An object with neither class nor file opens no scope, so its parts look straight into the one
  // around it.
  const Scope* inner = isScope ? &own : around;
  // Runs before guests are added below, since Add shows its guest itself.
  for (size_t i = 0; i < object.Children().size(); ++i)
    if (auto* below = dynamic_cast<PlacedObject*>(object.Children()[i].get())) Show(*below, Find(*below, inner), inner);

  if (object.line.Has("line")) return AddPeople(object, int(value.Number()));
  if (value.IsList())
    for (auto& one : value.Items()) Add(object, one, inner);
  else if (object.file.empty() || !value.IsText())
    Add(object, value, inner);
}

// ---- labels

// All that the views around say about fields of the nearest class, and of those that have none of their own.
Data SceneLoader::View::Labels(const Scope* around) const {
  Data all = Data::Group();
  const std::string cls = around ? around->cls : "";
  for (; around; around = around->around)
    for (auto& [key, value] : around->view.Entries())
      if (!all.Has(key) && (around->cls == cls || !loader.fields->Find(around->cls, key.substr(0, key.find('[')))))
        all.Set(key, value);
  return all;
}

void SceneLoader::View::ShowLayout(PlacedObject& object, const Data& value, const Scope* around) {
  // The cast is unchecked: a layout object must have a first child whose own first child is the
  // widget.
  auto& widget = static_cast<Widget&>(*object.Children()[0]->Children()[0]);
  const bool isNamed = !object.fields.empty();
  // A truth value or nothing says only whether the layout is seen; its labels then come from the
  // views around.
  loader.layouts.ShowView(widget, isNamed && !value.IsTruth() && !value.IsNothing() ? value : Labels(around));
  widget.SetActive(value.IsNothing() ? object.startsShown : value.Truth(true));
}

// ---- guests

PlacedObject* SceneLoader::View::FindTemplate(const std::string& wanted) const {
  // The first match counts, so two templates should not share a name or model.
  for (auto* object : loader.engine.Port().GetAll<PlacedObject>())
    if (object->line["template"].Truth() &&
        (object->line["name"].Text() == wanted || object->line["model"].Text() == wanted))
      return object;
  return nullptr;
}

// A model or a template by its name, or a whole line.
void SceneLoader::View::Add(PlacedObject& under, const Data& wanted, const Scope* around) {
  PlacedObject* guest = nullptr;
  if (wanted.Has("object")) {
    Pass pass(loader, faults, true);
    auto made = pass.Make(wanted, {}, {.file = under.file, .path = "view"}, nullptr);
    pass.Finish();
    guest = static_cast<PlacedObject*>(&under.Add(std::move(made)));
  } else if (wanted.IsText()) {
    auto* model = FindTemplate(wanted.Text());
    if (!model) return faults.Say("a view", "wants \"" + wanted.Text() + "\", which is no template");
    guest = static_cast<PlacedObject*>(&model->Copy(&under));
    guest->SetPlaced(true);
  }
  // Nothing, a truth value, a number or a group without "object" brings no guest and is no fault.
  if (!guest) return;
  loader.guests.emplace_back(guest);
  // The guest follows the view in its own line, with the scopes of its host around it, and may
  // bring further guests.
  Show(*guest, guest->line["view"], around);
}

// One behind the other, or anywhere in a waiting room.
void SceneLoader::View::AddPeople(PlacedObject& line, int count) {
  constexpr float kBodyMiddle = 0.6f, kApart = 1.3f;
  constexpr int kLooks = 8;
  if (count <= 0) return;
  const float floor = line.line["y"].Number();
  const auto corners = OnFloor(line.line["points"], floor);
  const Data& room = line.line["room"];
  Random dice;
  // The same line gets the same dice, so its people look and stand alike whenever the view is
  // shown.
  dice.Seed(unsigned(line.SiblingIndex()));
  const std::string& world = loader.engine.models.World();
  for (int i = 0; i < count; ++i) {
    Way::Spot spot{
        {dice.Between(room[0].Number(), room[2].Number()), floor, dice.Between(room[1].Number(), room[3].Number())},
        dice.Between(0, 360)};
    // Person 2 stands 2.6 to 2.85 along the way. As the dice add at most 0.25, neighbours stay at
    // least 1.05 apart along it.
    if (!corners.empty()) spot = Way(corners, 0, false).At(float(i) * kApart + dice.Between(0, 0.25f));
    auto person = std::make_unique<SceneObject>();
    person->SetPosition(spot.at + vec3(0, kBodyMiddle, 0));
    person->SetEuler({0, spot.heading + 180 + dice.Between(-8, 8), 0});
    person->SetModel(&loader.engine.models.Get("Passenger_" + (world == "event" ? "2" : world) + "_" +
                                               std::to_string(dice.Below(kLooks))));
    person->SetPlaced(true);
    loader.guests.emplace_back(&line.Add(std::move(person)));
  }
}

// As it stands when its first motion is over.
static void Rest(Animator& animator) {
  const ClipSet* set = dynamic_cast<Effect*>(&animator) ? nullptr : animator.GetEngine().clipSets.Find(animator.set);
  if (!set || set->clips.empty()) return;
  if (!set->by.empty()) animator.SetFloat(set->by, 0.6f);
  // Without a named start the first clip counts. One that loops has no end to rest at and is left
  // alone.
  const Clip* first = set->start.empty() ? &set->clips[0] : set->Find(set->start);
  if (first && !first->loops) animator.Play(first->trigger, 1);
}

void SceneLoader::ShowView(PlacedObject& root, const std::string& view) {
  // The list is emptied first, so that the new view gathers its guests in a fresh one. Some may be
  // gone already.
  for (auto& guest : std::exchange(guests, {}))
    if (guest) guest->Destroy();
  Faults faults;
  View(*this, faults).Show(root, Data(view), nullptr);
  for (auto* object : root.GetAll<PlacedObject>())
    for (auto& component : object->Components())
      if (auto* animator = dynamic_cast<Animator*>(component.get()); animator && object->IsActiveInTree())
        Rest(*animator);
  faults.Warn();
}
