/*
 * Turns layout lines into widgets and ties them to the fields of their classes. Make handles a
 * plain line and MakePart one that uses a file; both style the widget, name it, give it clips and
 * clicks, and go down through MakeNodes, which calls Make again. A Scope goes along and says whose
 * fields the names mean. A file's values from "set" come after its nodes, because they may point
 * to fields that the nodes have filled, and the binding is closed last.
 */
#include "engine/screen/LayoutPass.h"

#include "engine/base/Faults.h"
#include "engine/base/Log.h"
#include "engine/motion/Animator.h"
#include "engine/screen/Button.h"
#include "engine/screen/Text.h"
#include "engine/tree/Binding.h"
#include "engine/tree/ClassFields.h"

namespace {

using Line = std::shared_ptr<const Data>;

constexpr const char* kWorldList = "worldThemeBGImage";  // of pictures in the world's main colour; there are sisters

// What a file says about its own widget, and the line that uses it, as one: the line's keys count before the file's.
Line Join(const Data& head, const Data& line) {
  // With "color" in both, just the line's is taken, so no key comes twice. The file's nodes stay
  // out because MakePart makes them separately, under the file's own names.
  Data::Group joined;
  for (auto& [key, value] : head.Entries())
    if (key != "nodes" && key != "set" && key != "views" && !line.Has(key)) joined.emplace_back(key, value);
  for (auto& [key, value] : line.Entries()) joined.emplace_back(key, value);
  Data whole(std::move(joined));
  whole.line = line.line;
  return std::make_shared<Data>(std::move(whole));
}

// A copy looks like its model, whatever code has done to that since it was made.
void TakeAfter(Widget& copy, const Widget& model) {
  copy.SetPlace(model.GetPlace());
  copy.SetScale(model.Scale());
  copy.SetTurn(model.Turn());
  copy.SetAlpha(model.Alpha());
  if (auto* image = dynamic_cast<Image*>(&copy)) {
    auto& its = static_cast<const Image&>(model);
    image->SetPicture(its.Picture());
    // Set only when different: SetColor marks an image as coloured even if the colour is the same,
    // and one without a picture would then show a rectangle.
    if (image->GetColor() != its.GetColor()) image->SetColor(its.GetColor());
    if (auto* bar = dynamic_cast<Bar*>(image)) bar->SetValue(static_cast<const Bar&>(model).Value());
  }
  if (auto* text = dynamic_cast<Text*>(&copy)) {
    auto& its = static_cast<const Text&>(model);
    text->SetText(its.GetText());
    if (text->GetColor() != its.GetColor()) text->SetColor(its.GetColor());
  }
  for (size_t i = 0; i < copy.Children().size() && i < model.Children().size(); ++i) {
    auto& below = static_cast<Widget&>(*copy.Children()[i]);
    auto* its = dynamic_cast<const Widget*>(model.Children()[i].get());
    // Stops instead of skipping, as children are paired by position and those after a stranger no
    // longer match.
    if (!its || !its->line || *its->line != *below.line) break;  // code has put something else here
    below.SetActive(its->IsActive());
    TakeAfter(below, *its);
  }
}

}  // namespace

static std::string Where(const std::string& file, const Data& line) {
  return "layouts/" + file + ".json, line " + std::to_string(line.line);
}

void LayoutLoader::Pass::Say(const Scope& scope, const Data& line, const std::string& what) {
  faults.Say(Where(scope.file, line), what);
}

void LayoutLoader::Pass::Check(const Data& line, const Scope& scope) {
  loader.styler.Check(line, Where(scope.file, line), faults);
}

// ---------------------------------------------------------------- lines

std::unique_ptr<Widget> LayoutLoader::Pass::Make(const Line& line, const Scope& scope) {
  if (line->Has("file")) return MakePart(line, scope);
  auto widget = Start(line);
  Check(*line, scope);
  // The text under the key of its kind is also the field that the widget fills.
  Name((*line)[WidgetStyler::KindOf(*line)].Text(), *widget, scope);
  MakeAnimators(*widget, "", scope);
  MakeClick(*widget, scope);
  ListWorldColor(*widget, scope);
  MakeNodes(line, *widget, scope);
  return widget;
}

// `own`: the names in the file, when they do not belong to its own class or to the lines around.
std::unique_ptr<Widget> LayoutLoader::Pass::MakePart(const Line& line, const Scope& scope, const Names* own) {
  const std::string& file = (*line)["file"].Text();
  const FilledLayout layout = loader.files.Fill(file, (*line)["set"], faults);
  if (!layout.head) {
    Say(scope, *line, "there is no file layouts/" + file + ".json");
    // An empty widget stands in for the part, so that the rest of the layout can still be made and
    // its faults told in the same go.
    return std::make_unique<Widget>();
  }
  auto widget = Start(Join(*layout.head, *line));

  // "Shop.wide" belongs to the class Shop, so several files can serve one class.
  const std::string cls = file.substr(0, file.find('.'));
  std::optional<Binding> binding;
  Names names = own ? *own : scope.names;
  // A file that begins with a small letter gets no class: its names go to the fields of whoever
  // uses it.
  if (!own && !std::islower(file[0])) {
    if (auto component = loader.fields->Make(cls)) {
      binding.emplace(widget->Add(std::move(component)), cls, "layouts/" + file + ".json", loader.fields.get());
      // The owner refers to the local binding and is good for this call only. What lives on, such
      // as clicks and blueprints, keeps just `hears`.
      names = {.owner = [&](std::string_view) { return &*binding; }, .hears = &binding->Target()};
    } else {
      Say(scope, *line, "no fields file knows the class " + cls);
    }
  }
  const Scope inner{.file = file, .names = names, .around = &scope};

  Check(*line, scope);
  Check(*layout.head, inner);
  // A part can fill two fields: one of the class around it, by its line, and one of its own class,
  // by the head of its file.
  Name((*line)["part"].Text(), *widget, scope);
  Name((*layout.head)[WidgetStyler::KindOf(*layout.head)].Text(), *widget, inner);
  MakeAnimators(*widget, binding && binding->Find("anim") ? "anim" : "", inner);
  MakeClick(*widget, inner);
  ListWorldColor(*widget, inner);
  MakeNodes(layout.head, *widget, inner);
  // Nodes that the using line adds come after the file's own and go by the names around, not by
  // those of the file.
  MakeNodes(line, *widget, scope);
  SetValues(layout, (*line)["set"], inner, binding.has_value());
  if (binding)
    binding->Close(faults, [&](std::string_view field) {
      // Tests the start of the name, so the lists with an ending, like worldThemeBGImageDarker,
      // pass as well.
      auto* known = loader.fields->Find(cls, field);
      return (known && known->inScene) || field.starts_with(kWorldList);
    });
  return widget;
}

std::unique_ptr<Widget> LayoutLoader::Pass::Start(const Line& line) {
  auto widget = WidgetStyler::Make(WidgetStyler::KindOf(*line));
  widget->line = line;
  widget->name = (*line)["name"].Text();
  loader.styler.Style(*widget, *line);
  // The model of a template stays hidden, whatever "on" says.
  widget->SetActive((*line)["on"].Truth(true) && !(*line)["template"].Truth());
  return widget;
}

void LayoutLoader::Pass::MakeNodes(const Line& line, Widget& parent, const Scope& scope) {
  for (auto& node : (*line)["nodes"].Items()) {
    // Points at the node but shares ownership of the whole line, so a widget can keep it without a
    // copy.
    const Line one(line, &node);
    const int count = int(node["repeat"].Number(1));
    if (count == 1) {
      Widget& child = static_cast<Widget&>(parent.Add(Make(one, scope)));
      if (node["template"].Truth()) MakeTemplate(child, scope);
      continue;
    }
    const vec2 step = node["step"].Pair();
    for (int i = 0; i < count; ++i) {
      // Each one needs a line with its own place. With "xy" 10, 0, "step" 50, 0 and "repeat" 3
      // they stand at 10, 60 and 110. Templates are made only from lines that are not repeated.
      auto moved = std::make_shared<Data>(node);
      const vec2 xy = node["xy"].Pair() + step * float(i);
      moved->Set("xy", Data(Data::List{Data(double(xy.x)), Data(double(xy.y))}));
      parent.Add(Make(moved, scope));
    }
  }
}

void LayoutLoader::Pass::MakeTemplate(Widget& model, const Scope& scope) {
  // Runs long after this pass has ended, so it takes the file name by value and nothing that
  // refers to the scope.
  auto copy = [&loader = loader, file = scope.file, hears = scope.names.hears](Object& parent,
                                                                               const Object& object) -> Object& {
    auto& model = static_cast<const Widget&>(object);
    Faults told;  // when the model was made
    const Names names{.hears = hears};
    // Made from the line again, which gives the copy clicks and animators of its own. Without an
    // owner in `names` it does not push the model out of the fields around it.
    auto widget = Pass(loader, told).Make(model.line, {.file = file, .names = names});
    TakeAfter(*widget, model);
    // Start has hidden it because of "template", and TakeAfter copies this state only for
    // children.
    widget->SetActive(true);
    widget->isCopy = true;
    return parent.Add(std::move(widget));
  };
  model.SetBlueprint(std::make_shared<Object::Blueprint>(std::move(copy)));
}

// ---------------------------------------------------------------- names

void LayoutLoader::Pass::Name(const std::string& field, Widget& widget, const Scope& scope) {
  if (field.empty()) return;
  // "rows[2]" gives the name "rows", so the widgets of a list share one name. A name already given
  // stays.
  if (widget.name.empty()) widget.name = field.substr(0, field.find('['));
  if (!scope.names.owner) return;
  Binding* owner = scope.names.owner(field);
  if (!owner)
    Say(scope, *widget.line, "nothing around has a field \"" + field + "\"");
  else if (widget.line->Has("part") && !widget.line->Has("file"))
    owner->Equip(field, widget, faults);
  else
    owner->Take(field, widget, nullptr, faults);
}

// A set alone belongs to the class's own field `anim` on the widget of its file, and plays by itself elsewhere.
void LayoutLoader::Pass::MakeAnimators(Widget& widget, const std::string& plainField, const Scope& scope) {
  auto make = [&](const std::string& field, const std::string& set) {
    auto& animator = widget.AddComponent<Animator>();
    animator.set = set;
    animator.owner = scope.names.hears;
    // Without a field the animator still stands on the widget, just bound to nothing.
    if (field.empty() || !scope.names.owner) return;
    if (Binding* owner = scope.names.owner(field))
      owner->Take(field, widget, &animator, faults);
    else
      Say(scope, *widget.line, "nothing around has a field \"" + field + "\"");
  };
  const Data& clips = (*widget.line)["clips"];
  // A plain text makes one animator for `plainField`; a group makes one for each of its fields.
  if (clips.IsText()) make(plainField, clips.Text());
  for (auto& [field, set] : clips.Entries()) make(field, set.Text());
}

void LayoutLoader::Pass::MakeClick(Widget& widget, const Scope& scope) {
  const std::string& operation = (*widget.line)["click"].Text();
  auto* button = dynamic_cast<Button*>(&widget);
  if (operation.empty() || !button) return;
  // The operation is looked up by name at the click. The pointer to the hearer is plain, so it
  // must live as long as the button can be clicked; with none, a click does nothing here.
  button->onClick.Add([hears = scope.names.hears, operation] {
    if (hears && !hears->Call(operation)) Log::WarnOnce("a button wants \"" + operation + "\", which nobody does");
  });
}

// Screens that recolour their own pictures have lists of them.
void LayoutLoader::Pass::ListWorldColor(Widget& widget, const Scope& scope) {
  constexpr std::pair<const char*, const char*> kLists[] = {
      {"main", ""}, {"lighter", "Lighter"}, {"darker", "Darker"}, {"moreDarker", "MoreDarker"}};
  if (!dynamic_cast<Image*>(&widget)) return;
  for (auto& [color, ending] : kLists) {
    if ((*widget.line)["color"].Text() != color) continue;
    const std::string list = kWorldList + std::string(ending);
    for (const Scope* at = &scope; at; at = at->around) {
      // An owner made in MakePart answers to whatever name it is asked for, so only Find tells
      // whether the list is there. The search goes outward and ends at the nearest list: "darker"
      // looks for worldThemeBGImageDarker and is appended to it.
      Binding* owner = at->names.owner ? at->names.owner(list) : nullptr;
      if (owner && owner->Find(list)) return void(owner->Take(list + "[]", widget, nullptr, faults));
    }
  }
}

// ---------------------------------------------------------------- what "set" gives

void LayoutLoader::Pass::SetValues(const FilledLayout& layout, const Data& given, const Scope& scope, bool isClass) {
  for (auto& [field, value] : layout.values.Entries()) {
    const bool isUsed = layout.used.count(field);
    // A value that went in for a $name has done its work, but in a class it may fill a field of
    // that name too.
    if (isUsed && !isClass) continue;
    Binding* owner = scope.names.owner ? scope.names.owner(field) : nullptr;
    if (!owner || !owner->Find(field)) {
      // The fault is told where the value was written: in the layout around for a given one, else
      // in this file.
      if (!isUsed && scope.names.owner)
        Say(given.Has(field) ? *scope.around : scope, value, "\"set\" names \"" + field + "\", which nothing uses");
    } else if (value.Text().starts_with('@')) {
      SetSecondName(field, std::string_view(value.Text()).substr(1), scope);
    } else {
      owner->Set(field, value, faults);
    }
  }
}

// "closeButton", "buttons[]" for the newest of a list, "layout/selectors" for what that part calls selectors.
void LayoutLoader::Pass::SetSecondName(const std::string& field, std::string_view path, const Scope& scope) {
  std::vector<Component::Field> found;
  auto find = [&](const Component& in, std::string_view step) {
    const size_t before = found.size();
    for (auto& known : in.fields)
      if (known.name == step.substr(0, step.find('['))) found.push_back(known);
    // Of three entries "buttons[]" keeps the last. Counting from `before` spares what other
    // components have added.
    if (step.ends_with("[]") && found.size() > before) found.erase(found.begin() + before, found.end() - 1);
  };
  auto slash = path.find('/');
  if (Binding* first = scope.names.owner(path.substr(0, slash))) find(first->Target(), path.substr(0, slash));
  for (std::string_view rest = path; slash != rest.npos;) {
    rest.remove_prefix(slash + 1);
    slash = rest.find('/');
    const std::string_view step = rest.substr(0, slash);
    // Each step starts from what the last one found. For "layout/selectors" the objects in
    // `layout` are asked for a field `selectors` in their components, and if none has it, for an
    // object of that name.
    for (auto& above : std::exchange(found, {})) {
      const size_t before = found.size();
      for (auto& component : above.object->Components()) find(*component, step);
      Object* named = found.size() == before ? above.object->Find(step) : nullptr;
      if (named) found.push_back({.object = named});
    }
  }
  if (found.empty()) faults.Say("layouts/" + scope.file + ".json", "\"@" + std::string(path) + "\" names nothing");

  // SetValues has made sure that there is an owner and that it has the field; both are used here
  // unasked.
  Binding& owner = *scope.names.owner(field);
  const std::string plain = field.substr(0, field.find('['));
  const bool isList = owner.Find(field)->count != Slot::Single;
  for (auto& one : found) {
    // Entries keep their places from list to list: "@buttons" fills "tabs[0]" and "tabs[1]" from
    // places 0 and 1, while "@buttons[]" appends by "tabs[]".
    const std::string place = one.index < 0 || path.ends_with("[]") ? "" : std::to_string(one.index);
    owner.Equip(isList ? plain + "[" + place + "]" : plain, *one.object, faults);
  }
}
